/*
 * Paints a forest in depth, from pale distant trunks to dark ones close by. Paint alternates
 * trunks with mist and shafts of light, sets the landmark tree between them, and then adds near
 * trunks, hanging leaves, ground, mushrooms and floating specks. The order carries the depth,
 * because mist and light fall only on what is already there. DrawGround calls DrawFern for its
 * plants, and DrawLeaves also hangs the vines.
 */
namespace Orvo.Art;

/// <summary>Zarnholt: the oldest tree with its seed vault, three depths of trunks, shafts of sun, leaves, ferns and glowing mushrooms.</summary>
sealed class ForestSite() : Site("forest")
{
    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("2C6658"), 0.5f, Tones.Hex("03100F"));

    protected override void Paint()
    {
        Sky((Tones.Hex("0A2A2C"), 0), (Tones.Hex("1D5A4E"), 0.2f), (Tones.Hex("7FBF8A"), 0.38f), (Tones.Hex("4F9478"), 0.5f), (Tones.Hex("1C4C48"), 0.75f),
            (Tones.Hex("071C22"), 1));
        Glow(new(410, 380), 420, Tones.Hex("F4FFC8"), 0.75f);
        for (int i = 0; i < 11; i++)
            DrawTrunk(Random.Between(0, Width), Random.Between(14, 26), Tones.Hex("6FAF86"), Random.Between(-20, 20), near: false);
        // The mist veils the sky and the eleven farthest trunks only; the six of the next group
        // come after it and look clearer.
        using (var mist = Brush.Fill(Tones.Hex("A6DCA0").Veil(0.14f))) Canvas.DrawRect(0, 0, Width, Height, mist);
        for (int i = 0; i < 6; i++)
            DrawTrunk(NearSides(0.24f), Random.Between(30, 46), Tones.Hex("3C7E68"), Random.Between(-30, 30), near: false);
        for (int i = 0; i < 9; i++)
            DrawShaft(250 + i * 50 + Random.Between(-20, 20), Random.Between(14, 46));
        Landmark("oldest-tree", new(372, 880), 1.42f, Tones.Hex("8CC490").Veil(0.08f));
        // This single shaft comes after the tree and so falls across it, while the nine before
        // stay behind it.
        DrawShaft(420, 30);
        DrawTrunk(28, 92, Tones.Hex("1E4A44"), 30, near: true);
        DrawTrunk(704, 104, Tones.Hex("19423F"), -40, near: true);
        DrawTrunk(604, 44, Tones.Hex("28584E"), -26, near: true);
        DrawTrunk(128, 40, Tones.Hex("2C5E52"), 16, near: true);
        DrawLeaves();
        DrawGround();
        for (int i = 0; i < 15; i++)
            DrawMushroom(NearSides(0.3f), Random.Between(960, 1240), Random.Between(9, 22));
        Specks(70, 200, Tones.Hex("D8FF9A"), Tones.Hex("FBFFE0").Veil(0.85f));
    }

    void DrawTrunk(float x, float width, SKColor colour, float lean, bool near)
    {
        // The lean moves the top fully, the middle by 0.6 and anything from y 600 down not at all,
        // so the foot stays at x. With x 28, width 92 and lean 30, the upper left corner is at 28
        // - 46 + 30 = 12.
        Vector2 At(float across, float y) => new(x + across * width + lean * (y < 100 ? 1 : y < 600 ? 0.6f : 0), y);
        // The knots go down the left side, along the roots and up the right side. The roots, at
        // 980 to 1020, are later covered by DrawGround.
        var trunk = new Outline([Knot.Sharp(At(-0.5f, -20)), new(At(-0.42f, 300)), new(At(-0.5f, 760)), Knot.Sharp(At(-1.1f, 1010)), Knot.Sharp(At(-0.2f, 980)),
            Knot.Sharp(At(0.2f, 990)), Knot.Sharp(At(1.2f, 1020)), new(At(0.52f, 760)), new(At(0.44f, 300)), Knot.Sharp(At(0.5f, -20))]);
        Land(trunk, colour.Mix(Tones.Hex("0A2A2C"), 0.45f), colour, 0, 900);
        if (!near)
            return;
        using (Ink.Inside(trunk))
            for (int i = 0; i < 11; i++)
            {
                // Spreads the eleven lines evenly from -0.91 to 0.91, with i = 5 in the middle at
                // 0.
                float across = (i + 0.5f) / 11 * 2 - 1;
                // Bark uses nearly the same shares of the width as the trunk's edge, so it narrows
                // and leans with it. The random shifts can carry an outer line over the edge,
                // where the clip cuts it.
                var bark = new Outline([new(At(across * 0.5f, -20)), new(At(across * 0.42f + Random.Between(-0.05f, 0.05f), 300)),
                    new(At(across * 0.5f + Random.Between(-0.07f, 0.07f), 760)), new(At(across * 1.1f, 1020))], closed: false);
                Ink.Line(bark, (i % 2 == 0 ? colour.Darker(0.55f) : colour.Lighter(0.2f)).Veil(0.5f), Random.Between(1.5f, 4));
            }
        Ink.Side(trunk, new(x < 360 ? -7 : 7, 0), Tones.Hex("D8FFB0").Veil(0.6f), 2.4f);
    }

    void DrawShaft(float x, float width)
    {
        // The shaft drifts 260 to the left on its way down and grows to 2.2 times its width. For x
        // 420 and width 30 it spans 420 to 450 at the top and 160 to 226 at the bottom.
        var shaft = Outline.Polygon(new(x, -20), new(x + width, -20), new(x + width * 2.2f - 260, 1000), new(x - 260, 1000));
        using var light = Brush.Gradient(new(x, 0), new(x - 200, 1000), (Tones.Hex("F6FFD0").Veil(0.28f), 0), (Tones.Hex("F6FFD0").Veil(0), 1));
        Ink.Shaded(shaft, light, 8, SKBlendMode.Screen);
    }

    void DrawLeaves()
    {
        for (int layer = 0; layer < 3; layer++)
            for (int i = 0; i < 34; i++)
            {
                float x = Random.Between(-20, Width + 20);
                // Aside lowers the roots by up to 120 where it is 1, so foliage hangs deeper there
                // and leaves the rest open. Each further layer starts 20 higher and is darker.
                var root = new Vector2(x, -30 - layer * 20 + Aside(x) * 120 + Random.Between(-20, 70));
                var colour = Tones.Hex("3C8268").Mix(Tones.Hex("0C2E30"), layer * 0.4f + 0.1f);
                for (int leaf = 0; leaf < 5; leaf++)
                {
                    // Angles run from 50 to 130, give or take 8. As y grows downwards, 90 points
                    // straight down and the five leaves hang as a fan.
                    var outline = Outline.Leaf(root, 50 + leaf * 20 + Random.Between(-8, 8), Random.Between(60, 110), 22, 4);
                    Ink.Flat(outline, leaf % 2 == 0 ? colour : colour.Lighter(0.1f));
                }
            }
        for (int i = 0; i < 6; i++)
        {
            float x = NearSides(0.45f);
            var vine = new Outline([new(new(x, -20)), new(new(x + 16, Random.Between(120, 220))), new(new(x - 6, Random.Between(300, 470)))], closed: false);
            Ink.Line(vine, Tones.Hex("0E3634"), 4);
        }
    }

    void DrawGround()
    {
        Land(Below(x => 900 - 46 * Noise.Fractal(x * 0.009f, 42) * (0.6f + Aside(x) * 0.6f)), Tones.Hex("2E6A5A"), Tones.Hex("06181E"), 860, 1120);
        for (int layer = 0; layer < 3; layer++)
            for (int i = 0; i < 20; i++)
            {
                float x = NearSides(0.5f);
                // Nearer layers have longer ferns, by 1, 1.4 and 1.8. Where Aside is 0 the last
                // factor is 0.4, where it is 1 it is 1.2, which keeps the middle low.
                float length = Random.Between(60, 120) * (1 + layer * 0.4f) * (0.4f + Aside(x) * 0.8f);
                DrawFern(new(x, 960 + layer * 130 + Random.Between(-20, 30)), length, Tones.Hex("3F8A6A").Mix(Tones.Hex("0A2428"), layer * 0.42f));
            }
    }

    /// <summary>Draws fronds with small leaves on both sides, bowing under their weight.</summary>
    void DrawFern(Vector2 root, float length, SKColor colour)
    {
        for (int frond = 0; frond < 7; frond++)
        {
            // The fan runs from -150 to -30, with frond 3 pointing straight up at -90. That one
            // has the full length, the outermost ones 0.76 of it.
            float angle = -150 + frond * 20f;
            var tone = frond % 2 == 0 ? colour : colour.Darker(0.25f);
            float reach = length * (1 - Math.Abs(frond - 3) * 0.08f);
            Ink.Flat(Outline.Leaf(root, angle, reach, length * 0.07f, length * 0.06f), tone);
            for (int i = 2; i < 9; i++)
            {
                float part = i / 9f;
                // The drop grows with the square of the distance from the root, so the small
                // leaves follow the frond's bend. Without it they would sit on a straight line.
                var at = root + Geometry.Polar(angle, reach * part) + new Vector2(0, length * 0.06f * part * part);
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                    Ink.Flat(Outline.Leaf(at, angle + side * 58, length * 0.2f * (1.1f - part), length * 0.05f), tone);
            }
        }
    }

    void DrawMushroom(float x, float y, float size)
    {
        Vector2 At(float across, float down) => new(x + across * size, y + down * size);
        Land(Outline.Polygon(At(-0.12f, 0), At(0.12f, 0), At(0.2f, 1.5f), At(-0.2f, 1.5f)), Tones.Hex("E6FFF4"), Tones.Hex("4E9A8A"), y, y + size * 1.5f);
        var cap = new Outline([Knot.Sharp(At(-1, 0.16f)), new(At(-0.7f, -0.6f)), new(At(0, -0.85f)), new(At(0.7f, -0.6f)), Knot.Sharp(At(1, 0.16f)),
            new(At(0, 0.34f))]);
        // The glow comes after the stem and before the cap, so it lights up the stem but leaves
        // the cap's own colours clear.
        Glow(new(x, y), size * 3.2f, Tones.Hex("5CFFE0"), 0.55f, SKBlendMode.Plus);
        Land(cap, Tones.Hex("B8FFF0"), Tones.Hex("3CC8B0"), y - size, y + size * 0.3f);
        foreach (var (across, down, part) in new[] { (-0.35f, -0.35f, 0.2f), (0.3f, -0.2f, 0.14f), (0.05f, -0.6f, 0.1f) })
            Ink.Flat(Outline.Oval(x + across * size, y + down * size, part * size, part * size * 0.6f), Tones.White.Veil(0.8f));
    }
}
