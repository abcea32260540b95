namespace Orvo.Engine;

/// <summary>The colours of a text.</summary>
readonly record struct TextPaint(Color Color)
{
    /// <summary>The colour at the foot of the letters, when it differs from the one at their top.</summary>
    public Color? Lower { get; init; }

    public Outline Outline { get; init; }
    public Shadow Shadow { get; init; }
}
