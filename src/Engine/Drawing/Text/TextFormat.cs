namespace Orvo.Engine;

/// <summary>Decides, together with the text itself, where its characters go. Lengths are in layout units.</summary>
public readonly record struct TextFormat(float Size, float Line)
{
    public bool IsBold { get; init; }

    /// <summary>Whether tags are shown as they are written.</summary>
    public bool IsPlain { get; init; }

    public Alignment Align { get; init; }

    /// <summary>The width of the box. Without one nothing wraps.</summary>
    public float Width { get; init; }

    public float Height { get; init; }

    public bool Wraps { get; init; }

    /// <summary>The size down to which a text shrinks that is too large for its box. 0 never shrinks it.</summary>
    public float SmallestSize { get; init; }

    public TextOverflow Overflow { get; init; }
}
