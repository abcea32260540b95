namespace Orvo.Pages;

using System.Globalization;

/// <summary>Tells where a line may end without a space, and which Japanese signs move closer together.</summary>
static class LineBreaks
{
    /// <summary>Stands for a picture or another box between letters.</summary>
    public const char Box = '\ufffc';

    const string NeverFirst = "、。，．・：；？！）」』】〕〉》］｝々゛゜…‥％!?),.:;]}%/|-\u2010–";
    const string NeverLast = "（「『【〔〈《［｛([{<＄￥$£€+\\";
    const string SmallKana = "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶー";
    const string Quotes = "\"'“”‘’«»〝〟";

    const string Opening = "（「『【〔〈《［｛〝", Closing = "）」』】〕〉》］｝〟、。，．", Others = "・：；　";

    /// <summary>
    /// Japanese signs are as wide as letters, but half empty. Where two meet one of the halves goes. Curly quotes are narrow: they give
    /// nothing, but their neighbours do.
    /// </summary>
    public static bool ShareRoom(char before, char after) =>
        Opening.Contains(after) && (Opening.Contains(before) || Closing.Contains(before) || Others.Contains(before) || before is '“' or '‘')
        || Closing.Contains(before) && (Closing.Contains(after) || after is '”' or '’');

    /// <summary>Whether a line may end between two characters: the rules of Unicode (UAX 14), and those that browsers have for ASCII.</summary>
    /// <param name="earlier">The character before both.</param>
    public static bool IsAllowed(char before, char after, char earlier)
    {
        if (before is '\u200b' or Box)
            return true;
        if (IsGlue(before) || IsGlue(after) || NeverFirst.Contains(after))
            return false;
        if (Quotes.Contains(before) || Quotes.Contains(after))
            return after is '“' or '‘' && IsIdeographic(before) || before is '”' or '’' && IsIdeographic(after);
        switch (before)
        {
            case '-' when char.IsAsciiDigit(after):
                return char.IsAsciiLetterOrDigit(earlier); // else it is a minus
            case '-' or '\u2010' or '\u00ad' or '–' or '—' or '…' or '?':
                return true;
        }

        if (NeverLast.Contains(before))
            return false;
        if (after is '(' or '[' or '{' or '<' && char.IsAscii(before))
            return !char.IsAsciiLetterOrDigit(before) && before is not ('/' or '@' or '_' or '^' or '`');
        return after == '—' || IsIdeographic(before) || IsIdeographic(after);
    }

    /// <summary>Whether a character sounds with the one before it. Only pages that ask for it keep them together.</summary>
    public static bool IsSmallKana(char letter) => SmallKana.Contains(letter);

    static bool IsGlue(char letter) => letter is '\u00a0' or '\u202f' or '\u2060';

    /// <summary>Whether a letter or sign is Japanese or Chinese, and needs no spaces.</summary>
    public static bool IsIdeographic(char letter) =>
        letter is >= '\u2e80' and <= '\u9fff' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef' or >= '\ud840' and <= '\ud8ff'
        || letter is >= '\u2600' and not ('★' or '☆' or >= '♠' and <= '♯') && char.GetUnicodeCategory(letter) == UnicodeCategory.OtherSymbol;
}
