namespace Orvo.Server;

/// <summary>The inbox and the goals.</summary>
sealed class GiftsArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        GiftPages.Add(routes);
        SpareCapsules.Add(routes);
    }
}
