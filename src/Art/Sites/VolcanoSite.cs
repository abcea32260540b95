/*
 * Paints a burning landscape from far to near: sky, moon, smoke, cones, forge, hills, ground,
 * lava, rocks and sparks, each layer hiding the feet of those behind it. Ridge and Below from Site
 * make the hills; DrawRiver builds its own banks and hands its bounds and seed to DrawCrust. The
 * smoke and the burning cone hold the place of the crater separately, so they must be moved
 * together. Nearly all parts share one Random stream, and a change in an early one alters those
 * after it.
 */
namespace Orvo.Art;

/// <summary>Orbuskel: two cones under smoke and the moon Karrow, a forge for hulls, rivers of lava that widen along the sides, embers everywhere.</summary>
sealed class VolcanoSite() : Site("volcano")
{
    /// <summary>
    /// The y at which both rivers begin and their colour gradient starts.
    /// </summary>
    const float Shore = 716;

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("421A20"), 0.5f, Tones.Hex("070308"));

    protected override void Paint()
    {
        Sky((Tones.Hex("120A14"), 0), (Tones.Hex("3A1420"), 0.2f), (Tones.Hex("A8382A"), 0.4f), (Tones.Hex("F0803C"), 0.475f), (Tones.Hex("6A2226"), 0.58f),
            (Tones.Hex("1E0E18"), 0.85f), (Tones.Hex("0C070E"), 1));
        Planet(new(210, 320), 40, Tones.Hex("FFD0A8"), Tones.Hex("C8644A"), Tones.Hex("4A1822"), new(-0.5f, -0.4f));
        // Comes before the cones, so that the burning one covers the lower end of the column.
        DrawSmoke();
        DrawCone(new(560, 600), 330, 290, Tones.Hex("5A2026"), Tones.Hex("B04A30"), burning: true);
        DrawCone(new(130, 620), 260, 200, Tones.Hex("4A1A24"), Tones.Hex("8E3A2C"), burning: false);
        // Stands in front of the cones, while the hills drawn next cover its foot.
        Landmark("hull-forge", new(250, 584), 0.86f, Tones.Hex("6A2226").Veil(0.1f));
        Land(Below(Foothills, 4), Tones.Hex("30131C"), Tones.Hex("5A2422"), 560, 720);
        Land(Below(x => 720 - 26 * Noise.Fractal(x * 0.012f, 44)), Tones.Hex("43191E"), Tones.Hex("0E070E"), 700, 1150);
        // Cracks come before the rivers, which flow over any they meet.
        for (int i = 0; i < 34; i++)
            DrawCrack();
        DrawRiver(470, 640, 690, 74);
        DrawRiver(250, 60, 30, 56);
        // A reach of 0.28 keeps the rocks within about 200 units of either edge.
        for (int i = 0; i < 11; i++)
            DrawRock(NearSides(0.28f), Random.Between(90, 270), Random.Between(40, 90));
        Specks(110, 100, Tones.Hex("FF6A24"), Tones.Hex("FFE0A0").Veil(0.9f), 2.8f);
    }

    /// <summary>Finds the height of the hills before the cones. Their valleys are shallow, so that no foot of a cone hangs in them.</summary>
    static float Foothills(float x)
    {
        const float valley = 606;
        float ridge = Ridge(x, 660, 100, 0.011f, 33);
        // A larger y is lower on the picture. Below 606 only a quarter of the drop is kept: 646
        // becomes 616. The two branches meet at 606, so the line has no step.
        return ridge < valley ? ridge : valley + (ridge - valley) * 0.25f;
    }

    /// <summary>Draws a column over the burning cone that spreads under the sky: round billows, lit from below by the crater.</summary>
    void DrawSmoke()
    {
        new Haze(Tones.Hex("0E080E"), new(0.0034f, 0.0075f), 5, 4, -1.65f, 6).Draw(Canvas, new(360, 150), new(640, 260), blend: SKBlendMode.SrcOver);
        const int count = 34;
        // Lies 4 above the rim of the burning cone, whose top is at 600 - 290 = 310.
        var crater = new Vector2(560, 306);
        var lumps = new (Vector2 At, float Size)[count];
        for (int i = 0; i < count; i++)
        {
            // Runs from 1 at the far end of the column down to 0 at the crater, while the size
            // falls from 78 to 20.
            float up = 1 - i / (count - 1f);
            float size = 20 + up * 58;
            // The column first rises steeply and then drifts left: halfway it is near (412, 164),
            // at the end at (-30, 116).
            var middle = crater - new Vector2(up * up * 590, MathF.Pow(up, 0.6f) * 230 - up * up * 40);
            // The golden angle spreads the lumps round the middle line without visible rows. The
            // factor up × 3 keeps them tight at the crater, and the full scatter is reached a
            // third of the way along.
            lumps[i] = (middle + Geometry.Polar(i * Geometry.GoldenAngle, size * Math.Min(1, up * 3) * Random.Between(0.4f, 1)), size);
        }
        // Heat is 1.15 at the crater and falls with distance to a floor of 0.16, reached about 475
        // units away.
        var ash = new Cloud(Tones.Hex("1C0E1A"), Tones.Hex("64404C"), Tones.Hex("FF7A34"))
        {
            Fineness = 1.5f,
            Heat = at => Math.Max(0.16f, 1.15f - Vector2.Distance(at, crater) / 480),
        };
        ash.Draw(Canvas, lumps, "volcano");
        new Haze(Tones.Hex("FF7A3A"), new(0.004f, 0.009f), 9, 3.4f, -1.75f).Draw(Canvas, new(500, 330), new(440, 180));
    }

    void DrawCone(Vector2 foot, float width, float height, SKColor top, SKColor bottom, bool burning)
    {
        // Turns cone measures into picture units: across is -1 to 1 at the base, up is 0 at the
        // foot and 1 at the rim.
        Vector2 At(float across, float up) => new(foot.X + across * width, foot.Y - up * height);
        // The sides go down to -1.4, far below the foot, so that no gap opens behind the hills.
        // The points between -0.13 and 0.14 form the notched rim.
        var cone = new Outline([Knot.Sharp(At(-1, -1.4f)), Knot.Sharp(At(-1, 0)), new(At(-0.45f, 0.5f)), Knot.Sharp(At(-0.13f, 1)),
            Knot.Sharp(At(-0.04f, 0.96f)), Knot.Sharp(At(0.05f, 0.98f)), Knot.Sharp(At(0.14f, 1)), new(At(0.5f, 0.46f)), Knot.Sharp(At(1, 0)), Knot.Sharp(At(1, -1.4f))]);
        Land(cone, top, bottom, foot.Y - height, foot.Y + 60);
        using (Ink.Inside(cone))
        {
            for (int i = 0; i < 18; i++)
            {
                // One value leads the whole rib: it starts close to the middle of the rim and fans
                // out to the same side at the foot. Ribs on the left are lightened and the others
                // darkened, as if lit from the left.
                float side = Random.Between(-1, 1);
                var rib = new Outline([Knot.Sharp(At(side * 0.1f, 1)), new(At(side * 0.5f, 0.4f)), Knot.Sharp(At(side, -0.2f)),
                    Knot.Sharp(At(side + 0.08f, -0.2f)), new(At(side * 0.5f + 0.03f, 0.4f))]);
                Ink.Flat(rib, (side < 0 ? top.Lighter(0.2f) : top.Darker(0.5f)).Veil(0.4f), 1.5f);
            }
            if (burning)
                foreach (float side in (ReadOnlySpan<float>)[-0.25f, 0.1f, 0.5f])
                {
                    var stream = new Outline([new(At(side * 0.1f, 1)), new(At(side * 0.5f + 0.03f, 0.6f)), new(At(side * 0.5f - 0.03f, 0.3f)),
                        new(At(side, -0.2f))], closed: false);
                    Ink.Line(stream, Tones.Hex("FF5A1E").Veil(0.8f), 13, 8, SKBlendMode.Plus);
                    Ink.Line(stream, Tones.Hex("FFD27A"), 4.4f - MathF.Abs(side) * 3);
                }
        }
        // The glow and the sparks belong to the burning cone alone. They are drawn outside the
        // clip so that they can spread into the sky.
        if (!burning)
            return;
        var crater = At(0, 1);
        Glow(crater, 190, Tones.Hex("FFB04A"), 0.9f, SKBlendMode.Plus);
        for (int i = 0; i < 46; i++)
        {
            float reach = Random.Between(20, 190);
            var spark = crater + Geometry.Polar(Random.Between(-130, -50), reach) * new Vector2(0.8f, 1);
            // The veil goes from 0.91 for the nearest sparks to 0.14 at a reach of 190, so even
            // the farthest stay visible.
            Ink.Flat(Outline.Circle(spark.X, spark.Y, Random.Between(1.2f, 4)), Tones.Hex("FFD08A").Veil(1 - reach / 220), 0.6f, SKBlendMode.Plus);
        }
    }

    void DrawRiver(float start, float bend, float end, float width)
    {
        const int steps = 60;
        Vector2[] left = new Vector2[steps + 1], right = new Vector2[steps + 1];
        // One draw sets the sway, both banks and the crust, which makes the two rivers differ.
        int seed = Random.Index(999);
        for (int i = 0; i <= steps; i++)
        {
            float near = i / (float)steps, far = 1 - near;
            // A quadratic curve from start to end, pulled towards bend: for the first river the
            // halfway point is 117.5 + 320 + 172.5 = 610. The sine adds a sway that grows from
            // about 4 to 30.
            float x = far * far * start + 2 * near * far * bend + near * near * end + MathF.Sin(near * 11 + seed) * 26 * (near + 0.15f);
            // The power packs the points near Shore, as perspective does. The last one, at 1316,
            // lies below the picture, so the end of the river is never seen.
            float y = Shore + MathF.Pow(near, 1.8f) * 600;
            // Grows from 0.06 to 1.06 of the width, so a width of 74 gives 4 at the shore and 78
            // at the end.
            float half = width * (0.06f + MathF.Pow(near, 1.5f));
            left[i] = new(x - half * (0.8f + 0.5f * Noise.Fractal(near * 22, seed, 1)), y);
            right[i] = new(x + half * (0.8f + 0.5f * Noise.Fractal(near * 22, seed + 9, 1)), y);
        }
        // The right bank is reversed so that the outline goes down one side and back up the other.
        var river = Outline.Polygon([.. left, .. right.Reverse()]);
        Ink.Flat(river, Tones.Hex("FF4A14").Veil(0.65f), 26, SKBlendMode.Plus);
        Land(river, Tones.Hex("FF7A2A"), Tones.Hex("FFB83C"), Shore, 1100);
        // The crust is a rectangular image over the river's bounds, so the clip has to trim it to
        // the banks.
        using (Ink.Inside(river)) DrawCrust(river.Bounds, seed);
        Ink.Line(river, Tones.Hex("FFB04A").Veil(0.7f), 3, 2, SKBlendMode.Plus);
    }

    /// <summary>Draws the cooled plates that drift on the lava, larger the nearer they are, with bright seams between them.</summary>
    void DrawCrust(SKRect area, int seed)
    {
        SKColor hot = Tones.Hex("E8481A"), cold = Tones.Hex("3A1016");
        using var crust = Layer.Paint((int)area.Width, (int)area.Height, (x, y) =>
        {
            // Falls from 6.9 at the top to about 1.2 at y = 600, so the noise is sampled more
            // coarsely far away and plates look smaller there. The 130 keeps the divisor above
            // zero.
            float depth = 900 / (y + 130f);
            var place = new Vector2((area.Left + x - Width / 2) * depth / 70, depth * 4.5f);
            float plate = Noise.Hollows(place, seed);
            // Noise up to 0.36 gives 0 and from 0.56 on gives 1. Where this or plate is 0 the
            // pixel is clear, and the lava painted before shows through.
            float cooled = Math.Clamp((Noise.Fractal(place.X * 0.9f, place.Y * 0.35f, seed, 3) - 0.36f) * 5, 0, 1);
            return hot.Mix(cold, plate * 3 * cooled).Veil(plate * 6 * cooled);
        });
        Canvas.DrawImage(crust, area, Layer.Smooth);
    }

    void DrawCrack()
    {
        // One draw sets the place, step length and stroke: 0 gives y = 770 and steps of 14, 1
        // gives 1250 and 48. Its square gathers cracks farther back.
        float near = Random.Unit();
        var at = new Vector2(NearSides(0.5f), 770 + near * near * 480);
        var points = new List<Vector2> { at };
        float angle = Random.Between(0, 360);
        for (int i = 0; i < 4; i++)
        {
            angle += Random.Between(-50, 50);
            // Squeezing the vertical part to 0.4 lays the crack flat on the ground.
            at += Geometry.Polar(angle, 14 + near * 34) * new Vector2(1, 0.4f);
            points.Add(at);
        }
        var crack = Outline.Polyline([.. points]);
        Ink.Line(crack, Tones.Hex("FF5A1E").Veil(0.5f), 3 + near * 4, 3, SKBlendMode.Plus);
        Ink.Line(crack, Tones.Hex("FFB05A").Veil(0.85f), 1 + near);
    }

    void DrawRock(float x, float height, float width)
    {
        // Lies 20 below the picture, so the flat base of a rock does not show.
        const float foot = 1300;
        var rock = Outline.Polygon(new(x - width, foot), new(x - width * 0.6f, foot - height * 0.6f), new(x - width * 0.1f, foot - height),
            new(x + width * 0.3f, foot - height * 0.8f), new(x + width, foot));
        Land(rock, Tones.Hex("3C1620"), Tones.Hex("120810"), foot - height, foot);
        // The sign changes at the middle of the picture, so rocks at the two sides mirror each
        // other's light.
        Ink.Side(rock, new(x < 360 ? -width * 0.5f : width * 0.5f, 0), Tones.Hex("A8381E").Veil(0.26f), 1);
        Ink.Side(rock, new(x < 360 ? -2.6f : 2.6f, 2), Tones.Hex("FF7A34").Veil(0.8f), 1);
    }
}
