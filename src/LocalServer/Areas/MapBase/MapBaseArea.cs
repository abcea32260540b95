namespace Orvo.Server;

/// <summary>The board that both map modes stand on.</summary>
sealed class MapBaseArea : Area
{
    public override void AddRoutes(Routes routes)
    {
    }
}
