namespace Orvo.Server;

/// <summary>The lane game.</summary>
sealed class LaneGameArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
