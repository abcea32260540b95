namespace Orvo.Server;

/// <summary>Card draws and the race.</summary>
sealed class PresentationArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        DrawPages.Add(routes);
        DemoShows.Add(routes);
        routes.Page("race/top", call => Page.Open(call, "Racing"));
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [DemoShows.Links];
}
