namespace Orvo.Art;

/// <summary>The tiles of old places of the gate builders: warm stone, cracked, with inlays of teal and gold.</summary>
sealed class RuinTiles : TileSet
{
    static readonly SKColor low = Tones.Hex("8A6A4C"), high = Tones.Hex("C79E6C"), glow = Tones.Hex("FFD98A"), accent = Tones.Hex("2FA8A0");

    protected override SKColor Joint => Tones.Hex("3A2620");
    protected override SKColor Stone => Tones.Hex("A85A34");
    protected override SKColor Gleam => glow;

    protected override void Floor(int variant)
    {
        Outline[] slabs = (variant % 4) switch
        {
            0 => [Outline.Polygon(new(6, 6), new(250, 6), new(250, 120), new(6, 134)),
                Outline.Polygon(new(6, 142), new(120, 136), new(128, 250), new(6, 250)),
                Outline.Polygon(new(128, 136), new(250, 128), new(250, 250), new(136, 250))],
            1 => [Outline.Polygon(new(6, 6), new(150, 6), new(138, 120), new(6, 112)),
                Outline.Polygon(new(158, 6), new(250, 6), new(250, 150), new(146, 128)),
                Outline.Polygon(new(6, 120), new(138, 128), new(126, 250), new(6, 250)),
                Outline.Polygon(new(146, 136), new(250, 158), new(250, 250), new(134, 250))],
            2 => [Outline.Box(6, 6, 250, 250, 6)],
            _ => [Outline.Polygon(new(6, 6), new(90, 6), new(84, 250), new(6, 250)), Outline.Polygon(new(98, 6), new(250, 6), new(250, 84), new(96, 92)),
                Outline.Polygon(new(95, 100), new(250, 92), new(250, 250), new(92, 250))],
        };
        foreach (var slab in slabs)
            Plate(slab, low.Mix(high, Random.Between(0.1f, 0.5f)).Darker(0.12f), 5);
        if (variant % 7 is 2 or 5)
            DrawInlay();
        if (variant % 7 == 6)
            DrawMoss();
        for (int i = 0; i < 3; i++)
            DrawCrack();
        for (int i = 0; i < 24; i++)
            Ink.Flat(Outline.Circle(Random.Between(8, 248), Random.Between(8, 248), Random.Between(1, 4)), high.Lighter(0.3f).Veil(0.35f));
    }

    /// <summary>Draws the builders' mark: rings round a slanted cut.</summary>
    void DrawInlay()
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Ink.Flat(GateRing.Half(new(128, 128), 70, 84, side), Joint.Veil(0.4f));
            Ink.Flat(GateRing.Half(new(127, 126), 72, 82, side), accent.Darker(0.3f));
        }
        Plate(Outline.Polygon(new(128, 96), new(154, 128), new(128, 160), new(102, 128)), glow.Darker(0.3f), 3);
    }

    void DrawMoss()
    {
        for (int i = 0; i < 60; i++)
        {
            var at = new Vector2(6, 250) + Geometry.Polar(Random.Between(-90, 0), 110 * MathF.Sqrt(Random.Unit()));
            Ink.Flat(Outline.Circle(at.X, at.Y, Random.Between(3, 10)), Tones.Hex("5E8A4A").Darker(Random.Between(0, 0.4f)).Veil(0.7f));
        }
    }

    void DrawCrack()
    {
        var at = new Vector2(Random.Between(10, 240), Random.Between(10, 240));
        var points = new List<Vector2> { at };
        for (int i = 0; i < 4; i++)
        {
            at += new Vector2(Random.Between(-26, 26), Random.Between(4, 26));
            points.Add(at);
        }

        var crack = Outline.Polyline([.. points]);
        Ink.Line(crack.Move(1.4f, 1.6f), high.Lighter(0.3f).Veil(0.4f), 2);
        Ink.Line(crack, Joint.Veil(0.6f), 2.4f);
    }

    /// <summary>Draws a shaft with its inlay, which nobody takes for floor.</summary>
    protected override void Roof(int variant)
    {
        Plate(Outline.Box(6, 6, 250, 250, 16), high, 7);
        Plate(Outline.Box(34, 34, 222, 222, 12), Joint, -6);
        var stone = Outline.Polygon(new(128, 70), new(186, 128), new(128, 186), new(70, 128));
        if (variant % 3 == 1)
            stone = Outline.Circle(128, 128, 52);
        if (variant % 3 == 2)
        {
            for (int i = 0; i < 4; i++)
                Plate(Outline.Box(66 + i % 2 * 66, 66 + i / 2 * 66, 124 + i % 2 * 66, 124 + i / 2 * 66, 6), high.Darker(0.04f), 4);
            return;
        }
        Ink.Shape(stone, accent.Darker(0.2f), shade: 0.6f);
        Plate(Outline.Polygon(new(128, 96), new(160, 128), new(128, 160), new(96, 128)), glow, 3);
    }

    protected override void Wall(int variant)
    {
        for (int row = 0; row < 4; row++)
            for (int i = -1; i < 4; i++)
            {
                float x = i * 85.33f + row % 2 * 42.67f;
                Plate(Outline.Box(x + 3, row * 64 + 3, x + 82, row * 64 + 61, 7), low.Mix(high, ((i + 4) % 3 * 0.3f + row * 0.17f) % 0.7f), 4);
            }
        if (variant % 3 == 2)
            return;
        Ink.Flat(Outline.Box(0, 66, 256, 84), accent.Darker(0.15f).Veil(0.85f));
        for (int i = 0; i < 8; i++)
            Ink.Flat(Outline.Polygon(new(i * 32 + 16, 68), new(i * 32 + 24, 75), new(i * 32 + 16, 82), new(i * 32 + 8, 75)), glow);
    }
}
