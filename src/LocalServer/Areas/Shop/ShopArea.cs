namespace Orvo.Server;

/// <summary>Crystal packs, and what crystals buy.</summary>
sealed class ShopArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        ShopCalls.Add(routes);
        ShopPages.Add(routes);
        ShopDemo.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [ShopDemo.Links];
}
