namespace Orvo.Server;

/// <summary>Which of a player's cards may stand in one deck, in its support deck, or in the formation.</summary>
sealed class Admission
{
    readonly CardCatalog _catalog;
    readonly HashSet<long> _elsewhere;
    readonly bool _isSupport, _restricts;

    /// <param name="elsewhere">The cards of the deck or support deck that fights beside this one.</param>
    /// <param name="restricts">Whether it is the first deck, or its support: some cards may not enter that.</param>
    Admission(Account account, CardCatalog catalog, IEnumerable<long> elsewhere, bool restricts, bool isSupport = false)
    {
        Account = account;
        _catalog = catalog;
        _elsewhere = [.. elsewhere];
        _restricts = restricts;
        _isSupport = isSupport;
    }

    public Account Account { get; }

    public IEnumerable<CardView> Cards => Account.Cards.Select(View);

    public IEnumerable<CardView> Admitted => Cards.Where(view => Objection(view) == null);

    public static Admission ToDeck(Account account, CardCatalog catalog, Deck deck) =>
        new(account, catalog, deck.Support.Values, restricts: deck == account.Decks[0]);

    /// <summary>The cards for a support deck. Older accounts may have a card in the deck, too; it stays in the support deck.</summary>
    public static Admission ToSupport(Account account, CardCatalog catalog, Deck deck) => new(
        account, catalog, deck.Places.Values.Select(placed => placed.Serial).Except(deck.Support.Values), restricts: deck == account.Decks[0], isSupport: true);

    public static Admission ToFormation(Account account, CardCatalog catalog) => new(account, catalog, account.AttackDeck.Support.Values, restricts: false);

    /// <summary>A card of the player; null if there is no such card.</summary>
    public CardView? Find(long serial) => Account.Cards.Find(owned => owned.Serial == serial) is { } found ? View(found) : null;

    /// <summary>Why a card may not stand here; null if it may.</summary>
    public Refusal? Objection(CardView view) => view switch
    {
        { Owned.Flies: not 0 } => Refusal.Pilot,
        _ when _elsewhere.Contains(view.Owned.Serial) => Refusal.InDeckAndSupport,
        { Owned.IsDestroyed: true } => Refusal.Destroyed,
        { Owned.IsRestricted: true } when _restricts => Refusal.Restricted,
        { Card.IsSupport: true } when !_isSupport => Refusal.OnlyForSupport,
        { Card.Kind: not CardKind.Character } when _isSupport => Refusal.NoCharacter,
        _ => null,
    };

    /// <summary>Leaves out the cards that may not stand here.</summary>
    public Dictionary<int, Placed> Sift(Dictionary<int, Placed> places) => places.Where(place => Admits(place.Value.Serial)).ToDictionary();

    public Dictionary<int, long> Sift(Dictionary<int, long> slots) => slots.Where(slot => Admits(slot.Value)).ToDictionary();

    bool Admits(long serial) => Find(serial) is { } view && Objection(view) == null;

    CardView View(OwnedCard owned) => new(owned, _catalog[owned.Card]);
}
