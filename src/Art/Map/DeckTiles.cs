namespace Orvo.Art;

/// <summary>The tiles of the decks of ships and stations: bolted steel with strips of light.</summary>
sealed class DeckTiles : TileSet
{
    static readonly SKColor low = Tones.Hex("314878"), high = Tones.Hex("3A5488"), glow = Tones.Hex("5ED4FF"), accent = Tones.Hex("FFC857");

    protected override SKColor Joint => Tones.Hex("0C152C");
    protected override SKColor Stone => Tones.Hex("56709F");
    protected override SKColor Gleam => glow;

    protected override void Floor(int variant)
    {
        var steel = low.Darker(0.06f + Random.Between(0, 0.08f));
        Plate(Outline.Box(5, 5, 251, 251, 10), steel, 6);
        switch (variant % 7)
        {
            case 0: Plate(Outline.Box(22, 22, 234, 234, 5), low.Lighter(0.03f), 3); Slot(); break;
            case 1:
                Plate(Outline.Box(22, 22, 124, 234, 5), low.Lighter(0.02f), 3);
                Plate(Outline.Box(132, 22, 234, 124, 5), low.Lighter(0.02f), 3);
                Plate(Outline.Box(132, 132, 234, 234, 5), low.Lighter(0.04f), 3);
                break;
            case 2:
                Plate(Outline.Box(22, 22, 234, 234, 5), low.Lighter(0.02f), 3);
                Plate(Outline.Circle(128, 128, 62), low.Lighter(0.06f), 3);
                Ink.Line(Outline.Circle(128, 128, 40), Joint.Veil(0.6f), 5);
                break;
            case 3:
                Plate(Outline.Polygon(new(60, 22), new(196, 22), new(234, 60), new(234, 196), new(196, 234), new(60, 234), new(22, 196), new(22, 60)),
                    low.Lighter(0.03f), 3);
                for (int i = 0; i < 5; i++)
                    Ink.Flat(Outline.Box(80, 84 + i * 20, 176, 93 + i * 20, 4), Joint.Veil(0.3f));
                break;
            case 4:
                for (int i = 0; i < 4; i++)
                    Plate(Outline.Box(22 + i % 2 * 108, 22 + i / 2 * 108, 126 + i % 2 * 108, 126 + i / 2 * 108, 5),
                        low.Lighter(0.05f + 0.05f * ((i + i / 2) % 2)), 3);
                break;
            case 5:
                Plate(Outline.Box(22, 22, 234, 234, 5), low.Darker(0.2f), -3);
                for (int i = 0; i < 10; i++)
                    Ink.Line(Outline.Polyline(new(34 + i * 21, 30), new(34 + i * 21, 226)), low.Lighter(0.14f), 6);
                for (int i = 0; i < 10; i++)
                    Ink.Line(Outline.Polyline(new(30, 34 + i * 21), new(226, 34 + i * 21)), low.Lighter(0.05f), 4);
                break;
            default:
                Plate(Outline.Box(22, 22, 234, 234, 5), low.Lighter(0.03f), 3);
                using (Ink.Inside(Outline.Box(22, 96, 234, 160)))
                    for (int i = -1; i < 9; i++)
                        Ink.Flat(Outline.Polygon(new(i * 32, 160), new(i * 32 + 16, 160), new(i * 32 + 44, 96), new(i * 32 + 28, 96)), accent.Veil(0.5f));
                break;
        }
        Bolts();
    }

    void Slot()
    {
        Ink.Flat(Outline.Box(22, 121, 234, 135), Joint.Veil(0.6f));
        Light(Outline.Box(40, 126, 216, 130), glow);
    }

    /// <summary>Draws a machine with an open top, which nobody takes for floor.</summary>
    protected override void Roof(int variant)
    {
        Plate(Outline.Box(5, 5, 251, 251, 10), high.Lighter(0.16f), 6);
        Plate(Outline.Box(34, 34, 222, 222, 10), Joint, -5);
        if (variant % 3 != 2)
            using (Ink.Inside(Outline.Box(34, 34, 222, 60, 4)))
                for (int i = -1; i < 10; i++)
                    Ink.Flat(Outline.Polygon(new(i * 28, 60), new(i * 28 + 14, 60), new(i * 28 + 40, 34), new(i * 28 + 26, 34)), accent.Veil(0.8f));
        if (variant % 3 == 1)
        {
            Plate(Outline.Circle(128, 142, 58), high.Darker(0.24f), -4);
            for (int i = 0; i < 6; i++)
                Ink.Flat(Outline.Leaf(new(128, 142), i * 60, 52, 22, 6), Joint.Veil(0.8f));
            Plate(Outline.Circle(128, 142, 13), high.Lighter(0.2f), 3);
        }
        else
            for (int i = 0; i < 4; i++)
                Plate(Outline.Box(50, 78 + i * 34, 206, 96 + i * 34, 8), high, 3);
        Bolts();
    }

    protected override void Wall(int variant)
    {
        Plate(Outline.Box(0, 0, 256, 256), low, 4);
        for (int i = 0; i < 4; i++)
        {
            Plate(Outline.Box(10 + i * 61, 72, 62 + i * 61, 244, 4), low.Darker(0.12f), 4);
            for (int slot = 0; slot < 3; slot++)
                Ink.Flat(Outline.Box(24 + i * 61, 184 + slot * 16, 48 + i * 61, 191 + slot * 16), Joint);
        }
        Light(Outline.Box(0, 30, 256, 56), variant % 3 == 1 ? accent : glow, 12);
    }

    void Bolts()
    {
        foreach (float x in (ReadOnlySpan<float>)[17, 239])
            foreach (float y in (ReadOnlySpan<float>)[17, 239])
            {
                Ink.Flat(Outline.Circle(x + 1, y + 1.5f, 5), Joint.Veil(0.8f), 0.8f);
                Ink.Flat(Outline.Circle(x, y, 4.4f), high.Lighter(0.1f));
                Ink.Flat(Outline.Circle(x - 1.2f, y - 1.4f, 1.8f), high.Lighter(0.6f));
            }
    }
}
