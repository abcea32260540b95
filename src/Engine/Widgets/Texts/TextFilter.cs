namespace Orvo.Engine;

/// <summary>Which characters a text field takes.</summary>
public enum TextFilter : byte
{
    any,
    digits,

    /// <summary>Letters and digits without accents, for names and passwords that machines read.</summary>
    ascii,

    /// <summary>No blanks: for passwords that players choose.</summary>
    password,
}
