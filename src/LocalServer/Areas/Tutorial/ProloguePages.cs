namespace Orvo.Server;

/// <summary>The ways into the prologue, and the page that ends it.</summary>
static class ProloguePages
{
    /// <summary>The number of cards in the prologue's two draws. A new player's collection begins with them.</summary>
    const int DrawnCards = 11;

    /// <summary>The battles that the player has won in the prologue.</summary>
    const int Victories = 2;

    public static void Add(Routes routes) => routes.Page("tutorial/finish_gacha_list", Finish);

    /// <summary>The message that takes up the story where the player has left it; null when it is finished.</summary>
    public static string? Resume(Account account) => account.Tutorial.Page is { } page ? Open(page) : null;

    public static string Open(int page) => PageMessage.To("local.open", ("path", $"prologue.html?p={page}&name="));

    static Reply Finish(Call call)
    {
        var account = call.Account;
        var chest = account.Tutorial.Page == null ? default : OpenChest(call);
        account.Tutorial.Page = null;
        var cards = account.Cards.Take(DrawnCards).Select(owned => CardPages.Picture(call, owned, "ms"));
        return Page.Show(call, "Tutorial/finish.html", new JsonObject
        {
            ["player"] = account.Name,
            ["cards"] = new JsonArray([.. cards]),
            ["lent"] = string.Format(call.Say("The Dawn Wardens, your guild, give you {0} more."), account.Cards.Count - DrawnCards),
            ["chest"] = chest == default ? null : new JsonObject().WithPrice(call, chest, "+"),
        });
    }

    /// <summary>Opens the chest that the story has shown. It holds the first gifts, which others find in their inbox.</summary>
    static Reward OpenChest(Call call)
    {
        var account = call.Account;
        var chest = account.Gifts.Aggregate(default(Reward), static (sum, gift) => sum + gift.Reward);
        account.Gifts.Clear();
        account.Happenings.RemoveAll(static news => news.Page == "gift/list");
        call.Purse.Grant(chest);
        call.World.Deeds.Add(account, "draw", DrawnCards);
        for (int i = 0; i < Victories; i++)
            call.World.Deeds.AddBattle(account, isWon: true);
        return chest;
    }
}
