namespace Orvo.Pages;

using System.Globalization;

/// <summary>Tells where a line may end without a space, and which Japanese signs move closer together.</summary>
static class LineBreaks
{
    /// <summary>Stands for a picture or another box between letters.</summary>
    public const char Box = '\ufffc';

    const string NeverFirst = "、。，．・：；？！）」』】〕〉》］｝〟’”ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ゛゜…‥％!?),.:;]}%»";
    const string NeverLast = "（「『【〔〈《［｛〝‘“([{«￥＄$";

    const string Opening = "（「『【〔〈《［｛〝", Closing = "）」』】〕〉》］｝〟、。，．", Others = "・：；　";

    /// <summary>
    /// Japanese signs are as wide as letters, but half empty. Where two meet one of the halves goes. Curly quotes are narrow: they give
    /// nothing, but their neighbours do.
    /// </summary>
    public static bool ShareRoom(char before, char after) =>
        Opening.Contains(after) && (Opening.Contains(before) || Closing.Contains(before) || Others.Contains(before) || before is '“' or '‘')
        || Closing.Contains(before) && (Closing.Contains(after) || after is '”' or '’');

    public static bool IsAllowed(char before, char after)
    {
        if (before is '\u200b' or Box)
            return true;
        if (before == '\u00a0' || after == '\u00a0' || before == '\u202f' || after == '\u202f' || before == '\u2060' || after == '\u2060')
            return false;
        if (before is '-' or '\u2010' or '\u00ad' or '\u2013')
            return char.IsLetter(after) || before != '-' && char.IsLetterOrDigit(after);
        if (before == '\u2014' && after != '\u2014' || after == '\u2014' && before != '\u2014')
            return true;
        if (before == '?' && char.IsAsciiLetterOrDigit(after))
            return true;
        return (IsIdeographic(before) || IsIdeographic(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before);
    }

    /// <summary>Whether a letter or sign is Japanese or Chinese, and needs no spaces.</summary>
    public static bool IsIdeographic(char letter) =>
        letter is >= '\u2e80' and <= '\u9fff' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef' or >= '\ud840' and <= '\ud8ff'
        || letter >= '\u2190' && char.GetUnicodeCategory(letter) == UnicodeCategory.OtherSymbol && letter >= '\u2600';
}
