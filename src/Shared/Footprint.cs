namespace Orvo.Shared;

/// <summary>The room that a card takes on the grid: columns, then rows.</summary>
enum CardSize
{
    _1_1,
    _1_2,
    _2_1,
    _2_2,
    _2_3,
    _3_2,

    /// <summary>A slot of the support deck, whatever the card's own size.</summary>
    _Support,
}

/// <summary>
/// The cells that a card covers. Cells count from 1, row by row, and a card is anchored at its upper left one.
///
/// </summary>
readonly record struct Footprint(CardSize Size)
{
    public const int DeckColumns = 6, DeckRows = 3, DeckCardNum = DeckColumns * DeckRows, SupportDeckCardNum = 7;

    public int Width => Size switch { CardSize._3_2 => 3, CardSize._2_1 or CardSize._2_2 or CardSize._2_3 => 2, _ => 1 };

    public int Height => Size switch { CardSize._2_3 => 3, CardSize._1_2 or CardSize._2_2 or CardSize._3_2 => 2, _ => 1 };

    /// <summary>The number of columns of the grid that the card lies on.</summary>
    public int Columns => Size == CardSize._Support ? SupportDeckCardNum : DeckColumns;

    public int Rows => Size == CardSize._Support ? 1 : DeckRows;

    /// <summary>Finds the footprint for a size. One that no card has counts as a single cell.</summary>
    public static Footprint Of(int width, int height) => new((width, height) switch
    {
        (1, 2) => CardSize._1_2,
        (2, 1) => CardSize._2_1,
        (2, 2) => CardSize._2_2,
        (2, 3) => CardSize._2_3,
        (3, 2) => CardSize._3_2,
        _ => CardSize._1_1,
    });

    /// <summary>Finds the row and the column of a cell, which both count from 0.</summary>
    public (int Row, int Column) Locate(int cell) => Math.DivRem(cell - 1, Columns);

    /// <summary>Finds the anchor nearest to a row and column at which the whole card is on the grid.</summary>
    public int AnchorNear(int row, int column) => Math.Clamp(row, 0, Rows - Height) * Columns + Math.Clamp(column, 0, Columns - Width) + 1;

    public int AnchorNear(int cell) => AnchorNear(Locate(cell).Row, Locate(cell).Column);

    public bool FitsAt(int anchor) => AnchorNear(anchor) == anchor;

    public bool Covers(int anchor, int cell)
    {
        var corner = Locate(anchor);
        var other = Locate(cell);
        return other.Row >= corner.Row && other.Row < corner.Row + Height && other.Column >= corner.Column && other.Column < corner.Column + Width;
    }

    public IEnumerable<int> CellsAt(int anchor)
    {
        for (int row = 0; row < Height; row++)
        {
            for (int column = 0; column < Width; column++)
                yield return anchor + row * Columns + column;
        }
    }
}
