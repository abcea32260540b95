namespace Orvo.Evening;

using System.Text.Json.Nodes;

/// <summary>Walks a board to its goal by the arrows, fights who is in the way, and answers every panel.</summary>
/// <param name="picture">The name of one that is taken on the way.</param>
sealed class Explorer(DrivenGame game, string map, string picture)
{
    const int MostMoves = 300, StepsBeforePicture = 9;

    /// <summary>The piece stands in the middle of the window; pixels from there to a neighbouring cell.</summary>
    const int PieceX = 270, PieceY = 500, CellWidth = 74, CellDepth = 64;

    static readonly (string Name, int X, int Y)[] Ways = [("Right", 1, 0), ("Down", 0, 1), ("Left", -1, 0), ("Up", 0, -1)];

    /// <summary>In the order of liking.</summary>
    static readonly string[] Answers = ["Fight", "Take them along", "Send away", "Recover", "OK", "Next", "Go on", "Close"];

    /// <summary>A player learns it by walking; here it is looked up.</summary>
    readonly string[] _plan = File.ReadLines("assets/Server/maps.tsv").Select(line => line.Split('\t')).First(cells => cells[0] == map)[^1].Split(' ');

    int _steps;

    /// <param name="after">A text that is seen once the goal is reached.</param>
    public void Play(string after)
    {
        game.Await("Map");
        for (int moves = 0; !game.Find(after).Exists(thing => thing.Text == after); moves++)
        {
            game.Expect(moves < MostMoves, "the goal is reached");
            game.Do("wait 0.6");
            if (game.Scene == "Battle")
                game.SkipBattle();
            else if (!game.ShowsPage)
                Move(game.Facts);
            else if (game.Try("until idle"))
                game.Try("click Back to the"); // from a battle's result
        }
    }

    void Move(JsonNode facts)
    {
        if ((bool?)facts["started"] != true || (bool)facts["connecting"]!)
            return;
        var buttons = game.Find().FindAll(thing => thing.IsButton && !thing.Path.Contains("/Footer/", StringComparison.Ordinal));
        if (buttons.Find(button => button.Text == "Auto") is { } auto)
            game.Tap(auto);
        if (Thing.Choose(buttons, Answers) is { } answer)
            game.Tap(answer);
        else if (!(bool)facts["locked"]! && (string?)facts["turn"] is null or "player")
            Step((string)facts["cell"]!, facts);
    }

    void Step(string cell, JsonNode facts)
    {
        if (++_steps == StepsBeforePicture)
            game.Picture(picture);
        int[] at = [.. cell.Split('_').Select(number => int.Parse(number, null))];
        var distances = DistancesToGoal();
        var way = Ways.MinBy(way => distances.GetValueOrDefault((at[0] + way.X, at[1] + way.Y), int.MaxValue));

        // Enemies that walk have no arrow: they are clicked.
        var enemies = facts["enemies"]?.AsArray().Select(enemy => (string)enemy!["cell"]!).ToHashSet() ?? [];
        if (Array.Find(Ways, way => enemies.Contains($"{at[0] + way.X}_{at[1] + way.Y}")) is { Name: not null } attack)
            game.Do($"tap {PieceX + attack.X * CellWidth} {PieceY + attack.Y * CellDepth}");
        else
            game.Try($"click Cursor/{way.Name}");
    }

    /// <summary>Cells count from 1.</summary>
    Dictionary<(int X, int Y), int> DistancesToGoal()
    {
        int row = Array.FindIndex(_plan, line => line.Contains('G'));
        var goal = (X: _plan[row].IndexOf('G') + 1, Y: row + 1);
        var distances = new Dictionary<(int X, int Y), int> { [goal] = 0 };
        for (Queue<(int X, int Y)> open = new([goal]); open.TryDequeue(out var cell);)
        {
            foreach (var next in Ways.Select(way => (X: cell.X + way.X, Y: cell.Y + way.Y)))
            {
                bool isRoad = _plan.ElementAtOrDefault(next.Y - 1)?.ElementAtOrDefault(next.X - 1) is not (null or '\0' or '#');
                if (isRoad && distances.TryAdd(next, distances[cell] + 1))
                    open.Enqueue(next);
            }
        }

        return distances;
    }
}
