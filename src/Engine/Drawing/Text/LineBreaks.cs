namespace Orvo.Engine;

/// <summary>Tells where a line may end. Japanese has no spaces: its lines break between any two characters, with few exceptions (kinsoku).</summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．・：；？！）」』】〉》〕］｝”’ー々ゝゞヽヾ‐–〜…‥％℃ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ,.:;!?)]}%";
    const string AfterSpace = "?!:;»%"; // French puts a space before them
    const string NeverLast = "（「『【〈《〔［｛“‘￥＄([{¥$";

    public static bool IsAllowed(int before, int after)
    {
        if (after == ' ')
            return false;
        if (before is ' ' or '-' or 0x200B)
            return before == '-' ? !IsDigit(after) : !Has(AfterSpace, after);
        return (IsEastAsian(before) || IsEastAsian(after)) && !Has(NeverFirst, after) && !Has(NeverLast, before);
    }

    static bool Has(string characters, int character) => character <= char.MaxValue && characters.Contains((char)character);

    static bool IsDigit(int character) => character is >= '0' and <= '9';

    /// <summary>Whether a character belongs to a script without spaces. Korean doesn't: it has spaces, and breaks at them.</summary>
    static bool IsEastAsian(int character) =>
        character is >= 0x2E80 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFEF or >= 0x20000 and < 0x40000;
}
