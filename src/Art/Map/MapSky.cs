namespace Orvo.Art;

/// <summary>Draws soft clouds and stars under a map. The edges meet, so the picture can slide for ever.</summary>
static class MapSky
{
    public static SKImage Draw(Recipe recipe) => Layer.Draw(recipe.Width, recipe.Height, canvas =>
    {
        string theme = TilePicture.ThemeOf(recipe);
        var (ground, clouds, star) = theme switch
        {
            "deck" => ("070C1E", "1E4A86 2C2F7A 3FA0C8", "E4ECFF"),
            "ruin" => ("23151C", "7A4030 4A2A48 D08A50", "FFE6C8"),
            _ => ("0C0A1E", "4A2A8C 1E5A6E A85AC8", "F0E4FF"),
        };
        canvas.Clear(Tones.Hex(ground));
        string[] colours = clouds.Split(' ');
        for (int i = 0; i < colours.Length; i++)
            DrawCloud(canvas, recipe, Tones.Hex(colours[i]), i);
        var ink = new Ink(canvas);
        var random = new RandomStream(theme, "map sky");
        for (int i = 0; i < recipe.Width / 5; i++)
        {
            var at = new Vector2(random.Between(0, recipe.Width), random.Between(0, recipe.Height));
            float size = random.Unit() * random.Unit() * 2 + 0.5f, bright = random.Between(0.25f, 0.8f);
            Repeated(at, recipe, copy =>
            {
                if (size > 1.7f)
                    ink.Flat(Outline.Circle(copy.X, copy.Y, size * 3), Tones.Hex(star).Veil(0.25f), 3, SKBlendMode.Plus);
                ink.Flat(Outline.Circle(copy.X, copy.Y, size), Tones.Hex(star).Veil(bright));
            });
        }
    });

    static void DrawCloud(SKCanvas canvas, Recipe recipe, SKColor colour, int layer)
    {
        float part = 1 / 255f;
        using var tint = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, colour.Red * part, 0, 0, 0, 0, colour.Green * part, 0, 0, 0, 0, colour.Blue * part, 0,
            0, 0, 2.6f, -1 - layer * 0.2f]);
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(4f / recipe.Height, 4f / recipe.Height, 5, layer * 17 + 1,
            new SKSizeI(recipe.Width, recipe.Height));
        using var paint = new SKPaint { Shader = noise, ColorFilter = tint, BlendMode = SKBlendMode.Screen };
        canvas.DrawRect(0, 0, recipe.Width, recipe.Height, paint);
    }

    /// <summary>Draws something again on the other side where it crosses an edge.</summary>
    static void Repeated(Vector2 at, Recipe recipe, Action<Vector2> draw)
    {
        const int reach = 12;
        for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++)
            {
                var copy = at + new Vector2(x * recipe.Width, y * recipe.Height);
                if (copy.X > -reach && copy.X < recipe.Width + reach && copy.Y > -reach && copy.Y < recipe.Height + reach)
                    draw(copy);
            }
    }
}
