namespace Orvo.Editors;

/// <summary>The order of names as a reader expects it, whatever their case and accents. The game is built without the system's cultures.</summary>
static class NameOrder
{
    const string Accented = "àáâãäåçèéêëìíîïñòóôõöøùúûüýÿ", Plain = "aaaaaaceeeeiiiinoooooouuuuyy";

    /// <summary>Keys are compared sign by sign.</summary>
    public static string KeyOf(string name) => string.Create(name.Length, name, static (key, name) =>
    {
        for (int i = 0; i < key.Length; i++)
            key[i] = Fold(char.ToLowerInvariant(name[i]));
    }).Replace("ß", "ss").Replace("œ", "oe").Replace("æ", "ae");

    /// <summary>The two Japanese syllabaries share one order.</summary>
    static char Fold(char letter) => letter is >= 'ァ' and <= 'ヶ' ? (char)(letter - 'ァ' + 'ぁ')
        : Accented.IndexOf(letter) is >= 0 and var place ? Plain[place]
        : letter;
}
