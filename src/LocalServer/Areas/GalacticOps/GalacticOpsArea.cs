namespace Orvo.Server;

/// <summary>The galactic operations.</summary>
sealed class GalacticOpsArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
