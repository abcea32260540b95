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

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "quest/top"
        ? [new Entrance("formation", call.Say("Formation"), Line(call), "/" + FormationPage.Path, call.Say("Edit"))]
        : [];

    static string Line(Call call) => Lineups.OfFormation(call.Account, call.World.Cards) is { Count: > 0 } places
        ? string.Format(call.Say("Explores with you. Formation strength {0}"), Page.Amount(call, CardView.Score(call.Account, call.World.Cards, places)))
        : call.Say("Empty. Your attack deck stands in.");
}
