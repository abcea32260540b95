namespace Orvo.Art;

/// <summary>Sets a drawing into a picture so that nothing is cut off.</summary>
static class Frame
{
    /// <summary>Makes a drawing as large as the area allows, in its middle.</summary>
    public static Matrix3x2 Fit(SKRect drawing, float left, float top, float right, float bottom)
    {
        float scale = Scale(drawing, right - left, bottom - top);
        return Place(drawing.MidX, drawing.MidY, scale, (left + right) / 2, (top + bottom) / 2);
    }

    /// <summary>Makes a drawing as large as the area allows, standing on its lower edge.</summary>
    public static Matrix3x2 Stand(SKRect drawing, float left, float top, float right, float bottom)
    {
        float scale = Scale(drawing, right - left, bottom - top);
        return Place(drawing.MidX, drawing.Bottom, scale, (left + right) / 2, bottom);
    }

    static float Scale(SKRect drawing, float width, float height) => Math.Min(width / drawing.Width, height / drawing.Height);

    static Matrix3x2 Place(float x, float y, float scale, float toX, float toY) =>
        Matrix3x2.CreateTranslation(-x, -y) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(toX, toY);
}
