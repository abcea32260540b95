namespace Orvo.Pages;

using System.Collections.Frozen;

/// <summary>
/// In quirks mode, which is for pages without a doctype, the common margins of headings and paragraphs do not count at the edges of the
/// page and of table cells.
/// </summary>
static class QuirksMargins
{
    static readonly FrozenDictionary<string, float> Common = new Dictionary<string, float>
    {
        ["p"] = 1,
        ["ul"] = 1,
        ["ol"] = 1,
        ["dl"] = 1,
        ["blockquote"] = 1,
        ["pre"] = 1,
        ["menu"] = 1,
        ["dir"] = 1,
        ["h1"] = 0.67f,
        ["h2"] = 0.83f,
        ["h3"] = 1,
        ["h4"] = 1.33f,
        ["h5"] = 1.67f,
        ["h6"] = 2.33f,
    }.ToFrozenDictionary();

    public static bool IsEdge(Box box) => box.Element?.LocalName is "body" or "td" or "th";

    /// <summary>Whether the margin of a box is the one that browsers give it.</summary>
    public static bool IsCommon(Box box, float margin) =>
        box.Element != null && Common.TryGetValue(box.Element.LocalName, out float size) && Math.Abs(margin - size * box.Style.Text.Size) < 0.1f;
}
