namespace Orvo.Server;

using System.Text.Json.Nodes;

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
    }

    static Reply Draws(Call call)
    {
        var account = call.Account;
        var isFree = account.LastFreeDraw != Deeds.DayOf(call.World.Clock.GetLocalNow());
        return Page.Show(call, "draw.html", new JsonObject
        {
            ["price"] = Price,
            ["free"] = isFree,
            ["poor"] = !isFree && account.Crystals < Price,
            ["drawn"] = CardPages.Owned(call, "drawn") is { } drawn ? CardPages.Picture(call, drawn, "l") : null,
            ["chances"] = new JsonArray([.. Chances.Select((percent, index) =>
                new JsonObject { ["rarity"] = index + 1, ["rarityName"] = call.Say(CardPages.Rarities[index]), ["percent"] = percent }).Reverse()]),
        });
    }

    /// <summary>One card a day is free.</summary>
    static Reply Draw(Call call)
    {
        var (account, today) = (call.Account, Deeds.DayOf(call.World.Clock.GetLocalNow()));
        if (account.LastFreeDraw != today)
            account.LastFreeDraw = today;
        else if (!call.Purse.TrySpend(crystals: Price))
            return Reply.GoTo("/gacha/top");
        var dice = call.World.Dice;
        var (rarity, luck) = (1, dice.Below(100));
        while (luck >= Chances[rarity - 1])
            luck -= Chances[rarity++ - 1];
        var cards = call.World.Cards.All.Where(card => card.Rarity == rarity && card.Kind != CardKind.Stack).ToArray();
        var drawn = call.Purse.GrantCard(cards[dice.Below(cards.Length)]);
        account.Tell("{0} has joined you", "card/top", card: drawn.Card);
        return Reply.GoTo($"/gacha/top?drawn={drawn.Serial}");
    }
}
