namespace Orvo.Server;

/// <summary>The deck editor: six decks, each with a support deck, and the roles that they have.</summary>
sealed class DeckEditArea : Area
{
    public override IEnumerable<string> ScenesWithParameters => [DeckPage.Scene];

    public override void AddRoutes(Routes routes)
    {
        routes.Page(DeckPage.Path, call => DeckPage.Of(call).Open());
        DeckCalls.Add(routes);
        DeckDemo.Add(routes);
    }

    public override IEnumerable<DemoGroup> Demo(Call call) => [DeckDemo.Group];

    public override IEnumerable<Entrance> Entrances(Call call, string page) => page == "card/top"
        ? [new Entrance("edit", call.Say("Deck"), Line(call), "/" + DeckPage.Path, call.Say("Edit"))]
        : [];

    static string Line(Call call) => string.Format(call.Say("{0} fights your rivals and plays the lane game."), DeckNumbers.NameOf(call, call.Account.AttackDeck));
}
