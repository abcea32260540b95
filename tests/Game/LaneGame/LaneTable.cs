namespace Orvo.Game.Tests;

using System.Text.Json.Nodes;
using Orvo.Quest;

/// <summary>A lane game without a window, in which every attack hits and nobody puts a card unless the test says so.</summary>
sealed class LaneTable
{
    /// <summary>Adds up without rounding.</summary>
    const float Step = 1 / 32f;

    const string Usual = """
        {
          "Security": {"Hash": "0123456789abcdef"},
          "Stage": {"TurnIntervalTime": 3, "BattleIntervalTime": 1, "TimeDwell": 1, "MaxTime": 180, "Time": 180},
          "PlayLog": {"Level": 4},
          "Player": {"Life": 2000, "CostMax": 10, "AccuracyRateMin": 100, "LifeAttackCoefficients": [200, 300], "Intelligence": 0, "IntervalTime": 3},
          "Enemy": {"Life": 2000, "CostMax": 20, "AccuracyRateMin": 100, "LifeAttackCoefficients": [200, 300], "IntervalTime": 5, "InitialIntervalTime": 2}
        }
        """;

    int _lastUid = 1000;

    /// <param name="changes">JSON with ' for ", bound after the usual values.</param>
    public LaneTable(string changes = "{}", bool starts = true)
    {
        Game.Audio.Sounded += Sounds.Add;
        Game.PlayLog.Send = (records, ended) =>
        {
            Sent.Add(records);
            ended();
        };
        PropertyBinder.SetProperties(Game, Json.Read(Usual));
        Game.Bind(Read(changes));
        if (starts)
            Game.Start();
    }

    public QuestGame Game { get; } = new(5, 4, new Random(1));

    public QuestStage Stage => Game.Stage;

    public List<string> Sounds { get; } = [];

    public List<string> Sent { get; } = [];

    /// <summary>The ids of all records so far.</summary>
    public string Logged
    {
        get
        {
            Game.PlayLog.SendPoolingLog();
            return string.Join(' ', JsonNode.Parse($"[{string.Concat(Sent).Replace("}{", "},{")}]")!.AsArray().Select(record => record!["i"]));
        }
    }

    /// <summary>Each card on the board as its uid, line and lane: <c>7@42</c>.</summary>
    public string Board => string.Join(' ', Stage.GetCardsList().Select(card => $"{card.Uid}@{card.Cell.Line}{card.Cell.Row}"));

    public static Json Read(string json) => Json.Read(json.Replace('\'', '"'));

    /// <summary>A card that belongs to no deck, with 1000 life and no attack unless the values say otherwise.</summary>
    public QuestCard Card(bool isPlayer, string values = "")
    {
        var card = new QuestCard(Game, isPlayer ? Game.Player : Game.Enemy) { Uid = ++_lastUid, CardSerial = $"{_lastUid}" };
        PropertyBinder.SetProperties(card, Read($"{{{values}}}"));
        if (card.MaxLife == 0)
            card.Def = 1000;
        return card;
    }

    public QuestCard Own(int line, int row, string values = "") => Place(Card(isPlayer: true, values), line, row);

    public QuestCard Foe(int line, int row, string values = "") => Place(Card(isPlayer: false, values), line, row);

    public void Tick() => new BattleTick(Game).Run();

    public void Pass(float seconds)
    {
        for (float time = 0; time < seconds; time += Step)
            Game.Step(Step);
    }

    QuestCard Place(QuestCard card, int line, int row)
    {
        Assert.True(Stage.PutInResumePlay(card, line, row));
        return card;
    }
}
