namespace Orvo.Engine;

/// <summary>One character of a text with all that its tags say.</summary>
struct TextCharacter
{
    public int Character;

    /// <summary>Where it stands in the text as written, tags included.</summary>
    public int Index;

    /// <summary>As a share of the text's own size.</summary>
    public float Size;

    public float Advance;

    public bool IsBold;

    /// <summary>Null takes the text's own colour.</summary>
    public Color? Color;

    /// <summary>Where its pen stands, from the upper left corner of the box, y down.</summary>
    public float X, Y;
}
