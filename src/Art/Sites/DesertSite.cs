/*
 * Paints a desert from the sky forwards: two suns, mountains, a landmark, two banded rocks and
 * seven dunes, each nearer dune over the one behind. The static Crest gives the height of a dune's
 * upper edge at any x. DrawDune fills, shades and lines the sand by it, and DrawLamps stands its
 * posts on it, so a change to Crest moves them together.
 */
namespace Orvo.Art;

/// <summary>Ossivar: two suns over mesas and an arch, dunes with a lit crest and a shadow side, lamps of the buried bridge.</summary>
sealed class DesertSite() : Site("desert")
{
    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("7E4838"), 0.55f, Tones.Hex("2A1420"));

    protected override void Paint()
    {
        Sky((Tones.Hex("2B4E78"), 0), (Tones.Hex("5E86A0"), 0.14f), (Tones.Hex("D9B58A"), 0.32f), (Tones.Hex("E7A768"), 0.42f), (Tones.Hex("B86F48"), 0.62f),
            (Tones.Hex("6E3A32"), 1));
        Glow(new(250, 300), 320, Tones.Hex("FFF3CF"), 0.65f);
        new Haze(Tones.Hex("FFF2DC"), new(0.0016f, 0.012f), 31, 3, -1.4f).Draw(Canvas, new(420, 180), new(640, 190));
        Planet(new(250, 300), 62, Tones.Hex("FFFDF0"), Tones.Hex("FFF0C0"), Tones.Hex("FFDC9A"), new(-0.5f, -0.5f));
        Planet(new(356, 250), 26, Tones.Hex("FFFDF0"), Tones.Hex("FFE6C0"), Tones.Hex("FFC890"), new(-0.5f, -0.5f));
        Land(Mountains(470, 120, 0.006f, 3), Tones.Hex("C98E74"), Tones.Hex("E0A878"), 380, 520);
        Land(Mountains(520, 150, 0.0075f, 9), Tones.Hex("A86A58"), Tones.Hex("D0905E"), 400, 580);
        // The placement holds only for this one call; the rocks after it are drawn without the
        // tilt of 7.
        using (Ink.Within(Geometry.Place(new(310, 544), 7))) Landmark("buried-bridge", default, 0.9f, Tones.Hex("D0905E").Veil(0.2f));
        DrawRock("rock-arch", "8E5046", "B4704E");
        DrawRock("rock-cliff", "7C443E", "A86248");
        for (int i = 0; i < 7; i++)
        {
            // Lamps come before the dune of the same number, whose sand then covers their feet.
            // Drawn after it, the posts would stand on top of the sand.
            if (i is 2 or 4)
                DrawLamps(i);
            DrawDune(i);
        }
        new Haze(Tones.Hex("FFDDB0"), new(0.0018f, 0.01f), 61, 2.2f, -1, 4).Draw(Canvas, new(360, 660), new(620, 160));
        for (int i = 0; i < 60; i++)
            Ink.Flat(Outline.Oval(Random.Between(0, Width), Random.Between(600, Height), Random.Between(1, 4), 1),
                Tones.Hex("FFE8C0").Veil(Random.Between(0.2f, 0.6f)), 0.6f);
    }

    void DrawRock(string name, string top, string bottom)
    {
        var rock = Designs.Find(name)[0].Outline;
        SKColor dark = Tones.Hex(top), light = Tones.Hex(bottom);
        Land(rock, dark, light, 330, 760);
        using (Ink.Inside(rock))
            for (int i = 0; i < 14; i++)
            {
                float y = 330 + i * 30 + Random.Between(-8, 8);
                // Bend is a function, so each call gives a new height. A single value would move
                // both middle knots of the layer alike.
                float Bend() => y + Random.Between(-7, 7);
                var layer = new Outline([Knot.Sharp(new(-20, y)), new(new(200, Bend())), new(new(460, Bend())), Knot.Sharp(new(760, y)),
                    Knot.Sharp(new(760, y + Random.Between(5, 14))), new(new(300, y + 12)), new(new(-20, y + 10))]);
                Ink.Flat(layer, (i % 2 == 0 ? dark.Darker(0.22f) : dark.Lighter(0.2f)).Veil(0.45f), 1);
            }
        // The two offsets point opposite ways, which puts a wide soft shadow on one side of the
        // rock and a narrow light on the other. Both follow the bands, so the bands don't cover
        // them.
        Ink.Side(rock, new(-26, -8), Tones.Hex("4A2430").Veil(0.45f), 7);
        Ink.Side(rock, new(9, 4), Tones.Hex("FFD7A0").Veil(0.75f), 2);
    }

    /// <summary>
    /// The base line runs from 590 at i = 0 to 590 + 396 + 234 = 1220 at i = 6, and the noise lifts
    /// the crest above it by a scale of 54 to 125. Adding i * 13 gives each dune its own stretch of
    /// noise, and the falling fineness makes near dunes broader. The noise must not be negative, as
    /// the power of 1.5 would then give NaN.
    /// </summary>
    static float Crest(int i, float x) => 590 + i * 66 + i * i * 6.5f - 54 * (1 + i * 0.22f) * MathF.Pow(Noise.Fractal(x * 0.0045f * (1 - i * 0.06f) + i * 13,
        5, 1), 1.5f);

    void DrawDune(int i)
    {
        // This repeats the base line in the static Crest; change both together, or the shading no
        // longer fits the dune.
        float foot = 590 + i * 66 + i * i * 6.5f;
        float near = i / 6f;
        var colour = Tones.Hex("EDB57A").Mix(Tones.Hex("8A4A38"), near);
        float Crest(float x) => DesertSite.Crest(i, x);
        var dune = Below(Crest, 6);
        Land(dune, colour.Lighter(0.16f), colour.Mix(Tones.Hex("6A3430"), 0.45f), foot - 60, foot + 130);
        using var inside = Ink.Inside(dune);
        for (int side = 0; side < 2; side++)
        {
            float x = Random.Between(30, Width - 260);
            var top = new Vector2(x, Crest(x));
            float length = 190 + i * 40, depth = 80 + i * 22;
            // The last knot lies 60 above the starting point on the crest, so the shape sticks out
            // of the dune. The clip to the dune cuts it off along the crest.
            var shade = new Outline([Knot.Sharp(top), new(top + new Vector2(20, depth * 0.22f)), new(top + new Vector2(-24 - i * 4, depth * 0.62f)),
                Knot.Sharp(top + new Vector2(-86 - i * 10, depth * 1.06f)), new(top + new Vector2(length * 0.6f, depth * 0.74f)),
                Knot.Sharp(top + new Vector2(length * 1.3f, 20)), Knot.Sharp(top + new Vector2(length, -60))]);
            using var fill = Brush.Gradient(top, top + new Vector2(length, 40), (colour.Darker(0.42f).Veil(0.75f), 0), (colour.Darker(0.3f).Veil(0), 1));
            Ink.Shaded(shade, fill);
        }
        for (int line = 0; line < 9; line++)
        {
            // The lines lie farther apart on near dunes: the last is 14 + 8 * 9 = 86 below the
            // crest at i = 0 and about 163 at i = 6.
            float depth = 14 + line * (9 + i * 1.6f);
            Ink.Line(Along(x => Crest(x - line * 9) + depth + 4 * MathF.Sin(x * 0.037f + line)), colour.Darker(0.35f).Veil(0.13f), 1.8f);
        }
        Ink.Line(Along(Crest), Tones.Hex("FFE8B8").Veil(0.75f - near * 0.4f), 3.4f, 1);
    }

    /// <summary>Draws the lamp posts of the bridge, of which only the tops still stand out of the sand.</summary>
    void DrawLamps(int i)
    {
        foreach (var (x, lean) in new[] { (52f, -7f), (142, 5), (604, -4), (676, 8) })
        {
            float size = 0.6f + i * 0.16f;
            // From here on, coordinates are the lamp's own: the origin lies 12 below the crest, up
            // is negative, and the tip at -100 is scaled by 0.92 for i = 2 and 1.24 for i = 4.
            using var placed = Ink.Within(Geometry.Place(new(x, Crest(i, x) + 12), lean, size));
            Ink.Flat(Outline.Polygon(new(-4, 8), new(-2.6f, -62), new(2.6f, -62), new(4, 8)), Tones.Hex("4A2A30"));
            Ink.Flat(Outline.Polygon(new(-8, -62), new(8, -62), new(5, -86), new(-5, -86)), Tones.Hex("5C343A"));
            Ink.Flat(Outline.Polygon(new(-10, -86), new(10, -86), new(0, -100)), Tones.Hex("4A2A30"));
            Glow(new(0, -74), 34, Tones.Hex("FFD98A"), 0.8f, SKBlendMode.Plus);
            Ink.Flat(Outline.Box(-4, -83, 4, -65, 2), Tones.Hex("FFF6D8"));
        }
    }

    static Outline Along(Func<float, float> line) => Outline.Polyline([.. Enumerable.Range(0, 126).Select(i => new Vector2(-15 + i * 6, line(-15 + i * 6)))]);
}
