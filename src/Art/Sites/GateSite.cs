/*
 * Paints a ring-shaped gate at night with a bright landscape inside it. Paint works from the sky
 * forwards: haze and stars, far mountains, the gate, nearer mountains, the terrace with its
 * pillars and, if soldiers is set, the guard. DrawGate lets DrawOtherWorld fill the inner circle
 * and then lays the ring around it. Nearly everything is mirrored about x 360, and a last gradient
 * darkens the foreground.
 */
namespace Orvo.Art;

/// <summary>The Outer Gate at night, where every commander begins: a ring on its terrace, alone or with the guard drawn up before it.</summary>
sealed class GateSite(bool soldiers) : Site("gate")
{
    /// <summary>
    /// The centre of the ring and of the scene within. Terrace, pillars and guard have 360 written
    /// out, so moving the gate sideways means changing them too.
    /// </summary>
    static readonly Vector2 gate = new(360, 430);

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("142450"), 0.2f, Tones.Hex("04060F"));

    protected override void Paint()
    {
        Sky((Tones.Hex("060A1C"), 0), (Tones.Hex("10204C"), 0.28f), (Tones.Hex("2E4A8C"), 0.46f), (Tones.Hex("6A6AA8"), 0.54f), (Tones.Hex("1A2448"), 0.66f),
            (Tones.Hex("070B1C"), 1));
        new Haze(Tones.Hex("4A6AE0"), new(0.003f, 0.0045f), 7, 2.8f, -1.15f, 6).Draw(Canvas, new(190, 260), new(600, 400), -24);
        new Haze(Tones.Hex("B0609A"), new(0.004f, 0.006f), 21, 3.2f, -1.5f, 6).Draw(Canvas, new(560, 420), new(520, 260), -24);
        Stars(320, 620, Tones.Hex("EAF0FF"));
        Land(Mountains(650, 150, 0.0065f, 12), Tones.Hex("2A3A74"), Tones.Hex("4A5A9A"), 500, 690);
        // The gate stands between two ranges. Its outer edge reaches down to 430 + 230 * 1.26 =
        // 720, where the nearer range and the terrace can cover it.
        DrawGate(230);
        Land(Mountains(700, 110, 0.009f, 31), Tones.Hex("141E44"), Tones.Hex("26346A"), 580, 740);
        DrawTerrace();
        if (soldiers)
            DrawGuard();
        Specks(60, 300, Tones.Hex("FFD9A0"), Tones.Hex("FFF4DC").Veil(0.85f), 2.6f);
        using var foot = Brush.Gradient(new(0, 900), new(0, Height), (Tones.Hex("060A1C").Veil(0), 0), (Tones.Hex("060A1C").Veil(0.85f), 1));
        Canvas.DrawRect(0, 900, Width, Height - 900, foot);
    }

    /// <summary>Draws two half rings that a slanted cut divides, as in the game's own name. Through them one looks into another world's morning.</summary>
    void DrawGate(float radius)
    {
        Glow(gate, radius * 2, Tones.Hex("FFC890"), 0.6f);
        // The clip ends with this statement. It must be gone before the ring is drawn, since the
        // ring lies wholly outside the inner circle.
        using (Ink.Inside(Outline.Circle(gate.X, gate.Y, radius))) DrawOtherWorld(radius);
        foreach (float half in (ReadOnlySpan<float>)[-1, 1])
        {
            var ring = GateRing.Half(gate, radius, radius * 1.26f, half);
            Ink.Shape(ring, Tones.Hex("A8B6E4"), contact: 0, shade: 1.3f);
            for (int i = 1; i < 6; i++)
            {
                // Each half spans 180 degrees, so steps of 30 give five grooves between its ends;
                // i = 0 and i = 6 would fall on the cuts. The second half adds 180.
                float angle = GateRing.Slant + (half > 0 ? 0 : 180) + i * 30f;
                Ink.Groove(Outline.Polyline(gate + Geometry.Polar(angle, radius * 1.06f), gate + Geometry.Polar(angle, radius * 1.21f)), Tones.Hex("7484BC"),
                    2.4f);
            }
        }
        // This bright line runs along the clip's edge and hides the seam between ring and scene.
        Ink.Line(Outline.Circle(gate.X, gate.Y, radius), Tones.Hex("FFF0CC").Veil(0.9f), 4, 1.4f);
    }

    void DrawOtherWorld(float radius)
    {
        float top = gate.Y - radius, bottom = gate.Y + radius;
        // The rectangle drawn with this brush takes left, top, right and bottom, unlike the call
        // with four plain numbers, which takes width and height. For radius 230 it runs from y 200
        // to 660.
        using (var sky = Brush.Gradient(new(0, top), new(0, bottom), (Tones.Hex("4A8AC8"), 0), (Tones.Hex("B8D8E0"), 0.4f), (Tones.Hex("FFE2B0"), 0.66f),
            (Tones.Hex("E89A6A"), 1)))
            Canvas.DrawRect(new(0, top, Width, bottom), sky);
        Glow(new(gate.X + 50, gate.Y + 40), radius * 0.9f, Tones.Hex("FFF6D8"), 0.95f);
        Ink.Flat(Outline.Circle(gate.X + 50, gate.Y + 40, 34), Tones.Hex("FFFCF0"));
        new Haze(Tones.White, new(0.004f, 0.016f), 17, 3.4f, -1.5f).Draw(Canvas, new(gate.X, gate.Y - 60), new(radius, 90));
        for (int i = 0; i < 3; i++)
        {
            // A for loop has one variable for all its rounds. The copy gives each lambda its own
            // number, whenever it is called.
            int layer = i;
            Land(Below(x => gate.Y + 96 + layer * 40 - 60 * Noise.Fractal(x * (0.012f - layer * 0.002f), 60 + layer * 7)),
                Tones.Hex("E8B48A").Mix(Tones.Hex("4A6A7A"), 0.25f + i * 0.3f), Tones.Hex("FFDCA8").Mix(Tones.Hex("2E4A62"), 0.2f + i * 0.36f),
                gate.Y + 40 + i * 40, gate.Y + 170 + i * 40);
        }
    }

    void DrawTerrace()
    {
        for (int step = 0; step < 5; step++)
        {
            // Steps widen and deepen towards the viewer: the first lies at 668 with half width
            // 210, the last at 668 + 104 + 80 = 852 with 394. The tread takes 0.6 of the depth and
            // the dark front the rest.
            float top = 668 + step * 26 + step * step * 5, half = 210 + step * 46, deep = 26 + step * 10;
            var tread = Outline.Polygon(new(360 - half, top), new(360 + half, top), new(360 + half + 26, top + deep * 0.6f),
                new(360 - half - 26, top + deep * 0.6f));
            Land(tread, Tones.Hex("8FA8E0").Mix(Tones.Hex("3A4A84"), step / 5f), Tones.Hex("2E3C70"), top, top + deep);
            Ink.Flat(Outline.Box(360 - half - 26, top + deep * 0.6f, 360 + half + 26, top + deep), Tones.Hex("18224A"));
        }
        // The ground starts at 900 and so covers the end of the last step, which reaches 852 + 66
        // = 918.
        Land(Below(_ => 900), Tones.Hex("26346A"), Tones.Hex("0A0F24"), 880, 1100);
        var path = Outline.Polygon(new(180, 900), new(540, 900), new(760, Height), new(-40, Height));
        Land(path, Tones.Hex("4A62A8"), Tones.Hex("101838"), 900, 1180);
        using (Ink.Inside(path))
            for (int i = 0; i < 9; i++)
            {
                // The square makes the gaps grow towards the viewer, as on a floor seen at an
                // angle: the lines lie at 900, 916, 944, 984 and so on.
                int y = 900 + i * i * 6 + i * 10;
                Ink.Line(Outline.Polyline(new(0, y), new(Width, y)), Tones.Hex("0E1634").Veil(0.6f), 2 + i * 0.4f);
            }
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            for (int i = 0; i < 3; i++)
                DrawPillar(360 + side * (250 + i * 62), 880 + i * 92, 150 + i * 70, 15 + i * 9);
    }

    void DrawPillar(float x, float foot, float height, float half)
    {
        Ink.Shape(Outline.Box(x - half, foot - height, x + half, foot), Tones.Hex("34447C"), contact: 0);
        Ink.Shape(Outline.Box(x - half * 1.4f, foot - height * 0.06f, x + half * 1.4f, foot + 4), Tones.Hex("2A386A"), contact: 0);
        Ink.Shape(Outline.Box(x - half * 1.3f, foot - height - half * 0.5f, x + half * 1.3f, foot - height), Tones.Hex("3E5090"), contact: 0);
        // The flame's centre lies 1.6 half widths above the shaft. Its outline reaches 0.9 down
        // from there, to 0.7, which just clears the capital's top at 0.5.
        var flame = new Vector2(x, foot - height - half * 1.6f);
        Glow(flame, half * 4.4f, Tones.Hex("FFC06A"), 0.6f, SKBlendMode.Plus);
        Ink.Flat(Outline.Parse("0,-1.3! 0.5,-0.2 0.42,0.6 0,0.9 -0.42,0.6 -0.5,-0.2").Transform(Geometry.Place(flame, scale: half)), Tones.Hex("FFE9B0"), 1);
    }

    /// <summary>Draws the guard: two ranks, a lane between them.</summary>
    void DrawGuard()
    {
        // Rows go from far to near, so nearer soldiers cover those behind. Their height grows from
        // 74 to 212 and their feet move from 940 down to 1228.
        for (int row = 0; row < 4; row++)
        {
            float height = 74 + row * 46f;
            for (int i = 0; i < 4; i++)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // The first soldier on each side stands 96 from the middle in row 0 and 174 in
                    // row 3, so the lane widens towards the viewer.
                    int x = 360 + side * (96 + row * 26 + i * (52 + row * 20));
                    float foot = 940 + row * 96f;
                    Ink.Flat(Outline.Oval(x, foot, height * 0.3f, height * 0.05f), Tones.Night.Veil(0.6f), 4);
                    var soldier = SKRect.Create(x - height * 0.25f, foot - height, height * 0.5f, height);
                    // The lancer is drawn twice: a light copy 2.5 to the left, then the dark one
                    // over it, which leaves a thin bright rim. If Find returned null, the call
                    // would throw, as the ! checks nothing.
                    VectorShape.Find("scenery/lancer")!.Draw(Canvas, soldier with { Left = soldier.Left - 2.5f, Right = soldier.Right - 2.5f },
                        Tones.Hex("9AD8FF").Mix(Tones.Hex("26346A"), row * 0.15f));
                    VectorShape.Find("scenery/lancer")!.Draw(Canvas, soldier, Tones.Hex("141C40").Mix(Tones.Hex("080C20"), row / 4f));
                }
        }
    }
}
