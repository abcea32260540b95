namespace Orvo.Engine;

/// <summary>The smallest size to which a text may shrink to fit its box, or, below 1, a share of its own size. 0 never shrinks it.</summary>
public readonly record struct Shrinking(float Least)
{
    public static implicit operator Shrinking(float least) => new(least);

    public static implicit operator float(Shrinking fit) => fit.Least;

    public static Shrinking Parse(string text) => text switch { "true" => 0.85f, "false" => 0, _ => ValueReaders.Number(text) };

    internal float SmallestOf(float size) => Least < 1 ? Least * size : Least;
}
