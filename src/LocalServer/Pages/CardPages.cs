namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The player's cards, and the draw that brings new ones.</summary>
static class CardPages
{
    const int Price = 30;

    /// <summary>Chances in percent for rarity 1 to 5.</summary>
    static readonly int[] Chances = [40, 30, 18, 9, 3];

    public static void Add(Routes routes)
    {
        routes.Page("card/top", All);
        routes.Submit("card/lead", Lead);
        routes.Submit("card/arrange", Arrange);
        routes.Page("gacha/top", Draws);
        routes.Submit("gacha/draw", Draw);
    }

    static Reply All(Call call)
    {
        var cards = call.Account.Cards.Select(owned => (Owned: owned, Card: call.World.Cards[owned.Card])).OrderByDescending(c => c.Card.Rarity).ThenBy(c => c.Owned.Serial);
        return BasicPages.Show(call, "cards.html", new JsonObject { ["strength"] = CardView.Score(call.Account, call.World.Cards), ["cards"] = new JsonArray([.. cards.Select(c => Picture(call, c.Owned, c.Card))]) });
    }

    static Reply Arrange(Call call)
    {
        call.Account.Decks[0].Places = DeckBuilder.Strongest(call.Account, call.World.Cards);
        call.Save();
        return Reply.GoTo("/card/top");
    }

    static JsonObject Picture(Call call, OwnedCard owned, Card card) => new()
    {
        ["serial"] = owned.Serial,
        ["name"] = card.Name(call.Language),
        ["picture"] = $"/img/{card.Picture}_ms.png",
        ["rarity"] = card.Rarity,
        ["level"] = owned.Level,
        ["units"] = card.Kind == CardKind.Stack ? owned.Units : null,
        ["leads"] = owned.Serial == call.Account.LeaderSerial,
        ["canLead"] = card.Kind == CardKind.Character,
    };

    static Reply Lead(Call call)
    {
        if (call.Account.Cards.Find(owned => $"{owned.Serial}" == call["serial"]) is { } chosen && call.World.Cards[chosen.Card].Kind == CardKind.Character)
        {
            call.Account.LeaderSerial = chosen.Serial;
            call.Save();
        }
        return Reply.GoTo("/card/top");
    }

    static Reply Draws(Call call)
    {
        var account = call.Account;
        var isFree = account.LastFreeDraw != Deeds.DayOf(call.World.Clock.GetLocalNow());
        return BasicPages.Show(call, "draw.html", new JsonObject
        {
            ["crystals"] = account.Crystals,
            ["price"] = Price,
            ["free"] = isFree,
            ["poor"] = !isFree && account.Crystals < Price,
            ["drawn"] = account.Cards.Find(owned => $"{owned.Serial}" == call["drawn"]) is { } drawn ? Picture(call, drawn, call.World.Cards[drawn.Card]) : null,
        });
    }

    /// <summary>One card a day is free.</summary>
    static Reply Draw(Call call)
    {
        var (account, today) = (call.Account, Deeds.DayOf(call.World.Clock.GetLocalNow()));
        if (account.LastFreeDraw != today)
            account.LastFreeDraw = today;
        else if (account.Crystals >= Price)
            account.Crystals -= Price;
        else
            return Reply.GoTo("/gacha/top");
        var dice = call.World.Dice;
        var (rarity, luck) = (1, dice.Below(100));
        while (luck >= Chances[rarity - 1])
            luck -= Chances[rarity++ - 1];
        var cards = call.World.Cards.All.Where(card => card.Rarity == rarity && card.Kind != CardKind.Stack).ToArray();
        var drawn = new OwnedCard { Serial = account.Cards.Max(card => card.Serial) + 1, Card = cards[dice.Below(cards.Length)].Id };
        account.Cards.Add(drawn);
        account.Tell("{0} has joined you", "card/top", card: drawn.Card);
        call.Save();
        return Reply.GoTo($"/gacha/top?drawn={drawn.Serial}");
    }
}
