namespace Orvo.WarshipCombat;

/// <summary>One of the two guilds at war.</summary>
/// <param name="ShipPicture">The address of its ship's picture; empty while it is not known.</param>
/// <param name="Smoke">The smoke over the ship, as the reply names it.</param>
sealed record GuildInfo(string Name = "", string Level = "", string ShipPicture = "", string? Smoke = null)
{
    /// <summary>Takes the values of a reply. What it leaves out stays as it is.</summary>
    public GuildInfo With(Json guild) => new(
        guild.TextAt("name") ?? Name,
        guild.TextAt("level") ?? Level,
        guild.TextAt("ship_img") is { } ship ? $"img{ship}_m.png" : ShipPicture,
        guild.Has("smoke_type") ? guild.TextAt("smoke_type") : Smoke);
}
