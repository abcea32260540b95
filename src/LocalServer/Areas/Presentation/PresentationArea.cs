namespace Orvo.Server;

/// <summary>Card draws and the race.</summary>
sealed class PresentationArea : Area
{
    public override void AddRoutes(Routes routes)
    {
        DrawPages.Add(routes);
        DemoShows.Add(routes);
        SaltRoadRace.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [DemoShows.Links];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "battle/top"
        ? [new("speed", call.Say("Salt Road Race"), SaltRoadRace.Invitation(call), "/race/favourite?from=battle/top%23race", call.Say("Watch the show")) { Anchor = "race" }]
        : [];
}
