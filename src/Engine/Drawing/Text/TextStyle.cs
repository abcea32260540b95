namespace Orvo.Engine;

/// <summary>A look of texts that has a name in the look file.</summary>
/// <param name="Size">In layout units, as fonts count: from one line's ascenders to its descenders.</param>
/// <param name="Line">From one line to the next, in layout units.</param>
public sealed record TextStyle(float Size, float Line, Color Color, bool IsBold = false)
{
    /// <summary>The line of a text that names none, as a multiple of its size.</summary>
    internal const float UsualLine = 1.35f;
}
