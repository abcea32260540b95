namespace Orvo.Engine;

/// <summary>The colours of a text, and how far it is drawn.</summary>
readonly record struct TextPaint(Color Color)
{
    /// <summary>The first character, by its index in the text, that is not drawn.</summary>
    public int End { get; init; } = int.MaxValue;

    /// <summary>The colour at the foot of the letters, when it differs from the one at their top.</summary>
    public Color? Lower { get; init; }

    public Outline Outline { get; init; }
    public Shadow Shadow { get; init; }
}
