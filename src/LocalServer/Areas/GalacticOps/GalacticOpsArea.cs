namespace Orvo.Server;

/// <summary>The galactic operations: the map as a game of turns, in the Cold Archive.</summary>
sealed class GalacticOpsArea : Area, IMapMode
{
    public override void AddRoutes(Routes routes)
    {
        routes.Post("operations/status", OperationStatus.Answer, stranger: MapReplies.Stranger);
        OperationExits.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [new("Galactic operations", OperationDemo.Links)];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "quest/top" ? [Row(call)] : [];

    public Reply? OpenDemo(Call call, MapDemo demo) => call.Has("sector") || call.Has("hp") ? OperationDemo.Open(call, demo) : null;

    static Entrance Row(Call call)
    {
        var (state, name) = (call.Account.GalacticOps, call.Say("The Cold Archive"));
        if (state.Run is { HasEnded: false } run)
            return new Entrance("scout", name, string.Format(call.Say("Sector {0}, {1} HP"), run.Sector, run.Hp), "/operations/map", call.Say("Continue"));
        var line = state.DeepestSector == 0
            ? call.Say("Go one sector deeper, or bring home what you have.")
            : string.Format(call.Say("Deepest sector so far: {0}"), state.DeepestSector);
        return new Entrance("scout", name, line, "/operations/enter", $"{call.Say("Enter")} · {OperationExits.EntryEp} EP") { IsPost = true };
    }
}
