/*
 * Shows the player's cards, lets them choose a leader or a stronger deck, and draws new cards. An
 * owned card is known by its serial, and its fixed values come from the world's catalogue by card
 * id. The handlers that change something save the account and then redirect to a page that is
 * fetched with GET, so reloading that page does not repeat the change. Prices and chances shown by
 * Draws come from the same fields that Draw reckons with.
 */
namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The player's cards, and the draw that brings new ones.</summary>
static class CardPages
{
    /// <summary>
    /// In crystals, for each draw after the day's free one.
    /// </summary>
    const int Price = 30;

    /// <summary>Chances in percent for rarity 1 to 5.</summary>
    static readonly int[] Chances = [40, 30, 18, 9, 3];

    static readonly string[] Rarities = ["Plain", "Proven", "Rare", "Radiant", "Legend"];

    public static void Add(Routes routes)
    {
        routes.Page("card/top", All);
        routes.Page("card/detail", Detail);
        routes.Submit("card/lead", Lead);
        routes.Submit("card/arrange", Arrange);
        routes.Page("gacha/top", Draws);
        routes.Submit("gacha/draw", Draw);
    }

    static Reply All(Call call)
    {
        var (account, catalogue) = (call.Account, call.World.Cards);
        var placed = account.Decks[0].Places.Values.Select(place => place.Serial).ToHashSet();
        // True sorts above false, so cards in the deck come first, and within each part the rarer
        // ones lead. GroupBy keeps the order in which groups first appear, so the deck stays on
        // top; a group without cards does not appear.
        var groups = account.Cards.OrderByDescending(owned => (placed.Contains(owned.Serial), catalogue[owned.Card].Rarity))
            .GroupBy(owned => placed.Contains(owned.Serial));
        return Page.Show(call, "cards.html", new JsonObject
        {
            ["strength"] = Page.Amount(call, CardView.Score(account, catalogue)),
            ["canImprove"] = BetterDeck(call) != null,
            ["groups"] = new JsonArray([.. groups.Select(group => new JsonObject
            {
                ["title"] = call.Say(group.Key ? "In the deck" : "In reserve"),
                ["count"] = group.Count(),
                ["cards"] = new JsonArray([.. group.Select(owned => Picture(call, owned, "ms"))]),
            })]),
        });
    }

    static Reply Detail(Call call)
    {
        if (Owned(call, "serial") is not { } owned)
            return Reply.GoTo("/card/top");
        var card = call.World.Cards[owned.Card];
        var view = new CardView(owned, card);
        (string Label, int Value)[] values =
            [("ATK", view.Attack), ("DEF", view.Defence), ("HP", view.Life), ("Accuracy", card.Accuracy),
                ("Evasion", card.Evasion), ("Actions", card.Actions), ("Cost", card.Cost)];
        var shown = Picture(call, owned, "l");
        shown["values"] = new JsonArray(
            [.. values.Select(value => new JsonObject { ["label"] = call.Say(value.Label), ["value"] = Page.Amount(call, value.Value) })]);
        shown["side"] = $"{card.Side}";
        shown["sideName"] = call.Say($"{card.Side}");
        shown["level"] = owned.Level;
        shown["skill"] = call.Say(card.Row["skill_text"]);
        // Lead checks the kind again, since a request can arrive without this button having been
        // shown.
        shown["canLead"] = card.Kind == CardKind.Character && owned != call.Account.Leader;
        return Page.Show(call, "card_detail.html", new JsonObject { ["card"] = shown }, PlaceOf(call, owned));
    }

    /// <summary>Back from a card in reserve the list goes on where the player has left it.</summary>
    static string PlaceOf(Call call, OwnedCard owned) =>
        call.Account.Decks[0].Places.Values.Any(place => place.Serial == owned.Serial) ? "/card/top" : $"/card/top#card{owned.Serial}";

    static Reply Arrange(Call call)
    {
        // The deck is worked out anew here rather than taken from the request, so it fits the
        // cards held now. If nothing better is found, nothing is saved.
        if (BetterDeck(call) is { } places)
        {
            call.Account.Decks[0].Places = places;
            call.Save();
        }
        return Reply.GoTo("/card/top");
    }

    static Dictionary<int, Placed>? BetterDeck(Call call)
    {
        var (account, catalogue) = (call.Account, call.World.Cards);
        var places = DeckBuilder.Strongest(account, catalogue);
        // Only a strictly higher score counts. With equal scores the result is null, so the page
        // offers no improvement and the player's own arrangement stays.
        return CardView.Score(account, catalogue, places) > CardView.Score(account, catalogue) ? places : null;
    }

    /// <summary>
    /// Compares as text, so "07" does not find serial 7, and a missing or unreadable field finds
    /// nothing instead of failing.
    /// </summary>
    static OwnedCard? Owned(Call call, string field) => call.Account.Cards.Find(owned => $"{owned.Serial}" == call[field]);

    static JsonObject Picture(Call call, OwnedCard owned, string size)
    {
        var card = call.World.Cards[owned.Card];
        var shown = Page.Card(call, card, size);
        shown["serial"] = owned.Serial;
        // Rarities run from 1 to 5, the names from index 0 to 4.
        shown["rarityName"] = call.Say(Rarities[card.Rarity - 1]);
        shown["units"] = card.Kind == CardKind.Stack ? owned.Units : null;
        shown["leads"] = owned == call.Account.Leader;
        return shown;
    }

    static Reply Lead(Call call)
    {
        if (Owned(call, "serial") is { } chosen && call.World.Cards[chosen.Card].Kind == CardKind.Character)
        {
            call.Account.LeaderSerial = chosen.Serial;
            call.Save();
        }
        return Reply.GoTo("/card/top");
    }

    static Reply Draws(Call call)
    {
        var account = call.Account;
        // The same comparison as in Draw, so the page and the charge agree. It asks whether the
        // day differs, not whether 24 hours have passed.
        var isFree = account.LastFreeDraw != Deeds.DayOf(call.World.Clock.GetLocalNow());
        return Page.Show(call, "draw.html", new JsonObject
        {
            ["price"] = Price,
            ["free"] = isFree,
            ["poor"] = !isFree && account.Crystals < Price,
            ["drawn"] = Owned(call, "drawn") is { } drawn ? Picture(call, drawn, "l") : null,
            ["chances"] = new JsonArray([.. Chances.Select((percent, index) =>
                new JsonObject { ["rarity"] = index + 1, ["rarityName"] = call.Say(Rarities[index]), ["percent"] = percent }).Reverse()]),
        });
    }

    /// <summary>One card a day is free.</summary>
    static Reply Draw(Call call)
    {
        var (account, today) = (call.Account, Deeds.DayOf(call.World.Clock.GetLocalNow()));
        // The free draw is used up first; crystals are touched only when it is gone. With neither,
        // the player is sent back unchanged.
        if (account.LastFreeDraw != today)
            account.LastFreeDraw = today;
        else if (account.Crystals >= Price)
            account.Crystals -= Price;
        else
            return Reply.GoTo("/gacha/top");
        var dice = call.World.Dice;
        var (rarity, luck) = (1, dice.Below(100));
        // Walks through the chances, taking each one off. Luck 75 is not below 40, leaving 35 at
        // rarity 2; not below 30, leaving 5 at rarity 3; 5 is below 18, so the card is rare. The
        // chances must add up to 100: with a smaller sum, a high throw would run past the end of
        // the array.
        while (luck >= Chances[rarity - 1])
            luck -= Chances[rarity++ - 1];
        // Every rarity needs at least one card in the catalogue that is not a stack, or there is
        // nothing to pick from below.
        var cards = call.World.Cards.All.Where(card => card.Rarity == rarity && card.Kind != CardKind.Stack).ToArray();
        // One above the highest serial held, so it is unique within the account: after 41 comes
        // 42. The account must already hold a card, as Max fails on an empty list.
        var drawn = new OwnedCard { Serial = account.Cards.Max(card => card.Serial) + 1, Card = cards[dice.Below(cards.Length)].Id };
        account.Cards.Add(drawn);
        account.Tell("{0} has joined you", "card/top", card: drawn.Card);
        call.Save();
        // The serial travels in the address, and Draws looks it up among the player's own cards;
        // one that is not there shows no card.
        return Reply.GoTo($"/gacha/top?drawn={drawn.Serial}");
    }
}
