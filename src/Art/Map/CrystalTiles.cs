namespace Orvo.Art;

/// <summary>The tiles of caves where crystal has grown over everything: violet cells with bright seams.</summary>
sealed class CrystalTiles : TileSet
{
    static readonly SKColor low = Tones.Hex("33244E"), high = Tones.Hex("5C3F84"), glow = Tones.Hex("C58CFF"), accent = Tones.Hex("5CFFD8");

    protected override SKColor Joint => Tones.Hex("120B22");
    protected override SKColor Stone => Tones.Hex("A070F0");
    protected override SKColor Gleam => glow;

    protected override void Floor(int variant)
    {
        Ink.Flat(Outline.Box(4, 4, 252, 252, 12), glow.Mix(Joint, 0.62f));
        foreach (var cell in Cells())
            Plate(cell, high.Mix(glow, Random.Between(0, 0.12f)), 5);
        if (variant % 7 is not (1 or 4 or 6))
            return;
        for (int i = 0; i < 4; i++)
            DrawSprout(new(Random.Between(50, 206), Random.Between(50, 206)), Random.Between(10, 20), variant % 7 == 6 ? glow : accent);
    }

    /// <summary>Draws broken crystal, which nobody takes for floor.</summary>
    protected override void Roof(int variant)
    {
        foreach (var cell in Cells())
            DrawPeak(cell);
    }

    /// <summary>Draws a peak that fills the cell. The sides that look to the upper left are lit.</summary>
    void DrawPeak(Outline cell)
    {
        var corners = cell.Points;
        var middle = new Vector2(corners.Average(corner => corner.X), corners.Average(corner => corner.Y));
        var top = middle + new Vector2(Random.Between(-10, 10), Random.Between(-26, -8));
        for (int i = 0; i < corners.Count; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Count];
            var outwards = Vector2.Normalize((from + to) / 2 - top);
            float light = 0.5f - (outwards.X + outwards.Y) * 0.35f;
            Ink.Flat(Outline.Polygon(from, to, top), low.Darker(0.55f).Mix(glow, light * light * light * 0.9f));
            Ink.Line(Outline.Polyline(from, top), glow.Veil(0.25f), 1.5f);
        }
    }

    protected override void Wall(int variant)
    {
        using (var fill = Brush.Gradient(Vector2.Zero, new(0, Size), (high, 0), (low, 0.5f), (Joint, 1))) Ink.Canvas.DrawRect(0, 0, Size, Size, fill);
        for (int i = 0; i < 9; i++)
        {
            float x = i * 30 - 6, height = Random.Between(90, 230), width = Random.Between(18, 34), middle = x + width / 2;
            Ink.Flat(Outline.Polygon(new(x, 256), new(x, 256 - height * 0.8f), new(middle, 256 - height), new(middle, 256)), high.Lighter(0.12f));
            Ink.Flat(Outline.Polygon(new(middle, 256), new(middle, 256 - height), new(x + width, 256 - height * 0.75f), new(x + width, 256)), low.Darker(0.2f));
            Ink.Line(Outline.Polyline(new(middle, 256 - height), new(middle, 256)), glow.Veil(0.6f), 2);
        }
        if (variant % 3 == 1)
            Light(Outline.Box(0, 8, 256, 14), accent, 8);
    }

    void DrawSprout(Vector2 at, float size, SKColor colour)
    {
        Ink.Flat(Outline.Circle(at.X, at.Y, size * 1.4f), colour.Veil(0.4f), size, SKBlendMode.Plus);
        Ink.Flat(Outline.Polygon(at + new Vector2(0, -size), at + new Vector2(size * 0.6f, 0), at + new Vector2(0, size)), colour.Darker(0.2f));
        Ink.Flat(Outline.Polygon(at + new Vector2(0, -size), at + new Vector2(-size * 0.6f, 0), at + new Vector2(0, size)), colour.Lighter(0.5f));
    }

    /// <summary>Makes a Voronoi diagram: nine cells, each of which keeps what is nearer to its own seed than to any other.</summary>
    Outline[] Cells()
    {
        var seeds = Enumerable.Range(0, 9).Select(i => new Vector2(43 + i % 3 * 85 + Random.Between(-18, 18), 43 + i / 3 * 85 + Random.Between(-18, 18)))
            .ToArray();
        return [.. seeds.Select(seed =>
        {
            Vector2[] cell = [new(8, 8), new(248, 8), new(248, 248), new(8, 248)];
            foreach (var other in seeds)
                if (other != seed)
                    cell = Cut(cell, (seed + other) / 2 - Vector2.Normalize(other - seed) * 2.6f, other - seed);
            return Outline.Polygon(cell);
        })];
    }

    /// <summary>Clips a convex shape: only the part behind a line stays.</summary>
    static Vector2[] Cut(Vector2[] shape, Vector2 on, Vector2 away)
    {
        var kept = new List<Vector2>();
        for (int i = 0; i < shape.Length; i++)
        {
            Vector2 from = shape[i], to = shape[(i + 1) % shape.Length];
            float start = Vector2.Dot(from - on, away), end = Vector2.Dot(to - on, away);
            if (start <= 0)
                kept.Add(from);
            if (start * end < 0)
                kept.Add(Vector2.Lerp(from, to, start / (start - end)));
        }
        return [.. kept];
    }
}
