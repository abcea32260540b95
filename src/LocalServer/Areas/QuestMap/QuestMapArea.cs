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
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [new("Quest maps", QuestDemo.Links)];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "quest/top" ? QuestSite.Real.Select(site => Row(call, site)) : [];

    public override IEnumerable<string> BundledPictures(GameWorld world) => QuestPage.BundledPictures;

    public Reply OpenDemo(Call call, MapDemo demo) => QuestDemo.Open(call, demo);

    static Entrance Row(Call call, QuestSite site)
    {
        var state = call.Account.QuestMap;
        var isUnderWay = state.Runs.GetValueOrDefault(site.Key) is { } run && !run.IsTimeUp(call.Now);
        var line = $"{call.Say(site.Line)} {string.Format(call.Say("Clears: {0}"), state.Clears.GetValueOrDefault(site.Key))}";
        return new Entrance(site.Icon, call.Say(site.Plan(call.World).Name), line, $"/map/enter?map={site.Key}", call.Say(isUnderWay ? "Continue" : "Enter"));
    }
}
