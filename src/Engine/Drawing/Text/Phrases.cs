namespace Orvo.Engine;

using System.Text;

/// <summary>Finds what belongs together, so that lines end where a reader would pause.</summary>
public static class Phrases
{
    /// <summary>
    /// Tells whether a phrase may begin between two characters: in most languages wherever a line may end, but not between a number and what
    /// it counts. Japanese has no spaces; its phrases end with a sign or in hiragana, and mostly begin with something else, which keeps most
    /// words whole without knowing any.
    /// </summary>
    /// <param name="earlier">The character before both, or 0.</param>
    public static bool Begin(int earlier, int before, int after)
    {
        if (before == ' ')
            return !IsDigit(earlier) || IsDigit(after) || !IsLetter(after);
        if (IsLetter(before))
            return before == 'を' || IsHiragana(before) && !IsHiragana(after) && after != '方' && !GoesOn(earlier, before, after);
        return before is not ('」' or '』' or '）') || !IsHiragana(after); // a particle belongs to what it follows
    }

    /// <summary>
    /// Tells whether a character ends a sentence. A dot doesn't after a number, as in "the 3. round", nor before a number or a small letter, as in
    /// "300 vs. 200"; a Japanese colon or bracket does.
    /// </summary>
    /// <param name="before">The character before it, or 0.</param>
    /// <param name="next">The first character of what follows, without blanks.</param>
    public static bool EndSentence(int before, int character, int next) =>
        character is '!' or '?' or '。' or '！' or '？' or '：' or '）' || character == '.' && !IsDigit(before) && !IsDigit(next) && !IsSmallLetter(next);

    static bool IsDigit(int character) => character is >= '0' and <= '9';

    static bool IsLetter(int character) => Rune.TryCreate(character, out var letter) && Rune.IsLetterOrDigit(letter);

    static bool IsSmallLetter(int character) => Rune.TryCreate(character, out var letter) && Rune.IsLower(letter);

    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ゟ';

    /// <summary>A polite beginning belongs to the word that follows. So do "this" and "more", and a verb's stem, as in 組み合わせ.</summary>
    static bool GoesOn(int earlier, int before, int after) => before switch
    {
        'の' => earlier is 'こ' or 'そ' or 'あ',
        'う' => earlier is 'も',
        _ => IsKanji(after) && "おごえきぎけげしちびみめりれ".Contains((char)before),
    };

    static bool IsKanji(int character) => character is >= '一' and <= '鿿';
}
