namespace Orvo.Pages;

/// <summary>The inside of a box that hides what sticks out of it, and those of the boxes round it.</summary>
sealed record Clip(SKRoundRect Shape, Clip? Outer)
{
    public bool Contains(SKPoint point) => Shape.Rect.Contains(point) && Outer?.Contains(point) != false;
}
