namespace Orvo.Pages;

/// <summary>The min-content and max-content width of a box: how narrow it can get, and how wide it would be with all the room it wants.</summary>
readonly record struct WidthRange(float Min, float Max)
{
    public static WidthRange operator +(WidthRange a, float width) => new(a.Min + width, a.Max + width);

    public WidthRange Beside(WidthRange other) => new(Min + other.Min, Max + other.Max);

    public WidthRange Below(WidthRange other) => new(Math.Max(Min, other.Min), Math.Max(Max, other.Max));

    public float In(float room) => Math.Min(Max, Math.Max(Min, room));
}
