namespace Orvo.Engine;

/// <summary>The ways to treat lines for which the box has no room.</summary>
public enum TextOverflow : byte
{
    /// <summary>The lines are shown all the same.</summary>
    show,

    /// <summary>The lines are left out.</summary>
    cut,

    /// <summary>The lines are left out, and "…" says so.</summary>
    dots,
}
