namespace Orvo.Art;

/// <summary>Flames leap up round a card and die down. The middle stays thin, so that the card shows through.</summary>
sealed class Blaze(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time) => Fire.Draw(ink, at => Burn(at, time), Colour.Veil(0.7f));

    static (float Cover, float Heat) Burn(Vector2 at, float time)
    {
        float way = (236 - at.Y) / 226;
        float aside = MathF.Abs(at.X - 128) / 84;
        float height = Out(time * 3) * (1 - Part(time, 0.55f, 1.05f)) * (0.3f + 0.6f * MathF.Min(1, aside * aside * 2));
        float unrest = Fire.Unrest(new(at.X * 2.2f, at.Y + time * 330), 40, 21);
        float body = MathF.Min((height - way) * 1.5f, (1 - aside * aside) * 1.3f) + unrest * (0.3f + 0.6f * MathF.Max(0, way));

        // The flames come out of nothing, each at a height of its own.
        float root = Math.Clamp((way - 0.12f * aside * aside + 0.22f * unrest) * 4, 0, 1);
        return (MathF.Min(1, body * 10) * root * root * Math.Clamp(at.Y / 16, 0, 1), 0.5f + body * 0.95f * root);
    }
}
