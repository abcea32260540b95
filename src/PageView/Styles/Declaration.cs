namespace Orvo.Pages;

/// <summary>One line of a rule. Variables have no property.</summary>
sealed record Declaration(string Name, string Value, StyleProperty? Property, bool IsImportant)
{
    public bool IsVariable => Property == null;

    /// <summary>Others count in the size of the text and take its colour, so these are settled first.</summary>
    public bool ComesFirst { get; } = Name is "font-size" or "font-family" or "font" or "color";

    /// <summary>Whether anything but colours and the like may change with it.</summary>
    public bool ChangesLayout { get; } = !StyleProperties.IsForPaintingOnly(Name);

    public bool UsesVariables { get; } = Value.Contains("var(", StringComparison.Ordinal);

    /// <summary>Reads <c>name: value; name: value</c>. What it does not know is left out.</summary>
    public static List<Declaration> ParseAll(string text)
    {
        var declarations = new List<Declaration>();
        foreach (string line in CssText.Split(text, ';'))
        {
            int colon = line.IndexOf(':');
            if (colon <= 0 || CssText.IsTooDeep(line))
                continue;
            string name = line[..colon].Trim(), value = line[(colon + 1)..].Trim();
            int mark = value.LastIndexOf('!');
            bool isImportant = mark >= 0 && value[(mark + 1)..].Trim().Equals("important", StringComparison.OrdinalIgnoreCase);
            if (isImportant)
                value = value[..mark].TrimEnd();
            bool isVariable = name.StartsWith("--", StringComparison.Ordinal);
            name = isVariable ? name : name.ToLowerInvariant();
            var property = isVariable ? null : StyleProperties.Find(name);
            if (isVariable || property != null && value != "")
                declarations.Add(
                    new Declaration(name, isVariable || name.Contains("animation", StringComparison.Ordinal) ? value : Lower(value), property, isImportant));
        }

        return declarations;
    }

    /// <summary>Names and values as they stand, for those that have properties of their own.</summary>
    public static Dictionary<string, string> ParsePlain(string? text) => CssText.Split(text ?? "", ';')
        .Select(line => line.Split(':', 2, StringSplitOptions.TrimEntries)).Where(parts => parts.Length == 2)
        .GroupBy(parts => parts[0]).ToDictionary(group => group.Key, group => group.Last()[1]);

    /// <summary>Words of CSS count the same in any case; addresses, names and texts do not.</summary>
    static string Lower(string value) =>
        value.Contains('(') || value.Contains('"') || value.Contains('\'') || value.Contains(',') ? value : value.ToLowerInvariant();
}
