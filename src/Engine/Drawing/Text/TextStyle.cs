namespace Orvo.Engine;

/// <summary>A look of texts that has a name in the look file.</summary>
/// <param name="Size">The size in layout units, as fonts count: from one line's ascenders to its descenders.</param>
/// <param name="Line">The distance from one line to the next, in layout units.</param>
public sealed record TextStyle(float Size, float Line, Color Color, bool IsBold = false)
{
    /// <summary>The distance of lines where a text names none, as a multiple of its size.</summary>
    internal const float UsualLine = 1.35f;
}
