namespace Orvo.Art;

/// <summary>A finished subject that can be set into any picture, with the rim light of that picture's side.</summary>
sealed class LitSubject(SKPicture behind, SKPicture body, SKPicture front, (Vector2 At, float Radius, SKColor Colour)[] lights, Matrix3x2 view) : IDisposable
{
    static readonly SKColor warmEdge = Tones.Hex("FFF3DC");

    public SKPicture Body => body;
    public Matrix3x2 View => view;

    /// <param name="size">The size of the whole canvas in pixels.</param>
    /// <param name="place">The matrix from card units to pixels.</param>
    /// <param name="veil">Draws something over the body but under everything that shines.</param>
    public void Draw(SKCanvas canvas, SKSizeI size, Matrix3x2 place, SideColours colours, Action? veil = null)
    {
        Replay(canvas, behind, view * place);
        using (var figure = Layer.Draw(size.Width, size.Height, layer => Replay(layer, body, view * place)))
            Light(canvas, figure, colours, place, view * place);
        veil?.Invoke();
        Replay(canvas, front, view * place);
    }

    /// <summary>Lights a ready drawn body. Used alone when several bodies stand together.</summary>
    public void Light(SKCanvas canvas, SKImage figure, SideColours colours, Matrix3x2 place, Matrix3x2 lightsPlace)
    {
        float unit = MathF.Sqrt(MathF.Abs(place.GetDeterminant()));
        using var small = Layer.Resize(figure, Math.Max(1, figure.Width / 3), Math.Max(1, figure.Height / 3));
        var area = new SKRect(0, 0, figure.Width, figure.Height);
        using (var halo = Silhouette(small, colours.Deep.Veil(0.55f), 13 * unit / 3)) canvas.DrawImage(halo, area, Layer.Smooth);
        canvas.DrawImage(figure, 0, 0, Layer.Smooth);
        using (var rim = Rim(figure, colours.Rim.Veil(0.9f), -4.8f * unit, 2.4f * unit)) DrawScreen(canvas, rim, area);
        using (var rim = Rim(small, colours.Rim.Veil(0.38f), -17 * unit / 3, 6 * unit / 3, 8 * unit / 3)) DrawScreen(canvas, rim, area);
        using (var rim = Rim(figure, warmEdge.Veil(0.5f), 2.2f * unit, 2.6f * unit)) DrawScreen(canvas, rim, area);
        if (lights.Length > 0)
            DrawLights(canvas, figure, lightsPlace);
    }

    static SKImage Silhouette(SKImage figure, SKColor colour, float blur) => Layer.Draw(figure.Width, figure.Height, canvas =>
    {
        using var brush = Brush.Picture(silhouette: colour, blur: blur);
        canvas.DrawImage(figure, 0, 0, Layer.Smooth, brush);
    });

    /// <summary>Draws what is left of the silhouette when it is taken away at another place. It goes on beyond the picture, whose edge is no rim.</summary>
    static SKImage Rim(SKImage figure, SKColor colour, float x, float y, float blur = 0) => Layer.Draw(figure.Width, figure.Height, canvas =>
    {
        using (var brush = Brush.Picture(silhouette: colour)) canvas.DrawImage(figure, 0, 0, Layer.Smooth, brush);
        using var moved = figure.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Layer.Smooth, SKMatrix.CreateTranslation(x, y));
        using var eraser = Brush.Picture(SKBlendMode.DstOut, blur: blur);
        SKPaint paint = eraser;
        paint.Shader = moved;
        canvas.DrawPaint(paint);
    });

    static void DrawScreen(SKCanvas canvas, SKImage picture, SKRect area)
    {
        using var brush = Brush.Picture(SKBlendMode.Screen);
        canvas.DrawImage(picture, area, Layer.Smooth, brush);
    }

    void DrawLights(SKCanvas canvas, SKImage figure, Matrix3x2 place)
    {
        using var glow = Layer.Draw(figure.Width, figure.Height, layer =>
        {
            layer.Save();
            layer.Concat(place.ToSkia());
            foreach (var (at, radius, colour) in lights)
            {
                using var fill = Brush.Radial(at, radius, SKBlendMode.Plus, (colour, 0), (colour.WithAlpha((byte)(colour.Alpha * 0.35f)), 0.4f),
                    (colour.WithAlpha(0), 1));
                layer.DrawCircle(at, radius, fill);
            }
            layer.Restore();
            using var inside = Brush.Picture(SKBlendMode.DstIn);
            layer.DrawImage(figure, 0, 0, Layer.Smooth, inside);
        });
        using var added = Brush.Picture(SKBlendMode.Plus);
        canvas.DrawImage(glow, 0, 0, Layer.Smooth, added);
    }

    static void Replay(SKCanvas canvas, SKPicture picture, Matrix3x2 place)
    {
        canvas.Save();
        canvas.Concat(place.ToSkia());
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    public void Dispose()
    {
        behind.Dispose();
        body.Dispose();
        front.Dispose();
    }
}
