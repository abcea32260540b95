namespace Orvo.Server;

/// <summary>How the editors name the six decks: 100 to 600, or "temp1" to "temp6".</summary>
static class DeckNumbers
{
    const int Step = 100;

    public static int Of(Account account, Deck? deck) => deck == null ? 0 : (account.Decks.IndexOf(deck) + 1) * Step;

    public static Deck? Find(Account account, string number) => account.Decks.Find(deck => $"{Of(account, deck)}" == number);

    public static Deck? FindTemplate(Account account, string name) => account.Decks.Find(deck => $"temp{Of(account, deck) / Step}" == name);

    public static string NameOf(Call call, Deck deck) => string.Format(call.Say("Deck {0}"), Of(call.Account, deck) / Step);

    /// <summary>The page variables with the names of all six decks.</summary>
    public static IEnumerable<(string Key, string Value)> Names(Call call) =>
        call.Account.Decks.Select((deck, index) => ($"template_name{index + 1}", NameOf(call, deck)));
}
