/*
 * Draws a column down to a sinking foot, wipes its upper end, and from time 0.2 adds two flat
 * rings and fourteen rising sparks, which share one burst value.
 */
namespace Orvo.Art;

/// <summary>Somebody lands: a column of light comes down, bursts on the floor and thins out.</summary>
sealed class Arrival(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = 1 - Part(time, 0.45f, 1);
        // The foot sinks from 30 to 220, the height at which the rings lie, and is there by time
        // 0.25.
        float foot = 30 + 190 * Out(time * 4);
        float width = 52 * (1 - 0.75f * Part(time, 0.3f, 1));
        using (var column = Brush.Gradient(new(128 - width, 0), new(128 + width, 0), (Colour.Veil(0), 0), (Colour.Veil(0.75f * fade), 0.3f),
            (Tones.White.Veil(fade), 0.5f), (Colour.Veil(0.75f * fade), 0.7f), (Colour.Veil(0), 1)))
            ink.Shaded(Outline.Box(128 - width, 6, 128 + width, foot), column, 3);
        // DstOut takes away what is already on the canvas, so this must follow the column and come
        // before the sparks, which climb as high as y 92.
        using (var top = Brush.Gradient(Vector2.Zero, new(0, 110), (Tones.White, 0), (Tones.White.Veil(0), 1)))
            ink.Shaded(Outline.Box(0, 0, 256, 110), top, blend: SKBlendMode.DstOut);
        if (time < 0.2f)
            return;
        float burst = Out((time - 0.2f) * 1.6f);
        Ring(ink, new(128, 220), new Vector2(1, 0.26f) * (20 + 92 * burst), 7 * fade + 0.5f, Colour, fade);
        Ring(ink, new(128, 220), new Vector2(1, 0.26f) * (10 + 56 * burst), 3 * fade + 0.5f, Colour, fade);
        for (int i = 0; i < 14; i++)
        {
            var at = new Vector2(128, 216) + new Vector2(MathF.Cos(i * 2.4f) * 96 * burst, -(20 + i % 5 * 26) * burst);
            Spark(ink, at, -90, 16 * fade, 2.4f * fade, Colour);
        }
    }
}
