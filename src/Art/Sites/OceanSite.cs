/*
 * Paints a moonlit sea from far to near, so later calls in Paint cover earlier ones. Horizon
 * places the gate, the stacks and the water; moon places the disc, the lit side of the stacks and
 * the path of light. The outlines of stacks and swells come from seeded noise, while houses,
 * ripples, drops and birds use the shared Random stream, so a changed count there shifts what is
 * drawn afterwards.
 */
namespace Orvo.Art;

/// <summary>Mirrowen: the moon and its path on the water, stacks with lit towns, the drowned gate that still glows, swells with foam.</summary>
sealed class OceanSite() : Site("ocean")
{
    /// <summary>
    /// Must match the jump in the Sky stops: 0.455 and 0.458 of 1280 put it between 582 and 586.
    /// </summary>
    const float Horizon = 584;

    static readonly Vector2 moon = new(500, 330);

    protected override (SKColor, float, SKColor) Mood => (Tones.Hex("1C5674"), 0.46f, Tones.Hex("04142A"));

    protected override void Paint()
    {
        Sky((Tones.Hex("0B1F45"), 0), (Tones.Hex("1E4E86"), 0.2f), (Tones.Hex("6FA8C8"), 0.36f), (Tones.Hex("F2D6B8"), 0.455f), (Tones.Hex("2E7A98"), 0.458f),
            (Tones.Hex("155272"), 0.65f), (Tones.Hex("082844"), 1));
        Glow(moon, 320, Tones.Hex("FFE6C4"), 0.5f);
        Planet(moon, 104, Tones.Hex("FFF8E6"), Tones.Hex("F4D8B8"), Tones.Hex("9C9CB8"), new(-0.5f, -0.3f), 8);
        Stars(90, 300, Tones.White);
        new Haze(Tones.White, new(0.0022f, 0.011f), 12, 3.6f, -1.65f, 6).Draw(Canvas, new(300, 450), new(640, 150));
        new Haze(Tones.Hex("FFD9BE"), new(0.003f, 0.014f), 44, 3.6f, -1.75f, 6).Draw(Canvas, new(420, 510), new(580, 74));
        DrawGate(new(330, Horizon + 6), 92);
        // The feet step down from Horizon to Horizon + 36 in drawing order, so a nearer stack
        // covers a farther one. The water comes later and runs over their feet.
        DrawStack(214, 30, 60, Horizon, Tones.Hex("7FA0B8"), town: false);
        DrawStack(636, 70, 150, Horizon + 8, Tones.Hex("5E86A4"), town: true);
        DrawStack(96, 110, 250, Horizon + 20, Tones.Hex("3E6A8C"), town: true);
        DrawStack(690, 90, 90, Horizon + 36, Tones.Hex("35607F"), town: false);
        DrawWater();
        for (int i = 0; i < 5; i++)
            DrawSwell(i);
        DrawBirds();
    }

    /// <summary>Draws the drowned gate: half of its ring stands above the water and is still lit.</summary>
    void DrawGate(Vector2 at, float radius)
    {
        // Cuts the ring at the waterline, at.Y. The reflection lies below that line, so it must
        // wait until this clip ends.
        using (Ink.Inside(Outline.Box(0, 0, Width, at.Y)))
        {
            Glow(at, radius * 1.7f, Tones.Hex("8FF5FF"), 0.55f);
            foreach (float half in (ReadOnlySpan<float>)[-1, 1])
            {
                var ring = GateRing.Half(at, radius, radius * 1.22f, half);
                Land(ring, Tones.Hex("9AC0D4"), Tones.Hex("3E6E8E"), at.Y - radius * 1.2f, at.Y);
                Ink.Side(ring, new(3, 3), Tones.Hex("F0FAFF").Veil(0.8f), 0.8f);
            }
            Ink.Line(Outline.Circle(at.X, at.Y, radius * 0.95f), Tones.Hex("5CE4FF").Veil(0.7f), 7, 5, SKBlendMode.Plus);
            Ink.Line(Outline.Circle(at.X, at.Y, radius * 0.95f), Tones.Hex("E4FDFF").Veil(0.95f), 2.4f);
        }
        Ink.Flat(Outline.Oval(at.X, at.Y + 14, radius * 1.1f, 9), Tones.Hex("8FF5FF").Veil(0.4f), 7, SKBlendMode.Screen);
    }

    void DrawStack(float x, float width, float height, float foot, SKColor colour, bool town)
    {
        // Noise seeded by the position gives each stack its own outline without taking numbers
        // from Random.
        int seed = (int)x;
        // Finds a point on the left (-1) or right (1) edge, with up from 0 at the foot to 1 at the
        // top. Before sine and noise, the edge stands 0.56 of the width from the middle at the
        // foot and 0.42 at the top.
        Vector2 Side(int side, float up)
        {
            float wobble = 0.56f - 0.14f * up + 0.05f * MathF.Sin(up * 8 + side * 2) + 0.14f * (Noise.Fractal(up * 9, seed + side * 50, 2) - 0.5f);
            return new(x + side * width * wobble, foot - height * up);
        }
        // Runs up the left edge and down the right one, so that the polygon does not cross itself.
        var rock = Outline.Polygon([.. Enumerable.Range(0, 15).Select(i => Side(-1, i / 14f)), .. Enumerable.Range(0, 15).Select(i => Side(1, 1 - i / 14f))]);
        // Houses come before the rock, which then hides the 8 units by which their walls reach
        // below its top.
        if (town)
            for (int i = 0; i < 6; i++)
                DrawHouse(x - width * 0.36f + i * width * 0.14f, foot - height, Random.Between(22, 64), colour);
        Land(rock, colour.Lighter(0.12f), colour.Darker(0.25f), foot - height, foot);
        using (Ink.Inside(rock))
            for (int i = 0; i < 9; i++)
            {
                float y = foot - height + i * height / 9 + Random.Between(-4, 4);
                Ink.Flat(Outline.Box(x - width, y, x + width, y + Random.Between(1, 4)), colour.Darker(0.4f).Veil(0.3f), 0.7f);
            }
        Ink.Side(rock, new(16, -4), Tones.Hex("0A2440").Veil(0.4f), 6);
        // The sign changes at the moon's x of 500: stacks at 96 and 214 get -7, those at 636 and
        // 690 get 7, so the warm edge swaps sides.
        Ink.Side(rock, new(x < moon.X ? -7 : 7, 4), Tones.Hex("FFE6C8").Veil(0.55f), 2);
        var grass = new Outline([Knot.Sharp(new(x - width * 0.46f, foot - height * 0.95f)), new(new(x - width * 0.2f, foot - height * 1.06f)),
            new(new(x + width * 0.2f, foot - height * 1.07f)), Knot.Sharp(new(x + width * 0.48f, foot - height * 0.92f)), new(new(x, foot - height * 0.95f))]);
        Ink.Flat(grass, colour.Mix(Tones.Hex("3E8A6A"), 0.6f));
        // Foam where the water breaks, and the dark reflection below.
        for (int i = 0; i < 12; i++)
            Ink.Flat(Outline.Oval(x + Random.Between(-6, 6), foot + 5 + i * height * 0.05f, width * (0.5f - i * 0.025f), height * 0.018f),
                colour.Darker(0.3f).Veil(0.34f - i * 0.024f), 2);
        for (int i = 0; i < 9; i++)
            Ink.Flat(Outline.Oval(x + Random.Between(-0.6f, 0.6f) * width, foot + Random.Between(-2, 4), Random.Between(4, 12) * width / 60, 2.2f),
                Tones.Hex("F0FCFF").Veil(0.8f), 0.8f);
    }

    void DrawHouse(float x, float foot, float height, SKColor colour)
    {
        Ink.Flat(Outline.Polygon(new(x - 7, foot + 8), new(x - 7, foot - height), new(x, foot - height - 14), new(x + 7, foot - height),
            new(x + 7, foot + 8)), colour.Darker(0.3f));
        // Rows are 11 apart and stop short of the foot: a height of 22 gives two, 64 gives six.
        // Each row is lit or left dark by its own draw.
        for (int i = 0; i * 11 < height - 8; i++)
            if (Random.Chance(0.6f))
                Ink.Flat(Outline.Box(x - 3, foot - height + 6 + i * 11, x + 3, foot - height + 12 + i * 11), Tones.Hex("FFE09A"));
    }

    void DrawWater()
    {
        for (int i = 0; i < 320; i++)
        {
            // The power crowds ripples towards the horizon: a draw of 0.5 gives y = 818, well
            // above the middle of the range from 590 to 1280.
            float y = Horizon + 6 + MathF.Pow(Random.Unit(), 1.6f) * 690;
            // Ripples grow with nearness, from about 0.3 at the horizon to 2 at the foot of the
            // picture.
            float size = 0.3f + (y - Horizon) / 400;
            float x = Random.Between(-40, Width + 40);
            var ripple = new Outline([Knot.Sharp(new(x - 44 * size, y)), new(new(x, y - 3.6f * size)), Knot.Sharp(new(x + 44 * size, y)),
                new(new(x, y + 1.2f * size))]);
            Ink.Flat(ripple, Tones.Hex(Random.Chance(0.5f) ? "BDEBF2" : "0A3450").Veil(Random.Between(0.1f, 0.34f)));
        }
        for (int i = 0; i < 52; i++)
        {
            // The square widens the gaps towards the viewer, from y = 592 to 1164. The veil below
            // falls by 0.013 a step and would reach zero at step 60, so 52 steps stay visible.
            float y = Horizon + 8 + i * i * 0.22f, spread = 24 + i * 1.6f;
            Ink.Flat(Outline.Oval(moon.X + Random.Between(-spread, spread), y, Random.Between(8, 30) * (1 + i * 0.02f), 1.2f + i * 0.05f),
                Tones.Hex("FFF0D0").Veil(0.78f - i * 0.013f), 1, SKBlendMode.Screen);
        }
    }

    /// <summary>Draws a wave that leans to one side, glows where it is thin, and trails foam down its face.</summary>
    void DrawSwell(int i)
    {
        int foot = 930 + i * 82;
        float size = 0.8f + i * 0.36f;
        // A lower rate makes nearer waves longer: about 500 units for the first swell and 860 for
        // the last.
        float Phase(float x) => x * (0.0125f - i * 0.0013f) + i * 2.4f;
        // Gives 0 in a trough and 1 on a crest, and hides the inherited constant of the same name
        // here. The inner sine makes the wave lean; the power narrows crests and widens troughs.
        float Height(float x) => MathF.Pow(0.5f + 0.5f * MathF.Sin(Phase(x) + 0.55f * MathF.Sin(Phase(x))), 1.8f);
        // Since y grows downwards, subtracting lifts the crest above foot.
        float Crest(float x) => foot - (40 * Height(x) + 7 * Noise.Fractal(x * 0.04f / size, i, 3)) * size;
        var wave = Below(Crest, 3);
        // Dividing by 4 takes five swells from the first colour to the second; another count needs
        // another divisor.
        var colour = Tones.Hex("1A6488").Mix(Tones.Hex("082C4C"), i / 4f);
        Land(wave, colour.Mix(Tones.Hex("3CC8C0"), 0.5f), colour.Darker(0.4f), foot - 46 * size, foot + 30 * size);
        using (Ink.Inside(wave)) Ink.Line(Along(x => Crest(x) + 6), Tones.Hex("6AE0D8").Veil(0.3f), 12 * size, 7);
        // The far swells lie under the cards and must stay quiet.
        Foam.Draw(Canvas, new(0, foot - 72 * size, Width, foot + 60 * size), Crest, Height, size, seed: i, 0.3f + i * 0.22f);
        for (int drop = 0; drop < 260; drop++)
        {
            float x = Random.Between(0, Width);
            // The product of two draws leans towards 0, so most drops stay close to the crest.
            // Those that fly farther go up and to the left, and shrink.
            float flight = Random.Unit() * Random.Unit();
            if (Height(x) < 0.7f)
                continue;
            Ink.Flat(Outline.Circle(x - flight * 30 * size, Crest(x) - flight * 30 * size, (1.3f - flight) * size * Random.Between(0.4f, 1)),
                Tones.White.Veil(0.2f + i * 0.16f));
        }
    }

    void DrawBirds()
    {
        for (int i = 0; i < 7; i++)
        {
            float x = Random.Between(120, 430), y = Random.Between(210, 400), size = Random.Between(7, 15);
            // The bird is drawn in units from -1 to 1 and then scaled, so size is half its
            // wingspan.
            Ink.Line(Outline.Parse("-1,-0.3 -0.4,-0.5 0,0 0.4,-0.5 1,-0.3", closed: false).Transform(Geometry.Place(new(x, y), scale: size)),
                Tones.Hex("17375C").Veil(0.7f), 2);
        }
    }

    /// <summary>
    /// Samples 150 points from x = -12 to 733, so both ends of the line lie outside the picture.
    /// </summary>
    static Outline Along(Func<float, float> line) => Outline.Polyline([.. Enumerable.Range(0, 150).Select(i => new Vector2(-12 + i * 5, line(-12 + i * 5)))]);
}
