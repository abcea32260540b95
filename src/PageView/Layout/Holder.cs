namespace Orvo.Pages;

/// <summary>
/// What boxes with a place of their own are placed in: the inside of a box, seen from the upper left corner of the one that is being
/// looked at.
/// </summary>
readonly record struct Holder(float Width, float Height, float X, float Y)
{
    public static Holder Of(Box box) => new(box.Width - box.Border.Across, box.Height - box.Border.Down, box.Border.Left, box.Border.Top);

    /// <summary>The same, seen from a box inside.</summary>
    public Holder From(Box child) => this with { X = X - child.X, Y = Y - child.Y };
}
