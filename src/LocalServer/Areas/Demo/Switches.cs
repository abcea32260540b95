namespace Orvo.Server;

/// <summary>States of the server that players meet rarely, set by hand to see them.</summary>
sealed class Switches
{
    /// <summary>0 refuses clients, 1 is maintenance, null the true version.</summary>
    public int? AssetVersion { get; set; }

    public bool NeedsUpdate { get; set; }

    /// <summary>What the home screen shows: nothing special, or a tutorial ("quest", "battle").</summary>
    public string Tutorial { get; set; } = "";

    /// <summary>What pops up over the home screen each time: "event" or "daily"; empty as the day brings it.</summary>
    public string Popup { get; set; } = "";

    /// <summary>The chat asks clients to stop polling.</summary>
    public bool ChatRests { get; set; }
}
