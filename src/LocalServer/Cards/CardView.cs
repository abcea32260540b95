namespace Orvo.Server;

/// <summary>An owned card with the values that its level and evolution give it.</summary>
sealed record CardView(OwnedCard Owned, Card Card)
{
    public int Attack => Grown(Card.Attack);

    public int Defence => Grown(Card.Defence);

    public int Life => Grown(Card.Life);

    /// <summary>What the home screen shows as the strength of the attack deck.</summary>
    public static int Score(Account account, CardCatalog cards) => Score(account, cards, Lineups.OfDeck(account, cards, account.AttackDeck));

    public static int Score(Account account, CardCatalog cards, Dictionary<int, Placed> places) => places.Values.Sum(placed =>
    {
        var view = new CardView(account.Card(placed.Serial), cards[account.Card(placed.Serial).Card]);
        return (view.Attack + view.Defence + view.Life) * placed.Units / 10;
    });

    int Grown(int value) => Card.Grown(value, Owned.Level, Owned.Evolution);
}
