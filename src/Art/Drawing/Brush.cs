namespace Orvo.Art;

/// <summary>A paint together with the shader and blur it needs, so that one <c>using</c> frees them all.</summary>
sealed class Brush : IDisposable
{
    readonly SKPaint _paint;
    readonly IDisposable? _first, _second;

    Brush(SKPaint paint, IDisposable? first = null, IDisposable? second = null) => (_paint, _first, _second) = (paint, first, second);

    public static implicit operator SKPaint(Brush brush) => brush._paint;

    public static Brush Fill(SKColor colour, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        var softness = Blur(blur);
        return new(new() { Color = colour, IsAntialias = true, BlendMode = blend, MaskFilter = softness }, softness);
    }

    public static Brush Line(SKColor colour, float width, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        var softness = Blur(blur);
        return new(new()
        {
            Color = colour,
            IsAntialias = true,
            BlendMode = blend,
            MaskFilter = softness,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        }, softness);
    }

    /// <summary>Makes a brush with colours along the line between two points, each at its part of the way.</summary>
    public static Brush Gradient(Vector2 from, Vector2 to, params ReadOnlySpan<(SKColor Colour, float At)> stops)
    {
        var (colours, places) = Split(stops);
        var shader = SKShader.CreateLinearGradient(from, to, colours, places, SKShaderTileMode.Clamp);
        return new(new() { IsAntialias = true, Shader = shader }, shader);
    }

    public static Brush Radial(Vector2 centre, float radius, SKBlendMode blend, params ReadOnlySpan<(SKColor Colour, float At)> stops)
    {
        var (colours, places) = Split(stops);
        var shader = SKShader.CreateRadialGradient(centre, radius, colours, places, SKShaderTileMode.Clamp);
        return new(new() { IsAntialias = true, BlendMode = blend, Shader = shader }, shader);
    }

    /// <summary>Makes a brush for pictures that are drawn with another blending, blurred, or as a silhouette in one colour.</summary>
    public static Brush Picture(SKBlendMode blend = SKBlendMode.SrcOver, SKColor? silhouette = null, float blur = 0)
    {
        var filter = silhouette is { } colour ? SKColorFilter.CreateBlendMode(colour.WithAlpha(255), SKBlendMode.SrcIn) : null;
        var softness = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
        return new(new() { BlendMode = blend, Color = SKColors.White.WithAlpha(silhouette?.Alpha ?? 255), ColorFilter = filter, ImageFilter = softness },
            filter, softness);
    }

    /// <summary>Makes a brush for layers that throw a soft shadow downwards on what lies beneath.</summary>
    public static Brush Shadow(SKColor colour, float down, float blur)
    {
        var filter = SKImageFilter.CreateDropShadow(0, down, blur, blur, colour);
        return new(new() { ImageFilter = filter }, filter);
    }

    /// <summary>Makes a brush for pictures that are seen through fog.</summary>
    public static Brush Fogged(SKColor fog)
    {
        var filter = SKColorFilter.CreateBlendMode(fog, SKBlendMode.SrcATop);
        return new(new() { ColorFilter = filter }, filter);
    }

    static SKMaskFilter? Blur(float blur) => blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;

    static (SKColor[] Colours, float[] Places) Split(ReadOnlySpan<(SKColor Colour, float At)> stops)
    {
        var colours = new SKColor[stops.Length];
        float[] places = new float[stops.Length];
        for (int i = 0; i < stops.Length; i++)
            (colours[i], places[i]) = stops[i];
        return (colours, places);
    }

    public void Dispose()
    {
        _paint.Dispose();
        _first?.Dispose();
        _second?.Dispose();
    }
}
