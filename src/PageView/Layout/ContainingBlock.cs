namespace Orvo.Pages;

/// <summary>
/// The block that absolutely positioned boxes are placed in: the padding box of an element, seen from the upper left corner of the one that is being
/// looked at.
/// </summary>
readonly record struct ContainingBlock(float Width, float Height, float X, float Y)
{
    public static ContainingBlock Of(Box box) => new(box.Width - box.Border.Across, box.Height - box.Border.Down, box.Border.Left, box.Border.Top);

    /// <summary>The same block, seen from a box inside.</summary>
    public ContainingBlock From(Box child) => this with { X = X - child.X, Y = Y - child.Y };

    public ContainingBlock Within(GridArea area)
    {
        float left = area.Left ?? X, top = area.Top ?? Y;
        return new ContainingBlock(Math.Max(0, (area.Right ?? X + Width) - left), Math.Max(0, (area.Bottom ?? Y + Height) - top), left, top);
    }
}
