namespace Orvo.Server;

/// <summary>The lane game. It is played on the player's machine: the server sets it up, and checks and pays its report.</summary>
sealed class LaneGameArea : Area
{
    public const string Scene = "Quest";

    public override void AddRoutes(Routes routes)
    {
        LaneCalls.Add(routes);
        LanePages.Add(routes);
        LaneDemoPages.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [LaneDemoPages.Group(call)];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "battle/top"
        ? [new("route", call.Say("Lane game"), call.Say("Play the cards yourself in real time."), "/" + LanePages.Top, call.Say("Play"))]
        : [];
}
