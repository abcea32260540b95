namespace Orvo.Engine;

/// <summary>The kinds of characters that a text field takes.</summary>
public enum TextFilter : byte
{
    any,
    digits,

    /// <summary>All that a number may be written with: digits, signs, points, and the "e" of its exponent.</summary>
    number,

    /// <summary>Letters and digits without accents, for names and passwords that machines read.</summary>
    ascii,

    /// <summary>Letters, digits and signs, but no blanks, for passwords that players choose.</summary>
    password,
}
