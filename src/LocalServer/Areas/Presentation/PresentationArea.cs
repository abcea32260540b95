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

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "battle/top"
        ? [new("speed", call.Say("Salt Road Race"), call.Say("Three craft, one gate."), "/race/top", call.Say("Watch"))]
        : [];
}
