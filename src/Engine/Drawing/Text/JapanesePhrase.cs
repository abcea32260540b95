namespace Orvo.Engine;

using System.Text;

/// <summary>
/// Finds the phrases of Japanese, which has no spaces. They end with a sign or in hiragana, and mostly begin with something else: that keeps
/// most words whole without knowing any.
/// </summary>
public static class JapanesePhrase
{
    /// <summary>Tells whether a phrase may begin between two characters. In other languages it may wherever a line may end.</summary>
    public static bool Begins(int before, int after) =>
        !Rune.TryCreate(before, out var letter) || !Rune.IsLetterOrDigit(letter) || IsHiragana(before) && !IsHiragana(after) && !GoesOn(before);

    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ゟ';

    /// <summary>A polite beginning belongs to the word that follows, and so does a verb's stem, as in 組み合わせ.</summary>
    static bool GoesOn(int character) => "おごえきぎけげしちびみめりれ".Contains((char)character);
}
