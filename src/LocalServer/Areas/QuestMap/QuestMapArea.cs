namespace Orvo.Server;

/// <summary>The quest maps.</summary>
sealed class QuestMapArea : Area, IMapMode
{
    public override void AddRoutes(Routes routes)
    {
        routes.Post("map/status", call => QuestStatus.Answer(call, isUpgrade: false), stranger: MapReplies.Stranger);
        routes.Post("map/uppoint", call => QuestStatus.Answer(call, isUpgrade: true), stranger: MapReplies.Stranger);
        routes.Page("demo/map/exit", call => Page.Notice(call, "map", "Done", call["name"], "/demo"));
        QuestExits.Add(routes);
        LevelPoints.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [new("Quest maps", QuestDemo.Links)];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "quest/top" ? Rows(call) : [];

    public override IEnumerable<string> BundledPictures(GameWorld world) => QuestPage.BundledPictures;

    public Reply OpenDemo(Call call, MapDemo demo) => QuestDemo.Open(call, demo);

    /// <summary>The maps. The gold button is that of the first run under way, else that of the map cleared least.</summary>
    static IEnumerable<Entrance> Rows(Call call)
    {
        var state = call.Account.QuestMap;
        var next = Array.Find(QuestSite.Real, IsUnderWay) ?? QuestSite.Real.MinBy(Clears);
        return
            from site in QuestSite.Real
            let button = call.Say(IsUnderWay(site) ? "Continue" : "Enter")
            select new Entrance("map", call.Say(site.Plan(call.World).Name), call.Say(site.Line), $"/map/enter?map={site.Key}", button)
            {
                Scenery = site.Scenery,
                Tag = Clears(site) > 0 ? string.Format(call.Say("Clears: {0}"), Clears(site)) : null,
                IsNext = site == next,
            };

        bool IsUnderWay(QuestSite site) => state.Runs.GetValueOrDefault(site.Key) is { } run && !run.IsTimeUp(call.Now);

        int Clears(QuestSite site) => state.Clears.GetValueOrDefault(site.Key);
    }
}
