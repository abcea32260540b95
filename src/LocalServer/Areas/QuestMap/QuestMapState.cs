namespace Orvo.Server;

/// <summary>What an account remembers of the quest maps.</summary>
sealed class QuestMapState
{
    /// <summary>The runs under way, by the key of their map; the demo page's has a key of its own.</summary>
    public Dictionary<string, QuestRun> Runs { get; set; } = [];

    /// <summary>How often each map's goal has been reached.</summary>
    public Dictionary<string, int> Clears { get; set; } = [];

    /// <summary>The points of new levels that are not yet put into EP or deck cost.</summary>
    public int UnspentPoints { get; set; }
}
