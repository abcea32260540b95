namespace Orvo.Art;

/// <summary>Draws a wall that stands upright on its tile: three peaks on their own shadow, clear all round. 256 units square.</summary>
static class Rocks
{
    public static void Draw(Ink ink, RandomStream random, SKColor stone, SKColor gleam)
    {
        ink.Flat(Outline.Oval(128, 200, 108, 36), Tones.Hex("04060D").Veil(0.55f), 7);
        foreach (var (x, foot, width, height) in new[] { (150f, 196f, 62f, 164f), (76, 204, 54, 118), (186, 214, 44, 78), (116, 222, 46, 86) })
        {
            var top = new Vector2(x + random.Between(-10, 10), foot - height * random.Between(0.88f, 1.1f));
            Vector2 left = new(x - width, foot - 8), right = new(x + width, foot - 8), front = new(x + random.Between(-4, 16), foot + 8);
            var shoulder = Vector2.Lerp(top, left, 0.4f) + new Vector2(-9, 0);
            var hip = Vector2.Lerp(top, right, 0.55f) + new Vector2(8, 0);
            using (var lit = Brush.Gradient(top, front, (stone.Lighter(0.3f), 0), (stone.Darker(0.15f), 1)))
                ink.Shaded(Outline.Polygon(top, shoulder, left, front), lit);
            using (var shaded = Brush.Gradient(top, front, (stone.Darker(0.35f), 0), (stone.Darker(0.62f), 1)))
                ink.Shaded(Outline.Polygon(top, front, right, hip), shaded);
            ink.Flat(Outline.Polygon(top, shoulder, Vector2.Lerp(top, front, 0.42f)), stone.Mix(gleam, 0.5f).Lighter(0.3f));
            ink.Line(Outline.Polyline(top, front), gleam.Veil(0.45f), 2);
        }
    }
}
