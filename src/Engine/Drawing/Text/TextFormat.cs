namespace Orvo.Engine;

/// <summary>All but the text itself that decides where its characters go. Lengths in layout units.</summary>
public readonly record struct TextFormat(float Size, float Line)
{
    public bool IsBold { get; init; }

    /// <summary>Tags are shown as they are written.</summary>
    public bool IsPlain { get; init; }

    public Alignment Align { get; init; }

    /// <summary>The box; without a width nothing wraps.</summary>
    public float Width { get; init; }

    public float Height { get; init; }

    public bool Wraps { get; init; }

    /// <summary>A text too large for its box shrinks down to this size; 0 never shrinks it.</summary>
    public float SmallestSize { get; init; }

    public TextOverflow Overflow { get; init; }
}
