/*
 * Uncovers a fixed dome from the bottom up: an outer clip with a climbing upper edge bounds it,
 * and an inner clip keeps tint, cells and gleam within its outline. The rim is drawn after the
 * inner clip ends, so that its glow can spread outwards. Until the climb is nearly done, a bright
 * oval marks the edge.
 */
namespace Orvo.Art;

/// <summary>A dome rises and its hexagons light up from the middle.</summary>
sealed class Shield(SKColor colour) : Effect(colour)
{
    static readonly Outline dome = Outline.Parse("128,22 196,36 232,96 232,150 204,214 128,238 52,214 24,150 24,96 60,36");

    public override void Draw(Ink ink, float time)
    {
        float grown = Out(time / 0.4f);
        float fade = 1 - Part(time, 0.7f, 1);
        // The edge goes from 240, below the foot of the dome at 238, to 18, above its peak at 22.
        float top = 240 - 222 * grown;
        using (ink.Inside(Outline.Box(0, top, 256, 256)))
        {
            using (ink.Inside(dome))
            {
                ink.Flat(dome, Colour.Veil(0.13f * fade));
                DrawCells(ink, time, fade);
                ink.Flat(Outline.Parse("58,66! 84,44 118,36! 96,56 76,84 66,112!"), Tones.White.Veil(0.4f * fade), 2);
            }
            ink.Side(dome, Vector2.Zero, Colour.Veil(0.9f * fade), 24);
            ink.Line(dome, Colour.Veil(0.9f * fade), 6, 5, SKBlendMode.Plus);
            ink.Line(dome, Bright.Veil(fade), 2.6f);
        }
        if (grown > 0.9f)
            return;
        // The oval follows the width of the dome roughly: its half width is 68 at grown 0.2, 110
        // at 0.5 and 55 at 0.9.
        float rim = 96 * MathF.Sin(MathF.Max(0.2f, grown) * 3) + 14;
        ink.Flat(Outline.Oval(128, top, rim, 8), Colour.Veil(0.8f), 9, SKBlendMode.Plus);
        ink.Flat(Outline.Oval(128, top, rim, 4), Tones.White.Veil(0.9f), 2);
    }

    void DrawCells(Ink ink, float time, float fade)
    {
        for (int row = -1; row < 12; row++)
            for (int column = -1; column < 11; column++)
            {
                // Odd rows shift by half a cell, and 23.4 is about 27 * 0.866, so the hexagons
                // nest; they would touch at a radius of 15.6, and 14.2 leaves a gap.
                var centre = new Vector2(column * 27 + (row % 2 == 0 ? 0 : 13.5f), row * 23.4f);
                float away = Vector2.Distance(centre, new(128, 128)) / 128;
                // The wave is 1 where away equals time * 1.5: at time 0.4 that is 0.6 * 128 = 77
                // from the middle.
                float wave = MathF.Exp(-MathF.Pow((away - time * 1.5f) * 4.5f, 2));
                var cell = Outline.Polygon([.. Enumerable.Range(0, 6).Select(i => centre + Geometry.Polar(i * 60 + 30, 14.2f))]);
                if (wave > 0.15f)
                    ink.Flat(cell, Colour.Mix(Tones.White, 0.4f).Veil(0.55f * wave * fade));
                ink.Line(cell, Colour.Mix(Tones.White, 0.35f).Veil((0.14f + 0.5f * away * away + 0.5f * wave) * fade), 1.5f);
            }
    }
}
