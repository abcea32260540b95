namespace Orvo.Server;

/// <summary>The deck editor.</summary>
sealed class DeckEditArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
