/*
 * Sends thirteen strokes from left to right, one to a row, each wrapping round at its own moment.
 */
namespace Orvo.Art;

/// <summary>Somebody becomes fast: strokes of wind race by.</summary>
sealed class Dash(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 7) * (1 - Part(time, 0.65f, 1));
        for (int i = 0; i < 13; i++)
        {
            float way = (time * 1.7f + i * 0.618f) % 1;
            var at = new Vector2(226 * way + 20, 32 + i * 16);
            // Zero at both ends of the way, so a stroke has vanished when it jumps back to the
            // left.
            float size = fade * MathF.Sin(way * MathF.PI);
            Spark(ink, at, 180, (50 + i % 3 * 24) * size, 6 * size, Colour);
        }
    }
}
