namespace Orvo.Server;

/// <summary>An owned card with the values that its level and evolution give it.</summary>
sealed record CardView(OwnedCard Owned, Card Card)
{
    public int Attack => Grown(Card.Attack);

    public int Defence => Grown(Card.Defence);

    public int Life => Grown(Card.Life);

    /// <summary>The strength of one unit, as <see cref="Server.Strength"/> explains it.</summary>
    public double Strength => Server.Strength.Of(Card, Attack, Defence, Life, Card.Actions);

    /// <summary>The strength of the attack deck, as the home screen shows it.</summary>
    public static int Score(Account account, CardCatalog cards) => Score(account, cards, Lineups.OfDeck(account, cards, account.AttackDeck));

    public static int Score(Account account, CardCatalog cards, Dictionary<int, Placed> places) => (int)Math.Round(
        places.Values.Sum(placed => new CardView(account.Card(placed.Serial), cards[account.Card(placed.Serial).Card]).Strength * placed.Units));

    int Grown(int value) => Card.Grown(value, Owned.Level, Owned.Evolution);
}
