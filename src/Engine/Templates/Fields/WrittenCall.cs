namespace Orvo.Engine;

/// <summary>A call as files write it: "#deck.SaveDeck(0)", "Frame/Title.Show" or, for the object itself, "Show".</summary>
readonly record struct WrittenCall(string Target, string Method, string? Argument)
{
    /// <summary>Reads calls that are separated by semicolons. Within brackets a semicolon belongs to the value.</summary>
    public static List<WrittenCall> ParseAll(string text)
    {
        var calls = new List<WrittenCall>();
        int depth = 0, start = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            char letter = i < text.Length ? text[i] : ';';
            depth += letter switch { '(' => 1, ')' => -1, _ => 0 };
            if (i < text.Length && (letter != ';' || depth > 0))
                continue;
            if (text[start..i].Trim() is { Length: > 0 } call)
                calls.Add(Parse(call));
            start = i + 1;
        }

        return calls;
    }

    static WrittenCall Parse(string text)
    {
        int bracket = text.IndexOf('(');
        if (bracket >= 0 && text[^1] != ')')
            throw new TemplateException($"'{text}' has no closing bracket");
        string name = bracket < 0 ? text : text[..bracket];
        int dot = name.LastIndexOf('.');
        return new WrittenCall(dot < 0 ? "" : name[..dot], name[(dot + 1)..], bracket < 0 ? null : text[(bracket + 1)..^1]);
    }
}
