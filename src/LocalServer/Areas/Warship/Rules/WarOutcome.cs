namespace Orvo.Server;

/// <summary>How a war ended for the player's guild.</summary>
enum WarOutcome
{
    Won,
    Lost,
    Drawn,
}
