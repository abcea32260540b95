namespace Orvo.Quest;

/// <summary>Timed lists of the enemy's puts, which start over at their end.</summary>
public sealed class QuestEnemyScenario(QuestGame game)
{
    ScenarioData[] _entries = [];

    [Bound] public bool Enable { get; set; }

    /// <summary>Whether each lane has a sequence of its own. Otherwise there is one for all, and a blocked lane holds up the others.</summary>
    [Bound] public bool IsSeparateLane { get; set; } = true;

    /// <summary>Whether the way stays open for a player's card that has fought its way to the goal: no card is put before it.</summary>
    [Bound] public bool IsCommitmentGoal { get; set; }

    /// <summary>The entries, for the server's set-up: setting it makes as many empty ones as the array has places.</summary>
    [Bound] public ScenarioData[] ScenarioDataArray { get => _entries; set => _entries = [.. value.Select(static _ => new ScenarioData())]; }

    public IReadOnlyList<ScenarioData> ScenarioDataList => _entries;

    public List<LaneScenarioController> LaneScenarioControllerList { get; } = [];

    public void InitScenario()
    {
        var controllers = LaneScenarioControllerList;
        controllers.Clear();
        for (int lane = 0; lane < game.Stage.Rows; lane++)
            controllers.Add(new LaneScenarioController(game, lane));
        foreach (var entry in ScenarioDataList.Where(entry => entry.Lane >= 0 && entry.Lane < controllers.Count))
            controllers[IsSeparateLane ? entry.Lane : 0].ScenarioDataList.Add(entry);
    }

    public void Progress(float delta)
    {
        foreach (var controller in LaneScenarioControllerList)
            controller.Progress(delta, IsCommitmentGoal);
    }

    public void SetProgress(int lane, float timer, int index) => LaneScenarioControllerList.ElementAtOrDefault(lane)?.SetProgress(timer, index);

    public sealed class ScenarioData(int time = 0, int lane = 0, int serial = 0, int uid = 0)
    {
        /// <summary>When the card is put, in tenths of a second since its sequence began.</summary>
        [Bound] public int Time { get; set; } = time;

        [Bound] public int Lane { get; set; } = lane;

        /// <summary>The card's serial. 0 is a pause, which puts nothing.</summary>
        [Bound] public int Serial { get; set; } = serial;

        [Bound] public int Uid { get; set; } = uid;
    }
}
