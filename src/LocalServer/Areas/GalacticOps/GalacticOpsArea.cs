namespace Orvo.Server;

/// <summary>The galactic operations: the map as a game of turns, in the Cold Archive.</summary>
sealed class GalacticOpsArea : Area, IMapMode
{
    /// <summary>The place of the Archive's row. A paused run tells there that it is kept.</summary>
    public const string Anchor = "archive";

    public override void AddRoutes(Routes routes)
    {
        routes.Post("operations/status", OperationStatus.Answer, stranger: MapReplies.Stranger);
        routes.Post("operations/leave", OperationStatus.Leave, stranger: MapReplies.Stranger);
        OperationExits.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [new("Galactic operations", OperationDemo.Links)];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "quest/top" ? [Row(call)] : [];

    public Reply? OpenDemo(Call call, MapDemo demo) => call.Has("sector") || call.Has("hp") ? OperationDemo.Open(call, demo) : null;

    static Entrance Row(Call call)
    {
        var state = call.Account.GalacticOps;
        string line = call.Say("Find the flag of each sector. After every second one you can take your containers home.");
        var row = new Entrance("scout", call.Say("The Cold Archive"), line, "/operations/map", call.Say("Continue"))
        {
            Scenery = Operation.IceSite,
            Anchor = Anchor,
            Tag = state.DeepestSector == 0 ? null : string.Format(call.Say("Deepest sector so far: {0}"), state.DeepestSector),
        };
        return state.Run is { HasEnded: false } run
            ? row with { Line = string.Format(call.Say("Paused in sector {0}. Your {1} HP and your containers are kept."), run.Sector, run.Hp) }
            : row with { Link = "/operations/enter", Button = $"{call.Say("Enter")} · {OperationExits.EntryEp} EP", IsPost = true };
    }
}
