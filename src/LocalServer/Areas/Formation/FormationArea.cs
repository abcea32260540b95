namespace Orvo.Server;

/// <summary>The formation editor: who goes exploring with the player.</summary>
sealed class FormationArea : Area
{
    public override IEnumerable<string> ScenesWithParameters => [FormationPage.Scene];

    public override void AddRoutes(Routes routes)
    {
        routes.Page(FormationPage.Path, call => FormationPage.Of(call).Open());
        FormationCalls.Add(routes);
        FormationDemo.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [FormationDemo.Group];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page is "quest/top" or "card/top"
        ? [new Entrance("formation", call.Say("Formation"), Line(call), WayBack.To(page, "/" + FormationPage.Path), call.Say("Edit"))]
        : [];

    static string Line(Call call) =>
        call.Say(Lineups.OfFormation(call.Account, call.World.Cards).Count > 0 ? "Fights on quests and against bosses." : "Empty. Your attack deck stands in.");
}
