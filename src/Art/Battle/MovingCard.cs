/*
 * Renders one frame of a looping card picture. The frame number in the path becomes a time from 0
 * up to 1, which places the light band and the sparks over the still card. The first word of the
 * recipe names the card and seeds the sparks, so all frames share them and differ in phase.
 */
namespace Orvo.Art;

using System.Globalization;

/// <summary>Draws a frame of a card picture that moves: a band of light runs over it, and sparks rise. Paths end in the frame's number.</summary>
static class MovingCard
{
    const int Frames = 8, Sparks = 14;

    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        float width = recipe.Width, height = recipe.Height;
        // Frame 3 gives 0.375, frame 8 starts again at 0, and a name that is no number gives 0.
        float time = int.TryParse(Path.GetFileName(recipe.Path), CultureInfo.InvariantCulture, out int frame) ? frame % Frames / (float)Frames : 0;
        using var card = CardPictures.Draw(CardPath.Of(recipe.Words[0], "l").Card, recipe.Width, recipe.Height);
        canvas.DrawImage(card, 0, 0, Layer.Smooth);
        var ink = new Ink(canvas);
        float x = float.Lerp(-width * 0.6f, width, time);
        float slant = height * GateRing.Lean;
        ink.Flat(Outline.Polygon(new(x + slant, 0), new(x + slant + 36, 0), new(x + 36, height), new(x, height)), Tones.Cream.Veil(0.22f), 12,
            SKBlendMode.Plus);
        var random = new RandomStream(recipe.Words[0], "sparks");
        for (int i = 0; i < Sparks; i++)
        {
            // A spark is smallest at both ends of its way, which hides its jump back.
            float way = (time + random.Unit()) % 1;
            var at = new Vector2(random.Between(0, width), random.Between(0.3f, 1) * height - way * 40);
            ink.Glow(Outline.Circle(at.X, at.Y, 0.4f + 2.2f * MathF.Sin(way * MathF.PI)), Tones.Hex("FFB03C"), 4);
        }
    });
}
