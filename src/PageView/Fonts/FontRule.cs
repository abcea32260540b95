namespace Orvo.Pages;

using System.Globalization;

/// <summary>An <c>@font-face</c> rule: a font that a page brings along.</summary>
/// <param name="Sources">Addresses of files, or names of installed fonts as <c>local:NAME</c>; the first that works counts.</param>
/// <param name="Letters">The <c>unicode-range</c>: the only letters that the font is for. None means all.</param>
sealed record FontRule(string Family, int LightestWeight, int BoldestWeight, bool IsItalic, string[] Sources, (int First, int Last)[] Letters)
{
    public bool Covers(int letter) => Letters.Length == 0 || Letters.Any(range => letter >= range.First && letter <= range.Last);

    /// <summary>Tells how badly the font fits a weight and slant that a text asks for. 0 is a perfect fit.</summary>
    public int DistanceTo(int weight, bool isItalic) =>
        (isItalic == IsItalic ? 0 : 10_000) + (weight < LightestWeight ? LightestWeight - weight : weight > BoldestWeight ? weight - BoldestWeight : 0);

    public static FontRule? Read(string block)
    {
        var lines = Declaration.ParsePlain(block);
        if (!lines.TryGetValue("font-family", out string? family) || !lines.TryGetValue("src", out string? source))
            return null;
        int[] weights = [.. (lines.GetValueOrDefault("font-weight") ?? "400").Replace("normal", "400").Replace("bold", "700").Split(' ')
            .Select(word => int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out int weight) ? weight : 400)];
        bool isItalic = lines.GetValueOrDefault("font-style") is "italic" or "oblique";
        return new FontRule(CssText.Unquote(family), weights[0], weights[^1], isItalic,
            [.. CssText.Split(source, ',').Select(ReadSource).OfType<string>()], ReadLetters(lines.GetValueOrDefault("unicode-range")));
    }

    static string? ReadSource(string source)
    {
        string first = CssText.Words(source)[0];
        bool isOldFormat = source.Contains("embedded-opentype", StringComparison.Ordinal)
            || source.Contains("format(\"svg", StringComparison.Ordinal) || source.Contains("format('svg", StringComparison.Ordinal);
        if (isOldFormat || !CssText.IsFunction(first, out string name, out string inside))
            return null;
        return name == "local" ? "local:" + CssText.Unquote(inside) : CssText.Unquote(inside);
    }

    static (int First, int Last)[] ReadLetters(string? text) => [.. CssText.Split(text ?? "", ',').Select(range =>
    {
        string[] ends = range.TrimStart('U', 'u', '+').Split('-');
        int Parse(string end, char open) =>
            int.TryParse(end.Replace('?', open), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int letter) ? letter : 0;
        return (Parse(ends[0], '0'), Parse(ends[^1], 'F'));
    })];
}
