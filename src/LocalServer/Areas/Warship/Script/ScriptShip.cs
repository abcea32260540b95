namespace Orvo.Server;

/// <summary>A ship as it is when a script begins.</summary>
/// <param name="Number">The class, which names the picture: 3 is Long Patience, 4 Last Payday.</param>
/// <param name="Main">The main cannon's charge; it holds 200.</param>
/// <param name="Sub">The sub cannon's charge.</param>
/// <param name="Shield">What there is of the shield, in per cent.</param>
/// <param name="Hull">What there is of the hull, in per cent.</param>
sealed record ScriptShip(int Number, string Name, int Main, int Sub, int Shield, int Hull)
{
    /// <summary>The fighters that the ship launches in this script.</summary>
    public IReadOnlyList<ScriptFighter> Fighters { get; init; } = [];
}
