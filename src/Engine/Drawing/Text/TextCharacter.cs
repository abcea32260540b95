namespace Orvo.Engine;

/// <summary>One character of a text with all that its tags say.</summary>
struct TextCharacter
{
    public int Character;

    /// <summary>The index in the text as written, tags included.</summary>
    public int Index;

    /// <summary>The size as a share of the text's own.</summary>
    public float Size;

    public float Advance;

    public bool IsBold;

    /// <summary>The colour. Null takes the text's own.</summary>
    public Color? Color;

    /// <summary>The distance of its pen from the left edge of the box.</summary>
    public float X;

    /// <summary>The distance of its pen from the upper edge of the box.</summary>
    public float Y;
}
