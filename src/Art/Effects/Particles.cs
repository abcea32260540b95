/*
 * Turns a recipe into one image: its first word chooses the picture, its second gives the colour
 * in hex. Shapes are given in a square of 100 by 100 units, which the canvas scales to the size of
 * the recipe. Glow, spark, halo, star and blast use Disc for their soft light; ray, streak and
 * laser have methods of their own.
 */
namespace Orvo.Art;

/// <summary>Draws the single pictures that particles, trails and glows are made of. They are white or coloured light on a clear ground.</summary>
static class Particles
{
    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        // Width and height scale apart, so a recipe that isn't square stretches its picture.
        canvas.Scale(recipe.Width / 100f, recipe.Height / 100f);
        Draw(new(canvas), recipe.Words[0], Tones.Hex(recipe.Words[1]));
    });

    /// <summary>
    /// Later shapes lie over earlier ones, so broad soft light comes before a bright core. An
    /// unknown kind raises an exception instead of giving an empty image.
    /// </summary>
    static void Draw(Ink ink, string kind, SKColor colour)
    {
        var bright = colour.Mix(Tones.White, 0.7f);
        var centre = new Vector2(50, 50);
        switch (kind)
        {
            case "glow": Disc(ink, 50, colour, (1, 0), (0.5f, 0.35f), (0.14f, 0.7f), (0, 1)); break;
            case "spark": Disc(ink, 50, colour, (1, 0), (0.9f, 0.14f), (0.3f, 0.3f), (0.06f, 0.6f), (0, 1)); break;
            case "halo":
                Disc(ink, 50, colour, (0.95f, 0), (0.6f, 0.2f), (0.25f, 0.6f), (0, 1));
                // The rays stand 15 degrees apart, are 4.8 degrees wide at the foot, and reach 49
                // and 38 by turns.
                for (int i = 0; i < 24; i++)
                    ink.Flat(Outline.Polygon(centre + Geometry.Polar(i * 15 - 2.4f, 8), centre + Geometry.Polar(i * 15, i % 2 == 0 ? 49 : 38),
                        centre + Geometry.Polar(i * 15 + 2.4f, 8)), bright.Veil(0.4f), 1.4f);
                break;
            case "ring":
                ink.Line(Outline.Circle(50, 50, 42), colour.Veil(0.7f), 7, 3);
                ink.Line(Outline.Circle(50, 50, 42), bright, 2.4f);
                break;
            case "star":
                Disc(ink, 44, colour, (0.7f, 0), (0.2f, 0.4f), (0, 1));
                // Eight corners lie 49 and 6 from the centre by turns, which gives four thin
                // points.
                ink.Flat(Outline.Polygon([.. Enumerable.Range(0, 8).Select(i => centre + Geometry.Polar(i * 45 - 90, i % 2 == 0 ? 49 : 6))]), bright, 0.4f);
                break;
            case "blast":
                new Cloud(Tones.Hex("C8321E"), colour, default) { Fineness = 1.5f }
                    .Draw(ink.Canvas, [(new(50, 36), 22), (new(34, 52), 21), (new(66, 52), 22), (new(50, 66), 20)], "blast");
                Disc(ink, 34, Tones.Hex("FFE27A"), (1, 0), (0.8f, 0.4f), (0, 1));
                break;
            case "ray": Across(ink, colour, bright, fadeTop: true); break;
            case "streak": Streak(ink, colour); break;
            case "laser": Along(ink, colour, bright); break;
            case "flame":
                ink.Flat(Outline.Parse("50,2! 76,44 80,70 50,96 20,70 24,44"), colour.Veil(0.7f), 5);
                ink.Flat(Outline.Parse("50,30! 66,58 66,76 50,90 34,76 34,58"), bright, 3);
                break;
            case "puff":
                new Cloud(colour.Darker(0.5f), colour, default) { Fineness = 1.5f }
                    .Draw(ink.Canvas, [(new(50, 38), 22), (new(36, 56), 22), (new(64, 56), 22), (new(50, 64), 20)], "puff");
                break;
            default: throw new KeyNotFoundException($"No particle {kind}");
        }
    }

    /// <summary>
    /// Steps go from the centre (At 0) to the rim (At 1) and end with strength 0, so the disc has
    /// no hard edge. The tone leaves white on the way: At 0 is white, 0.14 is 72 per cent white and
    /// 0.5 is the plain colour.
    /// </summary>
    static void Disc(Ink ink, float radius, SKColor colour, params (float Strength, float At)[] steps)
    {
        using var fill = Brush.Radial(new(50, 50), radius, SKBlendMode.SrcOver,
            [.. steps.Select(step => (colour.Mix(Tones.White, 1 - step.At * 2).Veil(step.Strength), step.At))]);
        ink.Canvas.DrawCircle(50, 50, radius, fill);
    }

    /// <summary>Draws an upright beam that is lost towards its top.</summary>
    static void Across(Ink ink, SKColor colour, SKColor bright, bool fadeTop)
    {
        using (var side = Brush.Gradient(new(0, 0), new(100, 0), (colour.Veil(0), 0), (colour.Veil(0.7f), 0.34f), (bright, 0.5f), (colour.Veil(0.7f), 0.66f),
            (colour.Veil(0), 1)))
            ink.Canvas.DrawRect(0, 0, 100, 100, side);
        if (!fadeTop)
            return;
        // DstIn adds no colour but keeps what is on the canvas in proportion to the alpha of this
        // gradient: nothing at the top, all of it from 70 down. The beam must therefore be drawn
        // first.
        using var fade = Brush.Gradient(new(0, 0), new(0, 100), (Tones.White.Veil(0), 0), (Tones.White, 0.7f), (Tones.White, 1));
        ((SKPaint)fade).BlendMode = SKBlendMode.DstIn;
        ink.Canvas.DrawRect(0, 0, 100, 100, fade);
    }

    /// <summary>Draws a needle of light that swells towards its head at the right.</summary>
    static void Streak(Ink ink, SKColor colour)
    {
        var needle = Outline.Parse("1,50! 50,38 86,32 98,50! 86,68 50,62");
        ink.Flat(needle, colour, 7);
        ink.Flat(needle, colour, 2);
        ink.Flat(Outline.Parse("8,50! 86,42 96,50! 86,58"), Tones.White, 1);
    }

    /// <summary>Draws a lying beam that may be stretched to any length.</summary>
    static void Along(Ink ink, SKColor colour, SKColor bright)
    {
        // The tones change only from top to bottom, so a stretch along x leaves the beam as it is.
        using var beam = Brush.Gradient(new(0, 0), new(0, 100), (colour.Veil(0), 0), (colour.Veil(0.4f), 0.3f), (bright, 0.46f), (Tones.White, 0.5f),
            (bright, 0.54f), (colour.Veil(0.4f), 0.7f), (colour.Veil(0), 1));
        ink.Canvas.DrawRect(0, 0, 100, 100, beam);
    }
}
