namespace Orvo.Server;

using System.Text;

/// <summary>What an account remembers of the lane game.</summary>
sealed class LaneGameState
{
    const int LongestLog = 64 * 1024, MostOutcomes = 10;

    /// <summary>The game that has been started and not yet reported.</summary>
    public LaneMatch? Open { get; set; }

    /// <summary>The records that the client has sent of the latest game.</summary>
    public string Log { get; set; } = "";

    /// <summary>The latest closed games, the newest last. A report that comes again finds its page here.</summary>
    public List<LaneOutcome> Outcomes { get; set; } = [];

    /// <summary>The fields of the latest report, deciphered.</summary>
    public Dictionary<string, string> LastReport { get; set; } = [];

    /// <summary>The names of the opponents who have lost at least once.</summary>
    public HashSet<string> Beaten { get; set; } = [];

    /// <summary>Opens a game. One that is still open is given up.</summary>
    public LaneMatch Begin(LaneMatch match)
    {
        Log = "";
        Open = match;
        return match;
    }

    public void Close(LaneOutcome outcome)
    {
        Open = null;
        Outcomes = [.. Outcomes.Append(outcome).TakeLast(MostOutcomes)];
    }

    /// <summary>Adds to the log. When it grows too long, its oldest records go.</summary>
    public void AppendLog(string records)
    {
        var bytes = Encoding.UTF8.GetBytes(Log + records).AsSpan();
        if (bytes.Length > LongestLog)
        {
            bytes = bytes[^LongestLog..];
            int firstRecord = bytes.IndexOf((byte)'{');
            bytes = firstRecord < 0 ? [] : bytes[firstRecord..];
        }
        Log = Encoding.UTF8.GetString(bytes);
    }
}
