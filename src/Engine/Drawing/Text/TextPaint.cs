namespace Orvo.Engine;

using System.Numerics;

/// <summary>The colours of a text. Lengths in layout units.</summary>
readonly record struct TextPaint(Color Color)
{
    /// <summary>The colour at the foot of the letters, when it differs from the one at their top.</summary>
    public Color? Lower { get; init; }

    public Color OutlineColor { get; init; }

    public float Outline { get; init; }

    public Color ShadowColor { get; init; }

    /// <summary>X right, y up.</summary>
    public Vector2 Shadow { get; init; }
}
