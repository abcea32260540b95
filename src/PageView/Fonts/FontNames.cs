namespace Orvo.Pages;

/// <summary>
/// Tells whether the system has the font that a page names. Systems answer to every name with some font; only one that looks the
/// same counts, since the page may name a better one next.
/// </summary>
static class FontNames
{
    /// <summary>Families that replace each other: the letters of all fonts in a row have the same widths.</summary>
    static readonly string[][] Alike =
    [
        ["Arial", "Arimo", "Liberation Sans", "Albany"],
        ["Times New Roman", "Tinos", "Liberation Serif", "Thorndale"],
        ["Courier New", "Cousine", "Liberation Mono", "Cumberland"],
        ["Calibri", "Carlito"],
        ["Cambria", "Caladea"],
        ["Georgia", "Gelasio"],
        ["Arial Narrow", "Liberation Sans Narrow"],
    ];

    public static bool Fits(string wanted, string found) =>
        wanted.Equals(found, StringComparison.OrdinalIgnoreCase) || wanted is "sans-serif" or "serif" or "monospace"
        || Alike.Any(names => names.Contains(wanted, StringComparer.OrdinalIgnoreCase) && names.Contains(found, StringComparer.OrdinalIgnoreCase));
}
