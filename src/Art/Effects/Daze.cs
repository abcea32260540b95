/*
 * Draws the orbit as a flat oval, then five stars on it, each placed, turned and sized by its
 * angle.
 */
namespace Orvo.Art;

/// <summary>Small stars that circle over a stunned head, for ever.</summary>
sealed class Daze(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        ink.Line(Outline.Oval(128, 70, 84, 22), Colour.Veil(0.8f), 6, 2, SKBlendMode.Plus);
        for (int i = 0; i < 5; i++)
        {
            // In one run each star moves 72 degrees, just to where the next one began, so the loop
            // has no seam.
            float angle = (i + time) * 72;
            var place = Geometry.Polar(angle, 1);
            // 0 at the top of the oval, 1 at the bottom: the points of a star reach 14 units at
            // the far side and 28 at the near one.
            float near = (place.Y + 1) / 2;
            var at = new Vector2(128 + place.X * 84, 70 + place.Y * 22);
            var star = Outline.Polygon([.. Enumerable.Range(0, 10)
                .Select(j => at + Geometry.Polar(angle + j * 36, (j % 2 == 0 ? 1 : 0.46f) * (14 + 14 * near)))]);
            ink.Line(star, Colour.Veil(0.7f), 10, 6, SKBlendMode.Plus);
            ink.Shape(star, Colour, contact: 0, shade: 0.4f);
        }
    }
}
