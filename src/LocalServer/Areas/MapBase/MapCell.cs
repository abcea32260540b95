namespace Orvo.Server;

using System.Globalization;

/// <summary>A cell of a board. Columns and rows count from 1 at the top left.</summary>
readonly record struct MapCell(int X, int Y)
{
    /// <summary>Reads "3_12"; anything else, such as "undefined", is no cell.</summary>
    public static MapCell? Parse(string text) => text.Split('_') is [var x, var y] && Number(x) is { } column && Number(y) is { } row ? new(column, row) : null;

    /// <summary>The steps across plus those down.</summary>
    public int DistanceTo(MapCell other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y);

    public MapCell[] Neighbours() => [new(X, Y - 1), new(X - 1, Y), new(X + 1, Y), new(X, Y + 1)];

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X}_{Y}");

    static int? Number(string text) => short.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out short number) ? number : null;
}
