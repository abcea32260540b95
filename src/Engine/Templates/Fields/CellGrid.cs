namespace Orvo.Engine;

using System.Globalization;

/// <summary>A grid of equal cells, which are counted from 1 at the top left.</summary>
sealed record CellGrid(int Columns, Vector2 Cell, float Gap)
{
    /// <param name="text">The columns, the size of a cell and the gap: "6 49x70 gap 2".</param>
    public static CellGrid Parse(string text)
    {
        if (text.Split([' ', 'x'], StringSplitOptions.RemoveEmptyEntries) is [var columns, var width, var height, .. var rest and ([] or ["gap", _])]
            && int.TryParse(columns, CultureInfo.InvariantCulture, out int count) && count > 0)
        {
            var cell = new Vector2(ValueReaders.Number(width), ValueReaders.Number(height));
            return new CellGrid(count, cell, rest is [_, var gap] ? ValueReaders.Number(gap) : 0);
        }

        throw new TemplateException($"'{text}' should look like '6 49x70 gap 2'");
    }

    /// <summary>Finds the upper left corner of a cell, seen from that of the grid.</summary>
    public Vector2 PlaceOf(int cell) => new Vector2((cell - 1) % Columns, -((cell - 1) / Columns)) * (Cell + new Vector2(Gap));

    public Vector2 SizeOf(Vector2 span) => span * (Cell + new Vector2(Gap)) - new Vector2(Gap);
}
