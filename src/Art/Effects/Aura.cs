namespace Orvo.Art;

/// <summary>Small arrows climb along the sides of a card for ever. They keep off its picture: a whole side may wear them at once.</summary>
sealed class Aura(SKColor colour) : Effect(colour)
{
    const int Arrows = 3;

    public override void Draw(Ink ink, float time)
    {
        foreach (float x in (ReadOnlySpan<float>)[66, 190])
        {
            for (int i = 0; i < Arrows; i++)
            {
                float way = (time + i) / Arrows;
                var arrow = Chevron.Transform(Matrix3x2.CreateScale(0.46f, 0.42f) * Geometry.Place(new(x, 190 - way * 140)));
                float strength = MathF.Min(1, 2.4f * MathF.Sin(way * MathF.PI));
                ink.Line(arrow, Tones.Hex("FF6A1E").Veil(strength), 16, 3);
                ink.Line(arrow, Colour.Veil(strength), 7);
                ink.Flat(arrow, Tones.White.Veil(strength));
            }
        }
    }
}
