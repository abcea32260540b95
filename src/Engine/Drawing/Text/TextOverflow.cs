namespace Orvo.Engine;

/// <summary>The ways to treat lines for which the box has no room.</summary>
public enum TextOverflow : byte
{
    /// <summary>They are shown all the same.</summary>
    show,

    /// <summary>They are left out.</summary>
    cut,

    /// <summary>They are left out, and "…" says so.</summary>
    dots,
}
