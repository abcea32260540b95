namespace Orvo.Server;

using System.Globalization;

/// <summary>The draws that bring new cards: for crystals, credits or ally points, whatever an evening has earned.</summary>
static class DrawPages
{
    /// <summary>The draw that is free once a day.</summary>
    const string Daily = "daily";

    public static void Add(Routes routes)
    {
        routes.Page("gacha/top", Draws);
        routes.Submit("gacha/draw", Draw);
        routes.Page("gacha/show", Reveal);
    }

    /// <summary>
    /// Offers the draws, always in the same order, so that a second click on the same place never takes another currency. The one that was
    /// asked for, or made last, has the golden button.
    /// </summary>
    static Reply Draws(Call call)
    {
        var state = call.Account.Presentation;
        var drawn = CardPages.Owned(call, "drawn");
        string asked = drawn != null ? state.LastDraw : call["draw"];
        var draws = call.World.Read("draws").Rows.Select(draw => Offer(call, draw)).ToArray();
        var chosen = Array.Find(draws, draw => (string?)draw["key"] == asked) ?? draws[0];
        chosen["look"] = "primary";
        var card = drawn != null ? CardPages.Picture(call, drawn, "l") : null;
        if (card != null)
        {
            bool isSupport = call.World.Cards[drawn!.Card].IsSupport;
            card["isSupport"] = isSupport;
            card["isDouble"] = !isSupport && call.Account.Cards.Count(owned => owned.Card == drawn.Card) > 1;
        }
        return Page.Show(call, "draw.html", new JsonObject
        {
            ["all"] = new JsonArray(draws),
            ["chosen"] = chosen.DeepClone(),
            ["needsCrystals"] = chosen["crystals"] != null && (bool)chosen["isBarred"]!,
            ["drawn"] = card,
        });
    }

    static JsonObject Offer(Call call, Table.Row draw)
    {
        var price = PriceOf(call, draw);
        return new JsonObject
        {
            ["key"] = draw["key"],
            ["picture"] = draw["picture"],
            ["name"] = call.Say(draw["name"]),
            ["text"] = call.Say(draw["text"]),
            ["owned"] = price.AllyPoints > 0 ? string.Format(call.Say("You have {0} ally points."), Page.Amount(call, call.Account.AllyPoints)) : null,
            ["isFree"] = price == default,
            ["isBarred"] = !call.Purse.Has(price),
            ["chances"] = new JsonArray([.. ChancesOf(draw).Select((percent, index) =>
                new JsonObject { ["rarity"] = index + 1, ["rarityName"] = call.Say(CardPages.Rarities[index]), ["percent"] = percent }).Reverse()]),
        }.WithPrice(call, price);
    }

    /// <summary>The chances of a draw in percent, for rarity 1 to 5.</summary>
    static int[] ChancesOf(Table.Row draw) => [.. draw["chances"].Split(' ').Select(static percent => int.Parse(percent, CultureInfo.InvariantCulture))];

    static Reward PriceOf(Call call, Table.Row draw) => draw["key"] == Daily && call.Account.LastFreeDraw != call.World.Deeds.Today
        ? default
        : new Reward(draw.Int("credits"), draw.Int("crystals"), AllyPoints: draw.Int("allies"));

    /// <summary>Draws a card. It is paid and stored before anything is shown, so leaving the show loses nothing.</summary>
    static Reply Draw(Call call)
    {
        var account = call.Account;
        var state = call.Account.Presentation;
        string key = call.Has("draw") ? call["draw"] : Daily;
        var draw = call.World.Read("draws").Rows.FirstOrDefault(draw => draw["key"] == key);
        if (!draw.Exists)
            return Reply.GoTo("/gacha/top");
        var price = PriceOf(call, draw);
        if (!call.Purse.TrySpend(price))
            return Reply.GoTo("/gacha/top?draw=" + key);

        if (price == default)
            account.LastFreeDraw = call.World.Deeds.Today;
        var card = Pick(call.World, draw);
        state.LastDraw = key;
        state.WasLastNew = account.Cards.TrueForAll(owned => owned.Card != card.Id);
        state.LastSerial = call.Purse.GrantCard(card, level: LevelOfNew(account)).Serial;
        call.World.Deeds.Add(account, "draw");
        account.Tell("{0} has joined you", "card/top", card: card.Id);
        return Reply.GoTo("/gacha/show");
    }

    /// <summary>The level of a new card. It rises with the player's: beside cards that have grown, one of level 1 would change no deck.</summary>
    static int LevelOfNew(Account account) => Math.Max(1, account.Level * 2 / 3);

    static Card Pick(GameWorld world, Table.Row draw)
    {
        string side = draw["side"];
        int rarity = RarityOf(ChancesOf(draw), world.Dice.Below(100));
        var cards = world.Cards.All.Where(card => card.Rarity == rarity && card.Kind != CardKind.Stack && (side == "" || $"{card.Side}" == side)).ToArray();
        return cards[world.Dice.Below(cards.Length)];
    }

    /// <summary>The rarity that a draw brings.</summary>
    /// <param name="luck">From 0 for the plainest card to 99 for the rarest.</param>
    public static int RarityOf(int[] chances, int luck)
    {
        int rarity = 1;
        while (luck >= chances[rarity - 1])
        {
            luck -= chances[rarity - 1];
            rarity++;
        }
        return rarity;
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
