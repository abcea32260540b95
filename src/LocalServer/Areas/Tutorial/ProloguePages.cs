namespace Orvo.Server;

/// <summary>The ways into the prologue, and the page that ends it.</summary>
static class ProloguePages
{
    /// <summary>A new player's collection begins with the cards of the prologue's two draws.</summary>
    const int DrawnCards = 11;

    public static void Add(Routes routes) => routes.Page("tutorial/finish_gacha_list", Finish);

    /// <summary>The message that takes up the story where the player has left it; null when it is finished.</summary>
    public static string? Resume(Account account) => account.Tutorial.Page is { } page ? Open(page) : null;

    public static string Open(int page) => PageMessage.To("local.open", ("path", $"prologue.html?p={page}&name="));

    static Reply Finish(Call call)
    {
        call.Account.Tutorial.Page = null;
        var cards = call.Account.Cards.Take(DrawnCards).Select(owned => CardPages.Picture(call, owned, "ms"));
        return Page.Show(call, "Tutorial/finish.html", new JsonObject { ["player"] = call.Account.Name, ["cards"] = new JsonArray([.. cards]) });
    }
}
