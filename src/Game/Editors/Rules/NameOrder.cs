namespace Orvo.Editors;

/// <summary>The order of names as a reader expects it, whatever their case and accents. The game is built without the system's cultures.</summary>
static class NameOrder
{
    const string Accented = "àáâãäåçèéêëìíîïñòóôõöøùúûüýÿ", Plain = "aaaaaaceeeeiiiinoooooouuuuyy";

    /// <summary>The key by which a name is sorted. Keys are compared sign by sign.</summary>
    public static string KeyOf(string name) => string.Create(name.Length, name, static (key, name) =>
    {
        for (int i = 0; i < key.Length; i++)
            key[i] = Fold(char.ToLowerInvariant(name[i]));
    }).Replace("ß", "ss").Replace("œ", "oe").Replace("æ", "ae");

    /// <summary>The letter as which another one is sorted: the plain one for an accented one, and hiragana for katakana.</summary>
    static char Fold(char letter)
    {
        if (letter is >= 'ァ' and <= 'ヶ')
            return (char)(letter - 'ァ' + 'ぁ');
        int place = Accented.IndexOf(letter);
        return place < 0 ? letter : Plain[place];
    }
}
