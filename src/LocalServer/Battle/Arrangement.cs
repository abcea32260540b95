namespace Orvo.Server;

/// <summary>Puts cards on the field by themselves: large ones first, short reach in front, the middle before the edges.</summary>
static class Arrangement
{
    public const int Rows = 3;
    public const int Columns = 6;

    static readonly int[] ColumnsFromTheMiddle = [2, 3, 1, 4, 0, 5];

    /// <summary>For each row the nearest ones, beginning with itself.</summary>
    static readonly int[][] RowsFrom = [[0, 1, 2], [1, 0, 2], [2, 1, 0]];

    /// <summary>
    /// Gives cards their places: each place, from 1 to 18, with an index into <paramref name="cards"/>. Those that find no room are left
    /// out.
    /// </summary>
    public static Dictionary<int, int> Places(IReadOnlyList<Card> cards)
    {
        int taken = 0;
        var places = new Dictionary<int, int>();
        foreach (int index in Enumerable.Range(0, cards.Count).OrderByDescending(i => cards[i].Cells))
        {
            var card = cards[index];
            if (FreePlace(card, bestRow: card.Range - 1, taken) is not { } found)
                continue;
            taken |= Cells(card, found.Row, found.Column);
            places[Place(found.Row, found.Column)] = index;
        }
        return places;
    }

    /// <summary>The best place at which a card is wholly on the field and covers nobody.</summary>
    /// <param name="taken">The cells that others cover, see <see cref="Cells"/>.</param>
    public static (int Row, int Column)? FreePlace(Card card, int bestRow, int taken)
    {
        foreach (int row in RowsFrom[bestRow])
        {
            foreach (int column in ColumnsFromTheMiddle)
            {
                if (row + card.Depth <= Rows && column + card.Width <= Columns && (taken & Cells(card, row, column)) == 0)
                    return (row, column);
            }
        }
        return null;
    }

    public static int Place(int row, int column) => row * Columns + column + 1;

    public static (int Row, int Column) Cell(int place) => Math.DivRem(place - 1, Columns);

    /// <summary>The cells that a card covers from its upper left one, a bit for each place.</summary>
    public static int Cells(Card card, int row, int column)
    {
        int ofRow = ((1 << card.Width) - 1) << column;
        int cells = 0;
        for (int r = row; r < row + card.Depth; r++)
            cells |= ofRow << (r * Columns);
        return cells;
    }
}
