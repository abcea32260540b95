/*
 * Paints a polar landscape from the sky forwards: stars, bands of light, a planet, two ridges with
 * a landmark between them, crystals, the ice sheet, larger crystals in front and snow over it all.
 * DrawRidge and DrawIce shape their land with noise, while DrawCrystal builds a crystal from flat
 * facets. DrawIce also starts the cracks, which DrawCrack grows by calling itself for the
 * branches.
 */
namespace Orvo.Art;

/// <summary>Thyrrel: polar light over the cold archive and its ridges, two-toned crystals at the sides, thin cracks in the ice.</summary>
sealed class IceSite() : Site("ice")
{
    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("1E4A70"), 0.55f, Tones.Hex("04102A"));

    protected override void Paint()
    {
        Sky((Tones.Hex("061230"), 0), (Tones.Hex("0E2C56"), 0.2f), (Tones.Hex("2E6E94"), 0.38f), (Tones.Hex("A9DCE6"), 0.47f), (Tones.Hex("5C9FBC"), 0.56f),
            (Tones.Hex("1C4A70"), 0.8f), (Tones.Hex("0A1E3C"), 1));
        Stars(200, 420, Tones.Hex("EAFBFF"));
        for (int band = 0; band < 3; band++)
            DrawPolarLight(band);
        Planet(new(190, 190), 46, Tones.White, Tones.Hex("CFE8F4"), Tones.Hex("5E8CB0"), new(0.5f, -0.2f));
        DrawRidge(500, 170, 0.0062f, 5, "A8D8E8", "D6F2F4");
        Landmark("cold-archive", new(410, 520), 0.95f, Tones.Hex("5C9FBC").Veil(0.15f));
        DrawRidge(560, 190, 0.008f, 15, "8CC4DC", "B8E2EA");
        for (int layer = 0; layer < 3; layer++)
            for (int i = 0; i < 13; i++)
            {
                float x = NearSides(0.27f);
                float aside = Math.Min(x, Width - x) / Width;
                // Crystals shrink away from the sides: the factor is 1.25 at the edge and 1.25 -
                // 0.725 = 0.525 a quarter of the way in. Beyond about 0.43 it would turn negative,
                // so x has to stay near the sides.
                DrawCrystal(x, 716, Random.Between(170, 330) * (1.25f - aside * 2.9f) * (1 - layer * 0.16f), Random.Between(12, 30) * (1 + layer * 0.35f),
                    Random.Between(-26, 26), layer * 0.3f);
            }
        // The ice has its edge at about 700 and must follow the crystals, whose feet at 716 it
        // covers.
        DrawIce();
        for (int i = 0; i < 8; i++)
        {
            float x = i < 4 ? Random.Between(-10, 120) : Random.Between(600, 730);
            DrawCrystal(x, 1290, Random.Between(130, 300), Random.Between(34, 70), Random.Between(-40, 40), 0.75f);
        }
        for (int i = 0; i < 130; i++)
        {
            float size = Random.Between(0.8f, 3);
            var flake = Outline.Circle(Random.Between(0, Width), Random.Between(0, Height), size);
            // Flakes larger than 2.2 are blurred more, as if they were close to the eye and out of
            // focus.
            Ink.Flat(flake, Tones.White.Veil(Random.Between(0.2f, 0.7f)), size > 2.2f ? 1.6f : 0.3f);
        }
    }

    /// <summary>Draws a ridge with snow above, and blue rock below a torn line.</summary>
    void DrawRidge(float foot, float height, float fineness, int seed, string snow, string mist)
    {
        var ridge = Mountains(foot, height, fineness, seed);
        Land(ridge, Tones.Hex(snow), Tones.Hex(mist), foot - height, foot + 70);
        // The rock's edge takes the same ridge values as the outline above, at least 16 lower, so
        // a strip of snow follows the summit line. Different arguments here would let rock and
        // snow drift apart.
        var rock = Below(x => Ridge(x, foot, height, fineness, seed) + 16 + 46 * Noise.Fractal(x * 0.05f, seed + 3, 3) * (0.4f + Aside(x)), 4);
        Land(rock, Tones.Hex("2E6E98").Veil(0.62f), Tones.Hex(mist).Veil(0), foot - height * 1.2f, foot + 30);
        Ink.Side(ridge, new(3, 4), Tones.Hex("F8FFFF").Veil(0.9f), 0.8f);
    }

    void DrawPolarLight(int band)
    {
        var colour = Tones.Hex(band switch { 0 => "5CFFC0", 1 => "6AD8FF", _ => "B48CFF" });
        // The step equals the width of a ray, so the strips meet without overlapping. Since their
        // light is added up, an overlap would show as a bright stripe.
        for (float x = -20; x < Width + 20; x += 4)
        {
            float foot = 120 + band * 70 + 60 * Noise.Fractal(x * 0.005f + band * 9, 71 + band, 3) + 30 * MathF.Sin(x * 0.009f + band);
            float height = 90 + 130 * Noise.Fractal(x * 0.03f, 5 + band, 1);
            using var ray = Brush.Gradient(new(0, foot - height), new(0, foot), (colour.Veil(0), 0), (colour.Veil(0.26f), 0.7f), (colour.Veil(0.07f), 1));
            SKPaint paint = ray;
            // Smoothed edges would show as a line between two rays.
            paint.BlendMode = SKBlendMode.Plus;
            paint.IsAntialias = false;
            Canvas.DrawRect(x, foot - height, 4, height, ray);
        }
    }

    void DrawCrystal(float x, float foot, float height, float width, float lean, float shade)
    {
        Vector2 At(float across, float up) => new(x + across * width, foot - up * height);
        // The lean is a plain distance, not a share of the width, so the tip is worked out without
        // At. The facets share this point and therefore close without a gap.
        var tip = new Vector2(x + lean, foot - height);
        Ink.Flat(Outline.Polygon(At(-1, 0), At(-0.8f, 0.55f), tip, At(0.1f, 0)), Tones.Hex("E8FCFF").Mix(Tones.Hex("3E82AC"), shade));
        Ink.Flat(Outline.Polygon(At(0.1f, 0), tip, At(0.9f, 0.48f), At(1, 0)), Tones.Hex("5AA0C4").Mix(Tones.Hex("123A64"), shade));
        // This middle facet lies partly over the light left one, so it has to come after it.
        Ink.Flat(Outline.Polygon(At(-0.3f, 0), tip, At(0.1f, 0)), Tones.Hex("A8E0F0").Mix(Tones.Hex("2A6894"), shade).Veil(0.8f));
        Ink.Line(Outline.Polyline(At(-0.8f, 0.55f), tip, At(0.9f, 0.48f)), Tones.Hex("F4FFFF").Veil(0.7f), 1.8f);
    }

    void DrawIce()
    {
        Land(Below(x => 700 - 18 * Noise.Fractal(x * 0.01f, 25, 3)), Tones.Hex("9CD0DE"), Tones.Hex("16406A"), 690, Height);
        new Haze(Tones.Hex("E6FCFF"), new(0.0015f, 0.02f), 8, 2.4f, -1.05f, 4).Draw(Canvas, new(360, 880), new(580, 240));
        for (int i = 0; i < 6; i++)
        {
            bool fromLeft = i % 2 == 0;
            // Cracks start just outside alternate sides and head inwards: angles around 0 run to
            // the right, those around 180 to the left. Lower ones are longer and wider.
            DrawCrack(new(fromLeft ? -10 : 730, 760 + i * 84), fromLeft ? Random.Between(-20, 40) : Random.Between(140, 200), 130 + i * 16, 1.2f + i * 0.3f, 2);
        }
    }

    void DrawCrack(Vector2 at, float angle, float length, float width, int branches)
    {
        const int pieces = 7;
        var points = new List<Vector2> { at };
        for (int i = 0; i < pieces; i++)
        {
            angle += Random.Between(-16, 16);
            // Seen at a low angle, cracks run mostly sideways.
            at += Geometry.Polar(angle, length / pieces) * new Vector2(1.9f, 0.55f);
            points.Add(at);
            // Each call passes on one branch level less, which ends the recursion: from 2, a crack
            // has branches of half its length and those have some of a quarter. Branches are drawn
            // before their parent, whose line then covers the joints.
            if (branches > 0 && Random.Chance(0.4f))
                DrawCrack(at, angle + Random.Sign() * Random.Between(30, 70), length * 0.5f, width * 0.6f, branches - 1);
        }
        var crack = Outline.Polyline([.. points]);
        // The dark copy, shifted and wider, must come first so that the pale line lies on top and
        // the crack looks cut into the ice.
        Ink.Line(crack.Move(1.5f, 2.5f), Tones.Hex("0A2A4C").Veil(0.3f), width * 1.5f);
        Ink.Line(crack, Tones.Hex("E8FCFF").Veil(0.4f), width);
    }
}
