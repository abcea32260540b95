namespace Orvo.Server;

/// <summary>Puts cards on the field by themselves: large ones first, short reach in front, the middle before the edges.</summary>
static class Arrangement
{
    public const int Rows = 3;
    public const int Columns = 6;

    static readonly int[] FromTheMiddle = [2, 3, 1, 4, 0, 5];

    /// <summary>
    /// Gives cards their places: each place, from 1 to 18, with an index into <paramref name="cards"/>. Those that find no room are left
    /// out.
    /// </summary>
    public static Dictionary<int, int> Places(IReadOnlyList<Card> cards)
    {
        var taken = new HashSet<(int, int)>();
        var places = new Dictionary<int, int>();
        foreach (int index in Enumerable.Range(0, cards.Count).OrderByDescending(i => cards[i].Width * cards[i].Depth))
        {
            var card = cards[index];
            if (FreePlace(card, bestRow: card.Range - 1, taken) is not { } found)
                continue;
            taken.UnionWith(Cells(card, found.Row, found.Column));
            places[Place(found.Row, found.Column)] = index;
        }
        return places;
    }

    /// <summary>The best place at which a card is wholly on the field and covers nobody.</summary>
    public static (int Row, int Column)? FreePlace(Card card, int bestRow, HashSet<(int Row, int Column)> taken) => (
        from row in Enumerable.Range(0, Rows - card.Depth + 1)
        orderby Math.Abs(row - bestRow)
        from column in FromTheMiddle
        where column + card.Width <= Columns && !taken.Overlaps(Cells(card, row, column))
        select ((int, int)?)(row, column)).FirstOrDefault();

    public static int Place(int row, int column) => row * Columns + column + 1;

    public static (int Row, int Column) Cell(int place) => Math.DivRem(place - 1, Columns);

    /// <summary>Every cell that a card covers from its upper left one.</summary>
    public static IEnumerable<(int Row, int Column)> Cells(Card card, int row, int column) =>
        from r in Enumerable.Range(row, card.Depth)
        from c in Enumerable.Range(column, card.Width)
        select (r, c);
}
