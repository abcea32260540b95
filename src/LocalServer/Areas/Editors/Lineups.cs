namespace Orvo.Server;

/// <summary>Who really stands in what a player has stored: a card may have become a pilot, or joined a support deck, since it was placed.</summary>
static class Lineups
{
    public static Dictionary<int, Placed> OfDeck(Account account, CardCatalog catalog, Deck deck) => Admission.ToDeck(account, catalog, deck).Sift(deck.Places);

    public static Dictionary<int, long> SupportOf(Account account, CardCatalog catalog, Deck deck) =>
        Admission.ToSupport(account, catalog, deck).Sift(deck.Support);

    public static Dictionary<int, Placed> OfFormation(Account account, CardCatalog catalog) => Admission.ToFormation(account, catalog).Sift(account.Formation);

    /// <summary>The formation; while that is empty, the attack deck stands in. If all of its cards are lost too, the leader goes alone.</summary>
    public static Dictionary<int, Placed> Exploring(Account account, CardCatalog catalog) =>
        OfFormation(account, catalog) is { Count: > 0 } formation ? formation
        : OfDeck(account, catalog, account.AttackDeck) is { Count: > 0 } deck ? deck
        : new() { [Arrangement.Place(row: 0, column: 2)] = new Placed(account.Leader.Serial) };
}
