namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Smoke and fire as heaps of round lumps in a few flat tones. Each tone is drawn over the whole heap before the next,
/// so the lumps melt into one body instead of looking like balls.</summary>
static class Billows
{
    /// <param name="tone">colour of a lump for each step from the shadow below to the lit top</param>
    /// <param name="steps">number of tones</param>
    public static void Draw(Ink ink, IReadOnlyList<(Vector2 At, float Size)> lumps, int steps, Func<int, int, SKColor> tone)
    {
        for (var step = 0; step < steps; step++)
        {
            // The lowest tone peeps out below; each further one is smaller and closer to the light.
            var up = step - 1;
            var part = up <= 0 ? 1 - up * 0.09f : 1 - up * 0.21f;
            for (var i = 0; i < lumps.Count; i++)
            {
                var (at, size) = lumps[i];
                var centre = at + new Vector2(-0.17f, -0.24f) * size * up;
                using var fill = Brush.Fill(tone(step, i));
                ink.Canvas.DrawCircle(centre, size * part, fill);
            }
        }
    }
}
