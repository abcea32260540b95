namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>States of the server that players meet rarely, set by hand to see them. Only what is asked before signing in holds for all.</summary>
sealed class Switches
{
    readonly ConcurrentDictionary<string, PlayerSwitches> _players = new();

    /// <summary>The version that clients are told: 0 refuses them, 1 is maintenance, null the true one.</summary>
    public int? AssetVersion { get; set; }

    public bool NeedsUpdate { get; set; }

    public PlayerSwitches this[Account player]
    {
        get => _players.GetValueOrDefault(player.Id) ?? new();
        set => _players[player.Id] = value;
    }
}

/// <param name="Tutorial">What the home screen shows: nothing special, or a tutorial ("quest", "battle").</param>
/// <param name="Popup">What pops up over the home screen each time: "event" or "daily"; empty as the day brings it.</param>
/// <param name="ChatRests">Whether the chat asks the client to stop polling.</param>
sealed record PlayerSwitches(string Tutorial = "", string Popup = "", bool ChatRests = false);
