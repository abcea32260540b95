namespace Orvo.Engine;

using System.Text;

/// <summary>
/// Finds the phrases of Japanese, which has no spaces. They end with a sign or in hiragana, and mostly begin with something else: that keeps
/// most words whole without knowing any.
/// </summary>
public static class JapanesePhrase
{
    /// <summary>Tells whether a phrase may begin between two characters. In other languages it may wherever a line may end.</summary>
    /// <param name="earlier">The character before both, or 0.</param>
    public static bool Begins(int earlier, int before, int after)
    {
        if (Rune.TryCreate(before, out var letter) && Rune.IsLetterOrDigit(letter))
            return before == 'を' || IsHiragana(before) && !IsHiragana(after) && after != '方' && !GoesOn(earlier, before, after);
        return before is not ('」' or '』' or '）') || !IsHiragana(after); // a particle belongs to what it follows
    }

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
