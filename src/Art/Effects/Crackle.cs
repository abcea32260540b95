namespace Orvo.Art;

/// <summary>Sparks that jump up and down a blade. Each frame is another moment, in no order.</summary>
sealed class Crackle(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var random = new RandomStream($"crackle {(int)(time * 3.99f)}", "line");
        for (int i = 0; i < 3; i++)
        {
            float top = random.Between(10, 90);
            float bottom = random.Between(150, 236);
            var points = Enumerable.Range(0, 10)
                .Select(j => new Vector2(128 + random.Between(-74, 74) * MathF.Sin(j / 9f * MathF.PI), float.Lerp(top, bottom, j / 9f)));
            var line = Outline.Polyline([.. points]);
            ink.Line(line, Colour.Veil(0.6f), 16, 6, SKBlendMode.Plus);
            ink.Line(line, Tones.White, 6);
        }
    }
}
