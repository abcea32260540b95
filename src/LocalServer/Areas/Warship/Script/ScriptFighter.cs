namespace Orvo.Server;

/// <summary>A fighter in a war script.</summary>
/// <param name="Card">The id of a card with the art "fighter", which names its picture.</param>
sealed record ScriptFighter(int Card, bool IsCloaked = false);
