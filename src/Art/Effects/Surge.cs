/*
 * Draws up to three arrows that follow one another up the card, each a fading tail with a chevron
 * over it.
 */
namespace Orvo.Art;

/// <summary>Broad arrows that rise through a card when its values grow. Upside down, they sink.</summary>
sealed class Surge(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        for (int i = 0; i < 3; i++)
        {
            // Each arrow starts 0.16 of the time after the one before: the third sets out at 0.32
            // and is gone by about 0.99.
            float way = time * 1.5f - i * 0.24f;
            if (way is <= 0 or >= 1)
                continue;
            var at = new Vector2(128, 214 - way * 170);
            float bright = MathF.Min(1, 1.7f * MathF.Sin(way * MathF.PI));
            using (var tail = Brush.Gradient(at, at + new Vector2(0, 70), (Colour.Veil(0.6f * bright), 0), (Colour.Veil(0), 1)))
                ink.Shaded(Outline.Polygon(at, at + new Vector2(44, 26), at + new Vector2(44, 70), at + new Vector2(-44, 70), at + new Vector2(-44, 26)),
                    tail, 3);
            // Later arrows are smaller: 1, 0.88 and 0.76.
            Shine(ink, Chevron.Transform(Geometry.Place(at, 0, 1 - i * 0.12f)), bright);
        }
    }
}
