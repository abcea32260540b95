namespace Orvo.Art;

/// <summary>Draws fire point by point in the square of an effect: torn edges, and tones that follow its heat in soft steps.</summary>
static class Fire
{
    const int Points = 256, Steps = 9;

    static readonly SKColor[] tones = [.. ((string[])["241A2E", "4A2234", "A8281E", "F0601E", "FFA62E", "FFE27A", "FFFDF0"]).Select(Tones.Hex)];

    /// <param name="flame">Finds for a place how much of it is covered, and its heat from soot (0) to white (1).</param>
    /// <param name="glow">The light that it throws round itself.</param>
    public static void Draw(Ink ink, Func<Vector2, (float Cover, float Heat)> flame, SKColor glow)
    {
        var pixels = new SKColor[Points * Points];
        for (int i = 0; i < pixels.Length; i++)
        {
            var (cover, heat) = flame(new Vector2(i % Points + 0.5f, i / Points + 0.5f));
            if (cover > 0)
                pixels[i] = ToneOf(heat).Veil(cover);
        }
        using var bitmap = new SKBitmap(Points, Points) { Pixels = pixels };
        using var picture = SKImage.FromBitmap(bitmap);
        var square = SKRect.Create(Points, Points);
        using (var light = Brush.Picture(SKBlendMode.Plus, glow, 9)) ink.Canvas.DrawImage(picture, square, Layer.Smooth, light);
        ink.Canvas.DrawImage(picture, square, Layer.Smooth);
    }

    /// <summary>Finds the height of waves about 0 that are some units long.</summary>
    public static float Unrest(Vector2 at, float length, int seed) => Noise.Fractal(at.X / length, at.Y / length, seed, 3) * 2 - 1;

    static SKColor ToneOf(float heat)
    {
        float stepped = heat - MathF.Sin(heat * Steps * MathF.Tau) / (Steps * MathF.Tau);
        float place = Math.Clamp(stepped, 0, 1) * (tones.Length - 1.001f);
        return tones[(int)place].Mix(tones[(int)place + 1], place % 1);
    }
}
