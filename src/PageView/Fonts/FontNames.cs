namespace Orvo.Pages;

/// <summary>Systems have an answer to every font name. Only those count that look the same: the page may name a better one next.</summary>
static class FontNames
{
    /// <summary>Fonts in a row have letters of equal width.</summary>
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
