/*
 * Paints a city at dusk from back to front, so that later shapes cover earlier ones. Paint lays
 * down sky, sun and stars, then five rows of towers with a veil of haze after each, then cars and
 * street. DrawRow sizes the towers of one row and passes them to DrawTower, which calls
 * DrawWindows. They take numbers from Random, so an added or moved draw can change what later ones
 * receive.
 */
namespace Orvo.Art;

/// <summary>Pellucar: the mint among rows of towers before a sunset, higher at the sides, with traffic streaming out of the haze.</summary>
sealed class CitySite() : Site("city")
{
    static readonly SKColor warm = Tones.Hex("FFC98A"), cool = Tones.Hex("7FE8FF");

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("3A2450"), 0.46f, Tones.Hex("07071A"));

    protected override void Paint()
    {
        Sky((Tones.Hex("141233"), 0), (Tones.Hex("3A2258"), 0.16f), (Tones.Hex("8C3B66"), 0.3f), (Tones.Hex("E0745A"), 0.4f), (Tones.Hex("7C3D66"), 0.52f),
            (Tones.Hex("241C44"), 0.8f), (Tones.Hex("0C0C22"), 1));
        new Haze(Tones.Hex("FFB58A"), new(0.002f, 0.011f), 14, 3, -1.35f).Draw(Canvas, new(360, 380), new(580, 210));
        Glow(new(400, 400), 300, Tones.Hex("FFB070"), 0.6f);
        Planet(new(400, 400), 96, Tones.Hex("FFF0C8"), Tones.Hex("FFC27A"), Tones.Hex("F08060"), new(0, -0.2f));
        Stars(70, 240, Tones.Hex("FFE6E0"));
        for (int row = 0; row < 5; row++)
        {
            // The mint goes in after row 0 and before row 1, so the farthest towers stand behind
            // it and the other four rows can cover it.
            if (row == 1)
                Landmark("mint", new(290, 450), 1.05f, Tones.Hex("8C3B66").Veil(0.2f));
            DrawRow(row);
            // Haze between the rows.
            using var haze = Brush.Gradient(new(0, 400), new(0, 900), (Tones.Hex("F08A6A").Veil(0), 0), (Tones.Hex("9A4E78").Veil(0.24f), 0.45f),
                (Tones.Hex("2A1F4C").Veil(0), 1));
            // The gradient is clear at both ends of this rectangle and strongest at 400 + 0.45 *
            // 500 = 625, so no edge shows. Row 0 ends up under five veils, row 4 under one.
            Canvas.DrawRect(0, 400, Width, 500, haze);
        }
        DrawCars();
        DrawStreet();
    }

    void DrawRow(int row)
    {
        float near = row / 4f;
        var colour = Tones.Hex("C46470").Mix(Tones.Hex("100E28"), 0.16f + near * 0.84f);
        // The body must set width before the step adds it to x. A gap below 0 lets neighbours
        // overlap by up to 4.
        for (float x = -30, width; x < Width + 30; x += width + Random.Between(-4, 14))
        {
            width = Random.Between(22, 48) * (1 + near * 1.2f);
            float aside = Aside(x + width / 2);
            // The random part gives 144 to 270. Where Aside is 0 the factor is 0.18, so towers
            // stay 26 to 49 high; where it is 1, the factor is 1.18 in row 0 and 3.08 in row 4.
            float height = (Random.Between(0.4f, 1) * 210 + 60) * (0.18f + MathF.Pow(aside, 1.3f - near * 0.2f) * (1 + near * 1.9f));
            float foot = 470 + row * 62 + near * 130;
            DrawTower(x, foot - height, width, foot, near, colour);
        }
    }

    void DrawTower(float x, float top, float width, float foot, float near, SKColor colour)
    {
        int roof = Random.Index(6);
        // Across is a share of the width, down a plain distance from the top. With Aside up to 1
        // no tower is higher than 270 * 3.08 = 832, so the corners at 900 lie below its foot.
        Vector2 At(float across, float down) => new(x + width * across, top + down);
        Outline tower = roof switch
        {
            0 => Outline.Polygon(At(0, 900), At(0, width * 0.5f), At(0.5f, 0), At(1, width * 0.5f), At(1, 900)),
            1 => Outline.Polygon(At(0, 900), At(0, 34), At(0.2f, 34), At(0.2f, 0), At(0.8f, 0), At(0.8f, 34), At(1, 34), At(1, 900)),
            2 => new([Knot.Sharp(At(0, 900)), Knot.Sharp(At(0, width * 0.6f)), new(At(0.5f, 0)), Knot.Sharp(At(1, width * 0.6f)), Knot.Sharp(At(1, 900))]),
            3 => Outline.Polygon(At(0, 900), At(0, 0), At(1, width * 0.7f), At(1, 900)),
            4 => Outline.Polygon(At(0, 900), At(0, 60), At(0.14f, 60), At(0.14f, 24), At(0.34f, 24), At(0.34f, 0), At(0.66f, 0), At(0.66f, 24), At(0.86f, 24),
                At(0.86f, 60), At(1, 60), At(1, 900)),
            _ => Outline.Polygon(At(0, 900), At(0, 0), At(1, 0), At(1, 900)),
        };
        Land(tower, colour.Mix(warm, 0.1f), colour.Mix(Tones.Hex("4C2C58"), 0.5f * (1 - near)), top, foot + 320);
        // The sun stands behind: only the edge towards it is lit.
        Ink.Side(tower, new(x < 400 ? -2.2f : 2.2f, 2), Tones.Hex("FFB07A").Veil(0.4f + 0.2f * near), 0.6f);
        // A mast starts at the middle of the top edge, which roofs 0, 1 and 4 have at exactly this
        // height. On the slanted roof 3 it would float width * 0.35 above the edge.
        if (roof is 0 or 1 or 4 && foot - top > 90)
            Ink.Line(Outline.Polyline(At(0.5f, 0), At(0.5f, -Random.Between(14, 46))), colour, 2.4f);
        if (near > 0)
            DrawWindows(tower, x, top, width, foot, near);
    }

    void DrawWindows(Outline tower, float x, float top, float width, float foot, float near)
    {
        using var inside = Ink.Inside(tower);
        float step = 7 + near * 4;
        for (float y = top + 16; y < foot + 260; y += step * 1.5f)
        {
            // The light fades to nothing 500 below the top. Halfway there, a window in row 4 gets
            // 0.5 * 0.85 = 0.425.
            float bright = (1 - Math.Clamp((y - top) / 500, 0, 1)) * (0.35f + 0.5f * near);
            for (float at = x + 5; at < x + width - 5; at += step)
            {
                if (!Random.Chance(0.2f + 0.05f * near))
                    continue;
                using var light = Brush.Fill((Random.Chance(0.15f) ? cool : warm.Mix(Tones.Hex("FFE3A0"), near)).Veil(bright));
                Canvas.DrawRect(at, y, step * 0.5f, step * 0.62f, light);
            }
        }
    }

    /// <summary>Draws lanes of flying cars between the towers.</summary>
    void DrawCars()
    {
        for (int lane = 0; lane < 5; lane++)
        {
            float y = 520 + lane * 34, slope = Random.Between(-0.14f, 0.14f);
            for (int i = 0; i < 15; i++)
            {
                float x = Random.Between(0, Width);
                Ink.Flat(Outline.Oval(x, y + (x - 360) * slope, 7, 1.5f), (i % 2 == 0 ? Tones.Hex("FFE9B0") : Tones.Hex("FF6A5E")).Veil(0.6f), 0.8f);
            }
        }
    }

    void DrawStreet()
    {
        using (var dusk = Brush.Gradient(new(0, 720), new(0, Height), (Tones.Hex("1C1738").Veil(0), 0), (Tones.Hex("171433").Veil(0.94f), 0.5f),
            (Tones.Hex("0A0A1E"), 1)))
            Canvas.DrawRect(0, 720, Width, Height, dusk);
        for (int i = 0; i < 60; i++)
        {
            // One number sets both depth and size: 0 gives radius 5 at y 900, 1 gives radius 27 at
            // y 1280, so nearer lights are larger and lower.
            float near = Random.Unit(), x = NearSides(0.5f), size = 5 + near * 22;
            SKColor colour = Tones.Hex((i % 4) switch { 0 => "6FE0FF", 1 => "FF7A8A", _ => "FFC07A" });
            Ink.Flat(Outline.Circle(x, 900 + near * 380, size), colour.Veil(0.12f), 1, SKBlendMode.Screen);
            Ink.Line(Outline.Circle(x, 900 + near * 380, size), colour.Veil(0.14f), 1.5f, 0.6f, SKBlendMode.Screen);
        }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < 6; i++)
            {
                // Side mirrors the trail about x 360. With i = 5 its last point lies 40 + 60 + 3.4
                // * 180 = 712 to the side, with i = 0 only 312, so the trails fan out.
                var trail = Outline.Parse("0,0 1,1.5 3.4,4.3", closed: false).Map(p => new(360 + side * (40 + i * 12 + p.X * (80 + i * 20)), 870 + p.Y * 100));
                Ink.Line(trail, Tones.Hex(side < 0 ? "FF6A6A" : "FFE0A0").Veil(0.16f), 5 + i, 4, SKBlendMode.Plus);
                Ink.Line(trail, Tones.Hex(side < 0 ? "FF8A7A" : "FFF0C8").Veil(0.24f), 1.4f);
            }
    }
}
