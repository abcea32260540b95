/*
 * Lays effects over a picture that is already drawn, each one blending with the pixels beneath it.
 * Vignette and Grain paint over a whole area of a canvas, while Dust and Glints scatter small
 * outlines through an Ink. The scattered ones draw their numbers from the caller's stream, so the
 * order of those draws decides the picture. The grain tile is made on first use and then shared.
 */
namespace Orvo.Art;

/// <summary>Adds the last touches to a whole picture.</summary>
static class Finish
{
    static readonly Lazy<SKImage> grain = new(MakeGrain);

    /// <summary>Darkens the corners of an area.</summary>
    public static void Vignette(SKCanvas canvas, SKRect area, SKColor colour, float strength = 0.6f)
    {
        canvas.Save();
        // Maps the area to -1..1 both ways, so the round gradient stretches into an oval that fits
        // it.
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(area.Width / 2, area.Height / 2);
        using (var fill = Brush.Radial(new(0, -0.16f), 1.55f, SKBlendMode.SrcOver, (colour.Veil(0), 0.5f), (colour.Veil(strength), 1)))
            canvas.DrawRect(-1, -1, 2, 2, fill);
        canvas.Restore();
    }

    /// <summary>Adds fine paper grain. Without it large gradients look like plastic.</summary>
    public static void Grain(SKCanvas canvas, SKRect area, float strength = 0.07f)
    {
        using var shader = grain.Value.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Layer.Smooth);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Overlay, Color = SKColors.White.Veil(strength) };
        canvas.DrawRect(area, paint);
    }

    /// <summary>Adds bright specks that float in front of everything.</summary>
    public static void Dust(Ink ink, RandomStream random, SKRect area, SKColor colour, int count = 26)
    {
        for (int i = 0; i < count; i++)
        {
            float size = random.Between(0.8f, 3.4f);
            var speck = Outline.Circle(random.Between(area.Left, area.Right), random.Between(area.Top, area.Bottom), size);
            // Only the larger specks blur widely, as if out of focus: size 3 gets a blur of 2.7,
            // size 2 just 0.3.
            ink.Flat(speck, colour.Veil(random.Between(0.12f, 0.55f)), size > 2.3f ? size * 0.9f : 0.3f, SKBlendMode.Screen);
        }
    }

    /// <summary>Adds four-pointed sparkles, for what is precious.</summary>
    public static void Glints(Ink ink, RandomStream random, SKRect area, SKColor colour, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float size = random.Between(9, 24);
            var place = Geometry.Place(new(random.Between(area.Left, area.Right), random.Between(area.Top, area.Bottom)), scale: size);
            var star = Outline.Parse("0,-1! 0.09,-0.09! 0.62,0! 0.09,0.09! 0,1! -0.09,0.09! -0.62,0! -0.09,-0.09!").Transform(place);
            // The coloured glow goes first, so that the sharp white star stays on top.
            ink.Flat(star, colour.Veil(0.8f), size * 0.3f, SKBlendMode.Plus);
            ink.Flat(star, Tones.White.Veil(0.95f));
        }
    }

    static SKImage MakeGrain()
    {
        const int size = 256;
        var random = new RandomStream("grain", "paper");
        byte[] pixels = new byte[size * size];
        for (int i = 0; i < pixels.Length; i++)
        {
            float sum = random.Unit() + random.Unit() + random.Unit() + random.Unit() - 2;
            // Centres on 128, which Overlay leaves almost unchanged. A sum of 0.5 gives 188; 1.5
            // would give 308, so it is clamped to fit a byte.
            pixels[i] = (byte)Math.Clamp(128 + sum * 120, 0, 255);
        }
        return SKImage.FromPixelCopy(new SKImageInfo(size, size, SKColorType.Gray8, SKAlphaType.Opaque), pixels);
    }
}
