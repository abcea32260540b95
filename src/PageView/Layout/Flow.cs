namespace Orvo.Pages;

/// <summary>A block formatting context: its floats, and where the content of a box begins, seen from the box that established it.</summary>
readonly record struct Flow(Floats Floats, float X, float Y)
{
    public static Flow New() => new(new Floats(), 0, 0);

    public Flow Move(float x, float y) => new(Floats, X + x, Y + y);

    public (float Left, float Right) EdgesAt(float y, float height, float width)
    {
        if (Floats.IsEmpty)
            return (0, width);
        var (left, right) = Floats.EdgesAt(Y + y, height, X, X + width);
        return (left - X, right - X);
    }
}
