namespace Orvo.Engine;

/// <summary>
/// Tells how the box of an image or a text lies on the screen. Its surfaces are made in pixels from its upper left corner, y down;
/// usually they only need to be moved there, by whole pixels, and stay sharp.
/// </summary>
readonly struct BoxPlace
{
    const float Nearly = 0.004f, ThinLine = 5;

    Matrix4x4 ToWindow { get; init; }

    public BoxPlace(SceneObject item, DrawView view)
    {
        var box = item.Box!;
        var place = item.Matrix * view.ToRaster;
        float unit = view.UnitPixels;
        float scale = place.ScaleX() / unit;
        Scale = unit * RasterScale(scale);

        var min = box.Min;
        var max = box.Max;
        var corner = Vector3.Transform(new Vector3(min.X, max.Y, 0), place);
        IsSharp = MathF.Abs(place.M11 - Scale) < Nearly * unit && MathF.Abs(place.M22 + Scale) < Nearly * unit;
        if (IsSharp)
        {
            Left = MathF.Round(corner.X);
            Top = MathF.Round(corner.Y);
            Width = Snapped(Left, corner.X, box.Width * Scale);
            Height = Snapped(Top, corner.Y, box.Height * Scale);
        }
        else
        {
            Width = box.Width * Scale;
            Height = box.Height * Scale;
            ToWindow = Matrix4x4.CreateScale(1 / Scale, -1 / Scale, 1 / Scale) * Matrix4x4.CreateTranslation(min.X, max.Y, 0) * place;
        }
    }

    /// <summary>The pixels of a layout unit, in which surfaces are made.</summary>
    public float Scale { get; }

    public float Width { get; }

    public float Height { get; }

    /// <summary>Whether the box is upright and in its true size, so that edges and letters lie on whole pixels.</summary>
    public bool IsSharp { get; }

    float Left { get; init; }

    float Top { get; init; }

    /// <param name="units">The way in layout units, x right and y down.</param>
    public BoxPlace Shifted(Vector2 units)
    {
        var pixels = units * Scale;
        return IsSharp
            ? this with { Left = Left + MathF.Round(pixels.X), Top = Top + MathF.Round(pixels.Y) }
            : this with { ToWindow = Matrix4x4.CreateTranslation(new Vector3(pixels, 0)) * ToWindow };
    }

    /// <summary>Brings finished surfaces to their place in the window.</summary>
    public void Move(Span<Corners> surfaces)
    {
        if (IsSharp)
        {
            var shift = new Vector3(Left, Top, 0);
            foreach (ref var corners in surfaces)
            {
                corners.TopLeft.Position += shift;
                corners.BottomLeft.Position += shift;
                corners.BottomRight.Position += shift;
                corners.TopRight.Position += shift;
            }
        }
        else
        {
            foreach (ref var corners in surfaces)
                corners.Transform(ToWindow);
        }
    }

    /// <summary>Rounds a length to whole pixels. Boxes that touch share their edge; thin lines are all equally thick, and never vanish.</summary>
    static float Snapped(float edge, float start, float length) =>
        length is > 0 and < ThinLine ? Math.Max(1, MathF.Round(length)) : MathF.Round(start + length) - edge;

    /// <summary>
    /// Chooses the scale in which pixels are made. Things that grow or shrink a little keep those of their true size, instead of new
    /// ones at every step.
    /// </summary>
    static float RasterScale(float scale) => scale is > 0.7f and < 1.4f or 0 ? 1 : MathF.Pow(2, Math.Clamp(MathF.Round(MathF.Log2(scale)), -3, 3));
}
