namespace Orvo.Art;

using SkiaSharp;

/// <summary>A blow that lands: flash, star, ring and flying splinters.</summary>
sealed class Hit(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var fade = 1 - time;
        Haze(ink, new(128, 128), 100 * (0.6f + 0.4f * time), Colour, 0.9f * fade * fade);
        Ring(ink, new(128, 128), new System.Numerics.Vector2(18 + 88 * Out(time)), 8 * fade + 0.5f, Colour, fade);
        var random = Random();
        for (var i = 0; i < 18; i++)
        {
            var angle = i * 20 + random.Between(-8, 8);
            var way = 20 + 92 * Out(time) * random.Between(0.5f, 1.1f);
            Spark(ink, new System.Numerics.Vector2(128, 128) + Geometry.Polar(angle, way), angle, random.Between(14, 30) * fade, 3.6f * fade, Colour);
        }
        if (time < 0.6f) Star(ink, new(128, 128), 104 * (1 - time * 1.5f), Colour, 12 + 30 * time);
    }
}
