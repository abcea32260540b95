namespace Orvo.Apps;

/// <summary>Turns the names of commands into names of methods.</summary>
public partial class CustomScheme
{
    public static class NamingConvention
    {
        public enum Case
        {
            Pascal,
            Camel,
            Snake,
        }

        public static string ApplyNamingConvention(Case c, string str) => c switch
        {
            Case.Snake => str.ToLowerInvariant().Replace('.', '_'),
            Case.Pascal => Joined(str),
            Case.Camel when Joined(str) is [var first, .. var rest] => char.ToLowerInvariant(first) + rest,
            _ => str,
        };

        static string Joined(string str) => string.Concat(str.Split('.', StringSplitOptions.RemoveEmptyEntries).Select(Capitalised));

        /// <summary>Capitalises a word. One that is written in capitals throughout stays so.</summary>
        static string Capitalised(string word) => word == word.ToUpperInvariant() ? word : char.ToUpperInvariant(word[0]) + word[1..].ToLowerInvariant();
    }
}
