namespace Orvo.Art;

/// <summary>Draws foam on a wave: solid and torn along the crest, then lace whose holes widen down the face until only threads are left.</summary>
static class Foam
{
    const float Fineness = 1.5f;

    static readonly SKColor white = Tones.Hex("F6FEFF"), shadow = Tones.Hex("8CC8DC");

    /// <param name="crest">The wave's upper edge.</param>
    /// <param name="breaking">Finds how hard it breaks at a place, from 0 to 1.</param>
    public static void Draw(SKCanvas canvas, SKRect area, Func<float, float> crest, Func<float, float> breaking, float size, int seed, float strength)
    {
        var columns = Enumerable.Range(0, (int)(area.Width * Fineness)).Select(x => area.Left + x / Fineness)
            .Select(x => (X: x, Crest: crest(x), Breaking: breaking(x))).ToArray();
        using var picture = Layer.Paint(columns.Length, (int)(area.Height * Fineness), (x, y) =>
            ColourAt(new Vector2(columns[x].X, area.Top + y / Fineness - columns[x].Crest) / size, columns[x].Breaking, seed));
        using var veil = new SKPaint { Color = Tones.White.Veil(strength) };
        canvas.DrawImage(picture, area, Layer.Smooth, veil);
    }

    /// <param name="at">The place along the crest and below it.</param>
    static SKColor ColourAt(Vector2 at, float breaking, int seed)
    {
        float reach = 16 + 60 * breaking;
        if (at.Y < -6 || at.Y > reach)
            return default;
        float rough = Noise.Fractal(at.X * 0.11f, at.Y * 0.2f, seed, 3) - 0.5f;
        float head = Math.Clamp(at.Y + (2.5f + rough * 12) * breaking, 0, 1);
        float left = 1 - Math.Max(0, at.Y) / reach;
        float thickness = MathF.Pow(left, 4) * (0.25f + breaking) + left * (0.1f + rough * 0.3f);
        // The water slides off sideways and draws the holes out.
        var place = new Vector2((at.X + at.Y * 1.3f) / 21 + rough * 0.5f, at.Y / 7.5f + rough * 0.6f);
        float lace = Math.Clamp((thickness - Noise.Hollows(place, seed) * 0.62f) * 16, 0, 1);
        return shadow.Mix(white, left * left * 1.3f + rough * 0.8f).Veil(lace * head * Math.Min(1, left * 1.3f));
    }
}
