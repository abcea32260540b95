/*
 * Finds addresses in the text of a style sheet by pattern, without parsing the sheet. MakeAbsolute
 * rewrites them in place, and Imports lists the import statements for the caller to load and cut
 * out.
 */
namespace Orvo.Pages;

using System.Text.RegularExpressions;

/// <summary>Addresses in a style sheet count from the sheet, not from the page.</summary>
static partial class SheetAddresses
{
    public static string MakeAbsolute(string text, Url sheet) => Address().Replace(text, match =>
    {
        string address = match.Groups["address"].Value.Trim();
        // Fragments, data and addresses with a scheme are put back just as they were written,
        // quotes included.
        bool isWhole = address == "" || address[0] == '#' || address.StartsWith("data:", StringComparison.OrdinalIgnoreCase)
            || address.Contains("://", StringComparison.Ordinal);
        return isWhole ? match.Value : $"url(\"{new Url(sheet, address).Href}\")";
    });

    /// <summary>The sheets that a sheet wants before its own rules.</summary>
    public static IEnumerable<(string Whole, string Address, string Media)> Imports(string text) =>
        Import().Matches(text).Select(match => (match.Value, match.Groups["address"].Value, match.Groups["media"].Value.Trim()));

    [GeneratedRegex("""url\(\s*(?:"(?<address>[^"]*)"|'(?<address>[^']*)'|(?<address>[^)"']*))\s*\)""", RegexOptions.IgnoreCase)]
    private static partial Regex Address();

    [GeneratedRegex("""@import\s+(?:url\(\s*)?["']?(?<address>[^"')\s;]+)["']?\s*\)?(?<media>[^;]*);""", RegexOptions.IgnoreCase)]
    private static partial Regex Import();
}
