namespace Orvo.Server;

/// <summary>A guild that goes to war against the player's, with its ship.</summary>
sealed record EnemyGuild(string Name, int Level, string Ship, int ShipClass)
{
    /// <summary>The guilds in the order in which they come round. Stored wars know their enemy by its place here.</summary>
    public static readonly EnemyGuild[] All =
    [
        new("Quiet Furnace", 23, "Last Payday", 4),
        new("Night Freight", 24, "Signed For", 10),
        new("Salt Choir", 26, "Louder Than You", 8),
        new("Free Advice", 28, "Second Opinion", 14),
    ];
}
