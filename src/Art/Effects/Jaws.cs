/*
 * Draws a head in two halves that part and close on one number, open. Throat, lower half and upper
 * half go into one layer, back to front; once it is closed, the star and sparks of the bite come
 * on top. Each half is drawn round its own zero point and moved into place by Draw, and its shapes
 * are given for the right side and mirrored.
 */
namespace Orvo.Art;

/// <summary>The armoured head of a beast comes out of the dark, gapes and snaps shut.</summary>
sealed class Jaws(SKColor colour) : Effect(colour)
{
    static readonly SKColor hide = Tones.Hex("4A3446"), plate = Tones.Hex("6A4458"), horn = Tones.Hex("E9DCC4");

    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 9) * (1 - Part(time, 0.78f, 1.02f));
        // The fall from 0.4 to 0.56 follows a square, so the jaws start slowly and are fastest as
        // they shut.
        float open = time < 0.4f ? 0.4f + 0.6f * Out(time / 0.25f) : 1 - MathF.Pow(Part(time, 0.4f, 0.56f), 2);
        Haze(ink, new(128, 128), 126, Colour, 0.9f * fade);
        using var veil = new SKPaint { Color = Tones.White.Veil(fade) };
        // The layer fades the head as one picture; with a fade on each shape, those beneath would
        // show through. Restore must close it before the return below.
        ink.Canvas.SaveLayer(veil);
        using (var throat = Brush.Radial(new(128, 136), 66, SKBlendMode.SrcOver, (Tones.Hex("FFF3C8"), 0), (Tones.Hex("FF8A2A"), 0.22f),
            (Colour.Darker(0.45f), 0.55f), (Tones.Night, 1)))
            ink.Shaded(Outline.Oval(128, 134, 68, 18 + 46 * open), throat);
        using (ink.Within(Geometry.Place(new(128, 150 + 42 * open)))) DrawLower(ink);
        using (ink.Within(Geometry.Place(new(128, 122 - 30 * open)))) DrawUpper(ink);
        ink.Canvas.Restore();
        if (time is <= 0.54f or >= 0.85f)
            return;
        // snap falls from 1 at 0.54 to 0 at 0.85, so the star shrinks while the sparks move from
        // 60 out to 110.
        float snap = (0.85f - time) / 0.31f;
        Star(ink, new(128, 140), 120 * snap, Colour);
        for (int i = 0; i < 12; i++)
            Spark(ink, new Vector2(128, 140) + Geometry.Polar(i * 30 + 12, 110 - 50 * snap), i * 30 + 12, 26 * snap, 4 * snap, Colour);
    }

    static void DrawLower(Ink ink)
    {
        DrawFangs(ink, -1, [(10, 8, 20), (27, 5, 24), (60, -12, 20), (44, 0, 44)]);
        ink.Shape(Both("0,8 36,4 62,-12 76,-38! 76,-4 52,28 22,42 0,54!"), hide);
        ink.Shape(Both("0,18 22,16! 14,36 0,50!"), plate);
    }

    void DrawUpper(Ink ink)
    {
        DrawFangs(ink, 1, [(9, 0, 22), (24, -2, 20), (70, 4, 18), (56, 0, 26), (39, -4, 54)]);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            ink.Shape(Outline.Parse("46,-56! 84,-62 104,-86! 102,-46 72,-26!").Transform(Matrix3x2.CreateScale(side, 1)), horn.Darker(0.2f));
        ink.Shape(Both("0,-72 38,-64 70,-42 88,-8! 78,16! 62,2 36,-4 0,4!"), hide);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            var mirror = Matrix3x2.CreateScale(side, 1);
            ink.Glow(Outline.Parse("24,-24! 42,-38 62,-40! 50,-24").Transform(mirror), Tones.Hex("FFB03C"), 6);
            ink.Shape(Outline.Parse("12,-22! 26,-52 74,-58! 60,-42 38,-36").Transform(mirror), plate);
        }
        ink.Shape(Both("0,-86! 14,-54 12,-26 22,-10! 0,2!"), plate.Mix(Colour, 0.25f));
    }

    /// <param name="down">1 for fangs that hang, −1 for those that stand.</param>
    static void DrawFangs(Ink ink, float down, ReadOnlySpan<(float X, float Y, float Length)> fangs)
    {
        // The root is set back by 6 and the length raised by 6, so the tip stays put while the
        // hide, drawn later, covers the root.
        foreach (var (x, y, length) in fangs)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                ink.Shape(Outline.Leaf(new(side * x, y - down * 6), 90 * down, length + 6, 9 + length * 0.18f, side * down * length * 0.16f), horn,
                    contact: 0.5f);
    }

    /// <summary>Makes a whole outline from its right half, which begins and ends in the middle.</summary>
    static Outline Both(string half)
    {
        // The first and last knot lie on the middle line and aren't repeated. The others return in
        // reverse with a minus before x, so x must be written without a sign: "0,18 22,16! 14,36
        // 0,50!" gains "-14,36 -22,16!".
        string[] knots = half.Split(' ');
        return Outline.Parse(string.Join(' ', [.. knots, .. knots[1..^1].Reverse().Select(knot => "-" + knot)]));
    }
}
