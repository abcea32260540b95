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
        !Rune.TryCreate(before, out var letter) || !Rune.IsLetterOrDigit(letter) || IsHiragana(before) && !IsHiragana(after) && !IsPolite(before);

    static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ゟ';

    /// <summary>These belong to the word that follows.</summary>
    static bool IsPolite(int character) => character is 'お' or 'ご';
}
