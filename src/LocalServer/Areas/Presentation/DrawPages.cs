namespace Orvo.Server;

/// <summary>The draw that brings new cards.</summary>
static class DrawPages
{
    const int Price = 30;

    /// <summary>Chances in percent for rarity 1 to 5.</summary>
    static readonly int[] Chances = [40, 30, 18, 9, 3];

    public static void Add(Routes routes)
    {
        routes.Page("gacha/top", Draws);
        routes.Submit("gacha/draw", Draw);
        routes.Page("gacha/show", Reveal);
    }

    static Reply Draws(Call call)
    {
        var account = call.Account;
        bool isFree = account.LastFreeDraw != call.World.Deeds.Today;
        var banner = Banners.LeadingTo(call, "gacha/top").OrderBy(row => row["picture"] != call["banner"]).First();
        return Page.Show(call, "draw.html", new JsonObject
        {
            ["banner"] = banner["picture"],
            ["headline"] = call.Say(banner["title"]),
            ["price"] = Price,
            ["draws"] = account.Presentation.Draws,
            ["free"] = isFree,
            ["poor"] = !isFree && account.Crystals < Price,
            ["drawn"] = CardPages.Owned(call, "drawn") is { } drawn ? CardPages.Picture(call, drawn, "l") : null,
            ["chances"] = new JsonArray([.. Chances.Select((percent, index) =>
                new JsonObject { ["rarity"] = index + 1, ["rarityName"] = call.Say(CardPages.Rarities[index]), ["percent"] = percent }).Reverse()]),
        });
    }

    /// <summary>One card a day is free. The card is paid and stored before anything is shown, so leaving the show loses nothing.</summary>
    static Reply Draw(Call call)
    {
        var (account, state) = (call.Account, call.Account.Presentation);
        int? number = call.Int("after", 0, int.MaxValue);
        if (number != state.Draws)
            return Reply.GoTo(number == state.Draws - 1 ? "/gacha/show" : "/gacha/top");

        int today = call.World.Deeds.Today;
        if (account.LastFreeDraw != today)
            account.LastFreeDraw = today;
        else if (!call.Purse.TrySpend(crystals: Price))
            return Reply.GoTo("/gacha/top");

        var card = Pick(call.World);
        state.Draws++;
        state.WasLastNew = account.Cards.TrueForAll(owned => owned.Card != card.Id);
        state.LastSerial = call.Purse.GrantCard(card).Serial;
        call.World.Deeds.Add(account, "draw");
        account.Tell("{0} has joined you", "card/top", card: card.Id);
        return Reply.GoTo("/gacha/show");
    }

    static Card Pick(GameWorld world)
    {
        var (rarity, luck) = (1, world.Dice.Below(100));
        while (luck >= Chances[rarity - 1])
            luck -= Chances[rarity++ - 1];
        var cards = world.Cards.All.Where(card => card.Rarity == rarity && card.Kind != CardKind.Stack).ToArray();
        return cards[world.Dice.Below(cards.Length)];
    }

    /// <summary>Plays the last draw.</summary>
    static Reply Reveal(Call call)
    {
        var state = call.Account.Presentation;
        return call.Account.Cards.Find(owned => owned.Serial == state.LastSerial) is { } drawn
            ? new Show(call, Show.Draw, $"gacha/top?drawn={drawn.Serial}").WithCard(call.World.Cards[drawn.Card], state.WasLastNew).Play()
            : Reply.GoTo("/gacha/top");
    }
}
