namespace Orvo.Art;

/// <summary>Draws light and weather that lie over a whole map, clear in the middle.</summary>
static class WeatherPicture
{
    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        var ink = new Ink(canvas);
        var area = new SKRect(0, 0, recipe.Width, recipe.Height);
        switch (recipe.Word(0, "shine", "sunset", "night-front", "night-back"))
        {
            // Sunlight is shown at half its strength at most.
            case "shine":
                DrawCorners(canvas, area, Tones.Hex("FFF0B8"), 0.7f, clear: 0.1f);
                DrawRays(ink, area, Tones.Hex("FFF6D8"), 9, 0.85f);
                break;
            case "sunset":
                ink.Flat(Outline.Box(0, 0, area.Right, area.Bottom), Tones.Hex("FF6A2A").Veil(0.18f));
                DrawCorners(canvas, area, Tones.Hex("E0502A"), 0.9f, clear: 0.28f);
                DrawRays(ink, area, Tones.Hex("FFB06A"), 6, 0.7f);
                break;
            case "night-front": DrawCorners(canvas, area, Tones.Hex("030620"), 1, clear: 0.14f); break;
            default:
                ink.Flat(Outline.Box(0, 0, area.Right, area.Bottom), Tones.Hex("0A1230").Veil(0.5f));
                Scenery.Stars(ink, new("night", "stars"), area, 240, Tones.Hex("DCE8FF"));
                break;
        }
    });

    static void DrawCorners(SKCanvas canvas, SKRect area, SKColor colour, float strength, float clear)
    {
        canvas.Save();
        canvas.Scale(area.Right, area.Bottom);
        using var veil = Brush.Radial(new(0.5f, 0.52f), 0.86f, SKBlendMode.SrcOver, (colour.Veil(0), clear), (colour.Veil(strength), 1));
        canvas.DrawRect(0, 0, 1, 1, veil);
        canvas.Restore();
    }

    /// <summary>Draws shafts of light along the game's slant, lost towards the ground.</summary>
    static void DrawRays(Ink ink, SKRect area, SKColor colour, int count, float strength)
    {
        var random = new RandomStream("weather", "rays");
        float height = area.Bottom;
        float lean = area.Bottom * GateRing.Lean;
        for (int i = 0; i < count; i++)
        {
            float x = random.Between(-0.4f, 0.9f) * area.Right, width = random.Between(20, 90);
            using var light = Brush.Gradient(Vector2.Zero, new(0, height * 0.8f), (colour.Veil(strength), 0), (colour.Veil(0), 1));
            ink.Shaded(Outline.Polygon(new(x, -10), new(x + width, -10), new(x + width * 2.4f + lean, height), new(x + lean, height)), light, 9);
        }
    }
}
