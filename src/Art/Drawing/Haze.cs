namespace Orvo.Art;

/// <summary>A cloud of fractal noise in one colour.</summary>
/// <param name="Fine">The frequency of the noise across and down. Wide clouds are finer downwards.</param>
/// <param name="Gain">The contrast.</param>
/// <param name="Base">A number that is added to the noise. The lower, the more holes.</param>
readonly record struct Haze(SKColor Colour, Vector2 Fine, int Seed, float Gain, float Base, int Layers = 5)
{
    /// <summary>Draws the cloud inside an oval with soft edges.</summary>
    public void Draw(SKCanvas canvas, Vector2 at, Vector2 radius, float lean = 0, SKBlendMode blend = SKBlendMode.Screen, bool oval = true)
    {
        // Clouds are soft: half the size costs a quarter and looks the same.
        const float part = 0.5f;
        var haze = this;
        using var cloud = Layer.Draw((int)(radius.X * 2 * part), (int)(radius.Y * 2 * part), layer =>
        {
            layer.Scale(part);
            layer.Translate(radius.X, radius.Y);
            haze.Fill(layer, at, radius);
            if (!oval)
                return;
            layer.Scale(radius.X, radius.Y);
            using var mask = Brush.Radial(Vector2.Zero, 1, SKBlendMode.DstIn, (Tones.White, 0), (Tones.White.Veil(0.7f), 0.45f), (Tones.White.Veil(0), 1));
            layer.DrawRect(-1, -1, 2, 2, mask);
        });
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(lean);
        using (var brush = Brush.Picture(blend)) canvas.DrawImage(cloud, new SKRect(-radius.X, -radius.Y, radius.X, radius.Y), Layer.Smooth, brush);
        canvas.Restore();
    }

    void Fill(SKCanvas canvas, Vector2 at, Vector2 radius)
    {
        float part = 1 / 255f;
        using var colour = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, Colour.Red * part, 0, 0, 0, 0, Colour.Green * part, 0, 0, 0, 0, Colour.Blue * part, 0,
            0, 0, Gain, Base]);
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(Fine.X, Fine.Y, Layers, Seed);
        using var paint = new SKPaint { Shader = noise, ColorFilter = colour };
        canvas.Save();
        canvas.Translate(-at.X, -at.Y);
        canvas.DrawRect(SKRect.Create(at.X - radius.X, at.Y - radius.Y, radius.X * 2, radius.Y * 2), paint);
        canvas.Restore();
    }
}
