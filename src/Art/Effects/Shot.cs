/*
 * Plays three scenes from left to right: muzzle, flight and strike. Their times overlap, from 0.1
 * to 0.22 and from 0.6 to 0.66, so one runs into the next without an empty frame. Draw hands
 * muzzle and strike their own progress, and the flight the place of the capsule.
 */
namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Muzzle star, a short capsule in flight, ring and sparks where it strikes.</summary>
sealed class Shot(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        if (time < 0.22f) DrawMuzzle(ink, time / 0.22f);
        if (time is > 0.1f and < 0.66f) DrawBolt(ink, 30 + Part(time, 0.1f, 0.66f) * 196);
        if (time >= 0.6f) DrawHit(ink, Part(time, 0.6f, 1));
    }

    void DrawMuzzle(Ink ink, float part)
    {
        for (var i = 0; i < 7; i++) Spark(ink, new(30, 128), -60 + i * 20, (30 + i % 2 * 22) * (0.5f + part), 6, Colour);
        Haze(ink, new(34, 128), 44, Colour, 0.9f);
        ink.Flat(Outline.Circle(34, 128, 12), Tones.White, 2);
    }

    void DrawBolt(Ink ink, float x)
    {
        // The outline has its zero point at x, with the nose 26 ahead and the tail 76 behind.
        var bolt = Outline.Parse("-76,0! -20,-9 14,-10 26,0 14,10 -20,9").Move(x, 128);
        ink.Flat(bolt, Colour.Veil(0.7f), 13, SKBlendMode.Plus);
        ink.Flat(bolt, Colour.Veil(0.95f), 3, SKBlendMode.Plus);
        ink.Flat(Outline.Parse("-50,0! -8,-4.5 12,-5 20,0 12,5 -8,4.5").Move(x, 128), Tones.White, 1);
        for (var i = 0; i < 2; i++) ink.Line(Outline.Oval(x - 30 - i * 26, 128, 5, 15 - i * 3), Colour.Veil(0.6f - i * 0.2f), 2, 0.6f, SKBlendMode.Plus);
    }

    void DrawHit(Ink ink, float part)
    {
        var fade = 1 - part;
        Ring(ink, new(214, 128), new Vector2(12, 20) + new Vector2(20, 56) * Out(part), 5 * fade + 0.5f, Colour, fade);
        var random = Random();
        for (var i = 0; i < 12; i++)
        {
            // Angles from 95 to 260 degrees throw the sparks back to the left, where the shot came
            // from.
            var angle = 95 + i * 15f;
            Spark(ink, new Vector2(216, 128) + Geometry.Polar(angle, 14 + 72 * Out(part) * random.Between(0.5f, 1)), angle, 15 * fade, 3 * fade, Colour);
        }
        if (part < 0.5f) Star(ink, new(214, 128), 40 * (1 - part), Colour, 12);
    }
}
