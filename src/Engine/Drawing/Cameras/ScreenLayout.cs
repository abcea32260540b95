namespace Orvo.Engine;

/// <summary>
/// Where the game lies in the window, and the one place that turns pixels into layout units. The layout is 320 units wide.
/// Windows up to 3:4, as tablets have them, are filled. Wider ones get a column of 9:16, so that a maximised window shows all
/// that the small one does, only larger. Units count from the lower left corner, y up; pixels from the upper left one.
/// </summary>
public readonly record struct ScreenLayout(SKRectI Area)
{
    public const float Width = 320;

    /// <summary>The real pixels of a layout unit.</summary>
    public float Scale => Area.Width / Width;

    public float Height => Area.Height / Scale;

    public Vector2 Size => new(Width, Height);

    public static ScreenLayout Fit(SKSizeI window)
    {
        int width = Math.Max(1, window.Width * 4 > window.Height * 3 ? window.Height * 9 / 16 : window.Width);
        return new ScreenLayout(SKRectI.Create((window.Width - width) / 2, 0, width, Math.Max(1, window.Height)));
    }

    public Vector2 ToUnits(Vector2 pixel) => new((pixel.X - Area.Left) / Scale, (Area.Bottom - pixel.Y) / Scale);
}
