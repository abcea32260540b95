namespace Orvo.Pages;

/// <summary>Cuts pieces out of CSS without being misled by brackets and quotes.</summary>
static class CssText
{
    /// <summary>The words of a value: <c>1px solid rgb(0, 0, 0)</c> has three.</summary>
    public static List<string> Words(string text) => Split(text, ' ');

    /// <summary>Cuts at a character that stands outside all brackets and quotes. Empty pieces are left out.</summary>
    public static List<string> Split(string text, char separator)
    {
        var pieces = new List<string>();
        int start = 0;
        while (start <= text.Length)
        {
            int end = Find(text, start, separator);
            string piece = text[start..end].Trim();
            if (piece != "")
                pieces.Add(piece);
            start = end + 1;
        }

        return pieces;
    }

    /// <summary>Where the character stands outside all brackets and quotes; the end of the text if it does not.</summary>
    public static int Find(string text, int start, char wanted, char orElse = '\0')
    {
        int depth = 0;
        for (int i = start; i < text.Length; i++)
        {
            char c = text[i];
            if (depth == 0 && (c == wanted || c == orElse && orElse != '\0' || wanted == ' ' && c is '\t' or '\n' or '\r' or '\f'))
                return i;
            switch (c)
            {
                case '(' or '[' or '{':
                    depth++;
                    break;
                case ')' or ']' or '}':
                    depth = Math.Max(0, depth - 1);
                    break;
                case '"' or '\'':
                    i = EndOfString(text, i);
                    break;
                case '\\':
                    i++;
                    break;
            }
        }

        return text.Length;
    }

    /// <summary>No page needs brackets within so many others, and reading them would use up the stack.</summary>
    public static bool IsTooDeep(string text)
    {
        int depth = 0;
        foreach (char letter in text)
        {
            depth = Math.Max(0, depth + (letter == '(' ? 1 : letter == ')' ? -1 : 0));
            if (depth > 32)
                return true;
        }

        return false;
    }

    /// <param name="start">Where the opening quote stands.</param>
    /// <returns>Where the closing one stands.</returns>
    public static int EndOfString(string text, int start)
    {
        int i = start + 1;
        while (i < text.Length && text[i] != text[start] && text[i] != '\n')
            i += text[i] == '\\' ? 2 : 1;
        return Math.Min(i, text.Length);
    }

    /// <summary>The name and the inside of <c>name(inside)</c>.</summary>
    public static bool IsFunction(string text, out string name, out string inside)
    {
        int open = text.IndexOf('(');
        bool isFunction = open > 0 && text[^1] == ')';
        (name, inside) = isFunction ? (text[..open].ToLowerInvariant(), text[(open + 1)..^1].Trim()) : ("", "");
        return isFunction;
    }

    /// <summary>Takes quotes off and resolves escapes such as <c>\201C</c>.</summary>
    public static string Unquote(string text)
    {
        if (text.Length >= 2 && text[0] is '"' or '\'' && text[^1] == text[0])
            text = text[1..^1];
        if (!text.Contains('\\'))
            return text;

        var result = new System.Text.StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\')
            {
                result.Append(text[i]);
                continue;
            }

            int end = ++i;
            while (end < text.Length && end < i + 6 && char.IsAsciiHexDigit(text[end]))
                end++;
            if (end == i)
            {
                if (i < text.Length && text[i] != '\n')
                    result.Append(text[i]);
                continue;
            }

            int code = Convert.ToInt32(text[i..end], 16);
            result.Append(System.Text.Rune.IsValid(code) ? new System.Text.Rune(code).ToString() : "\uFFFD");
            i = end < text.Length && text[end] == ' ' ? end : end - 1;
        }

        return result.ToString();
    }
}
