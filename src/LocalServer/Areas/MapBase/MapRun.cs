namespace Orvo.Server;

/// <summary>Where a player stands on a board and what they have seen of it. A mode adds what is left on the board.</summary>
class MapRun
{
    /// <summary>How far a step lifts the dark.</summary>
    public const int Sight = 2;

    /// <summary>How far the dark is lifted round the start.</summary>
    public const int StartSight = 5;

    /// <summary>
    /// The rows of the board on which the run has begun. It ends on the same, though a newer version may have changed the map. Runs of earlier
    /// versions have none.
    /// </summary>
    public string[] Board { get; set; } = [];

    public MapCell Cell { get; set; }

    public MapCell Before { get; set; }

    /// <summary>The cells from which the dark is lifted, as pages write them: "3_4".</summary>
    public HashSet<string> Revealed { get; set; } = [];

    /// <summary>Whether the player has seen the goal's light, which shines out of the dark. How far they see, only the client knows.</summary>
    public bool IsGoalSeen { get; set; }

    /// <summary>What the way has paid already; containers are paid at its end.</summary>
    public Reward Earned { get; set; }

    /// <summary>The number in the addresses of the page that was served last. Only that page may post.</summary>
    public int Visit { get; set; }

    /// <summary>What the demo page lays over page and replies; null for real runs.</summary>
    public MapDemo? Demo { get; set; }

    /// <param name="map">The map as it is now.</param>
    public MapPlan PlanFrom(MapPlan map) => Board.Length > 0 ? map with { Rows = Board } : map;

    /// <summary>Puts the player on the start of a dark board.</summary>
    public void Begin(MapPlan plan)
    {
        Board = plan.Rows;
        Cell = plan.Start;
        Before = plan.Start;
        Revealed.Clear();
        IsGoalSeen = false;
        Reveal(plan, StartSight);
    }

    public void StepTo(MapPlan plan, MapCell cell)
    {
        Before = Cell;
        Cell = cell;
        Reveal(plan, Sight);
    }

    /// <summary>Keeps what a post from the present page says of the goal's light. It is true of repeated posts, too.</summary>
    public void NoteGoal(Call call) => IsGoalSeen |= call["goal_seen"] == "true";

    public bool IsRevealed(MapCell cell) => Revealed.Contains(cell.ToString());

    /// <summary>Whether a call comes from the page that was served last.</summary>
    public bool IsCurrent(Call call) => call.Int("visit", 1, int.MaxValue) == Visit;

    /// <summary>Whether these cells follow each other over road, beginning beside the player.</summary>
    public bool CanWalk(MapPlan plan, IReadOnlyList<MapCell> steps) =>
        steps.Prepend(Cell).Zip(steps).All(step => step.First.DistanceTo(step.Second) == 1 && plan.IsRoad(step.Second) && plan[step.First] != 'G');

    void Reveal(MapPlan plan, int reach) => Revealed.UnionWith(plan.Cells.Where(cell => cell.DistanceTo(Cell) <= reach).Select(cell => cell.ToString()));
}
