/*
 * Draws a haze, two spiral arms half a turn apart and five stars outside them; the arms turn one
 * way and the stars circle the other.
 */
namespace Orvo.Art;

/// <summary>A spiral turns over somebody who no longer knows friend from foe.</summary>
sealed class Dizziness(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 5) * (1 - Part(time, 0.75f, 1));
        Haze(ink, new(128, 128), 110, Colour, 0.5f * fade);
        for (int arm = 0; arm < 2; arm++)
        {
            var points = Enumerable.Range(0, 60)
                .Select(i => new Vector2(128, 128) + Geometry.Polar(i * 13 + arm * 180 - time * 520, 4 + i * 1.45f) * new Vector2(1, 0.8f));
            var spiral = Outline.Polyline([.. points]);
            ink.Line(spiral, Colour.Veil(0.7f * fade), 13, 5, SKBlendMode.Plus);
            ink.Line(spiral, (arm == 0 ? Bright : Colour).Veil(fade), 6);
        }
        for (int i = 0; i < 5; i++)
            Star(ink, new Vector2(128, 128) + Geometry.Polar(i * 72 + time * 200, 104) * new Vector2(1, 0.8f), 15 * fade, Colour, time * 300);
    }
}
