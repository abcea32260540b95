namespace Orvo.Server;

/// <summary>A row of <c>maps.tsv</c>: a board's walls and marks, and how it looks and sounds.</summary>
/// <param name="Rows">The cells: # wall, S start, G goal, 5 to 7 the rare kinds of road; all else is road, and its letter is the mode's to read.</param>
/// <param name="Walls">How walls look: 0 boxes, 1 rocks on a floor, 2 rocks alone.</param>
sealed record MapPlan(string Name, string[] Rows, string Theme, int Walls, string Weather, int Strength, string Music)
{
    public static readonly string[] Themes = ["deck", "ruin", "crystal"];

    public int Width => Rows[0].Length;

    public int Height => Rows.Length;

    /// <summary>All cells, row by row.</summary>
    public IEnumerable<MapCell> Cells => from y in Enumerable.Range(1, Height) from x in Enumerable.Range(1, Width) select new MapCell(x, y);

    public MapCell Start => Find('S').First();

    public MapCell Goal => Find('G').First();

    /// <summary>The mark of a cell. Off the board all are walls.</summary>
    public char this[MapCell cell] => cell.X >= 1 && cell.Y >= 1 && cell.X <= Width && cell.Y <= Height ? Rows[cell.Y - 1][cell.X - 1] : '#';

    public static MapPlan Read(GameWorld world, string key)
    {
        var row = world.Read("maps").Rows.First(row => row["key"] == key);
        return new MapPlan(row["name"], row["plan"].Split(' '), row["theme"], row.Int("walls"), row["weather"], row.Int("strength"), row["music"]);
    }

    public IEnumerable<MapCell> Find(char mark) => Cells.Where(cell => this[cell] == mark);

    public bool IsRoad(MapCell cell) => this[cell] is not ('#' or '7');

    /// <summary>The client's code for a cell. Walls and roads vary by their place, the same way at each visit.</summary>
    public int CodeOf(MapCell cell)
    {
        int variant = cell.X * cell.X * 5 + cell.Y * 7 + cell.X * cell.Y * 3 + cell.Y / 2;
        return this[cell] switch
        {
            'S' => 100,
            'G' => 101,
            '#' => 1 + variant % 3,
            '5' => 8,
            '6' => 9,
            '7' => 10,
            _ => 4 + variant % 4,
        };
    }

    /// <summary>The board with left and right exchanged.</summary>
    public MapPlan Mirrored() => this with { Rows = [.. Rows.Select(row => string.Concat(row.Reverse()))] };

    /// <summary>The board after a quarter turn clockwise.</summary>
    public MapPlan Turned() => this with { Rows = [.. Enumerable.Range(0, Width).Select(x => string.Concat(Rows.Reverse().Select(row => row[x])))] };
}
