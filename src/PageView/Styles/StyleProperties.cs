/*
 * Maps a property name to the StyleProperty that reads its text into a style, and holds the
 * builders for such entries. Find is the way in: it tries the table first, then other spellings of
 * the name. Shorthands built on Several look up their parts with Find whenever they are set or
 * copied, not while the table is being built, when All is still null. A part therefore has to be a
 * name that Find knows, or the shorthand fails with a null reference at its first use.
 */
namespace Orvo.Pages;

using System.Collections.Frozen;

/// <summary>All properties that pages can set, by name. One file a topic.</summary>
static partial class StyleProperties
{
    /// <summary>
    /// Filled once for the whole program. A name that comes from two of these methods throws here,
    /// so a property can have only one home.
    /// </summary>
    static readonly FrozenDictionary<string, StyleProperty> All =
        ((IEnumerable<(string, StyleProperty)>)[.. TextProperties(), .. BoxProperties(),
            .. BorderProperties(), .. BackgroundProperties(), .. FlexProperties(), .. EffectProperties(), .. UnsupportedProperties()])
        .ToFrozenDictionary(item => item.Item1, item => item.Item2);

    /// <summary>Names that mean the same as another.</summary>
    static readonly FrozenDictionary<string, string> Aliases = new Dictionary<string, string>
    {
        ["margin-block-start"] = "margin-top",
        ["margin-block-end"] = "margin-bottom",
        ["margin-inline-start"] = "margin-left",
        ["margin-inline-end"] = "margin-right",
        ["padding-block-start"] = "padding-top",
        ["padding-block-end"] = "padding-bottom",
        ["padding-inline-start"] = "padding-left",
        ["padding-inline-end"] = "padding-right",
        ["inset-block-start"] = "top",
        ["inset-block-end"] = "bottom",
        ["inset-inline-start"] = "left",
        ["inset-inline-end"] = "right",
        ["inline-size"] = "width",
        ["block-size"] = "height",
        ["min-inline-size"] = "min-width",
        ["max-inline-size"] = "max-width",
        ["min-block-size"] = "min-height",
        ["max-block-size"] = "max-height",
        ["word-wrap"] = "overflow-wrap",
        ["grid-gap"] = "gap",
        ["grid-row-gap"] = "row-gap",
        ["grid-column-gap"] = "column-gap",
        ["border-start-start-radius"] = "border-top-left-radius",
        ["border-start-end-radius"] = "border-top-right-radius",
        ["border-end-end-radius"] = "border-bottom-right-radius",
        ["border-end-start-radius"] = "border-bottom-left-radius",
    }.ToFrozenDictionary();

    /// <summary>Whether a property leaves every box where it is and as large as it is.</summary>
    public static bool IsForPaintingOnly(string name) => name is "color" or "opacity" or "box-shadow" or "text-shadow" or "filter" or "transform"
            or "translate" or "rotate" or "scale" or "transform-origin" or "visibility" or "fill" or "stroke"
        || name.StartsWith("background", StringComparison.Ordinal) || name.StartsWith("outline", StringComparison.Ordinal)
        || name.StartsWith("text-decoration", StringComparison.Ordinal) || name.EndsWith("-color", StringComparison.Ordinal);

    /// <summary>
    /// Null means that the name is unknown. Names are compared exactly, so upper and lower case
    /// count.
    /// </summary>
    public static StyleProperty? Find(string name)
    {
        if (All.TryGetValue(name, out var property))
            return property;
        // The target has to be in All itself: the indexer throws for a missing name, and an alias
        // of an alias isn't followed.
        if (Aliases.TryGetValue(name, out string? other))
            return All[other];
        // So border-inline-start-color becomes border-left-color. A name without start or end,
        // such as border-block-width, comes out unchanged; it has already missed in All and gives
        // null.
        if (name.StartsWith("border-block-", StringComparison.Ordinal) || name.StartsWith("border-inline-", StringComparison.Ordinal))
            return All.GetValueOrDefault(
                name.Replace("block-start", "top").Replace("block-end", "bottom").Replace("inline-start", "left").Replace("inline-end", "right"));
        // The shortened name goes through all the steps again: -webkit-inline-size becomes
        // inline-size and ends at width.
        return name.StartsWith("-webkit-", StringComparison.Ordinal) ? Find(name["-webkit-".Length..]) : null;
    }

    /// <summary>A property that stands for several others. It sets them one by one.</summary>
    static StyleProperty Several(string[] parts, Action<StyleScope, string> set) => new(set, (to, from) =>
    {
        // Copying part by part is what lets inherit or initial on a shorthand reach each of its
        // properties.
        foreach (string part in parts)
            Find(part)!.Copy(to, from);
    }, isInherited: false);

    /// <summary>One to four values for the sides, clockwise from the top.</summary>
    static StyleProperty Sides(params string[] parts) => Several(parts, (scope, text) =>
    {
        var words = CssText.Words(text);
        if (words.Count is < 1 or > 4)
            return;
        // Missing sides borrow from others: for 1px 2px 3px the indexes are 0, 1, 2, 1, so the
        // left takes the 2px of the right; for a single word all four are 0. The parts have to be
        // passed as top, right, bottom, left.
        Find(parts[0])!.Set(scope, words[0]);
        Find(parts[1])!.Set(scope, words[words.Count > 1 ? 1 : 0]);
        Find(parts[2])!.Set(scope, words[words.Count > 2 ? 2 : 0]);
        Find(parts[3])!.Set(scope, words[words.Count > 3 ? 3 : words.Count > 1 ? 1 : 0]);
    });

    /// <summary>One value for all.</summary>
    static StyleProperty Same(params string[] parts) => Several(parts, (scope, text) =>
    {
        foreach (string part in parts)
            Find(part)!.Set(scope, text);
    });

    /// <summary>One value for both, or one for each.</summary>
    static StyleProperty Pair(string first, string second) => Several([first, second], (scope, text) =>
    {
        var words = CssText.Words(text);
        if (words.Count is < 1 or > 2)
            return;
        Find(first)!.Set(scope, words[0]);
        // With a single word, ^1 is that same word, so both parts get it.
        Find(second)!.Set(scope, words[^1]);
    });

    /// <summary>Values of different kinds: each part takes the one that it understands.</summary>
    static StyleProperty AnyOrder(params string[] parts) => Several(parts, (scope, text) =>
    {
        // Each word is offered to each part. A part whose reader gives null for it keeps its
        // value; if several words suit one part, the last wins.
        foreach (string word in CssText.Words(text))
            Array.ForEach(parts, part => Find(part)!.Set(scope, word));
    });

    static StyleProperty Lengths(StyleProperty.Slot<Length> slot, bool isInherited = false) =>
        StyleProperty.Of(slot, (scope, text) => scope.Length(text), isInherited);

    static StyleProperty Sizes(StyleProperty.Slot<Length> slot) => StyleProperty.Of(slot, (scope, text) => scope.Size(text));

    /// <summary>A size that can't be negative. A formula may come out so, and is 0 then.</summary>
    static Length? AtLeastZero(Length? size, string text) => size is not { IsNegative: true } ? size : text.Contains('(') ? default(Length) : null;

    static StyleProperty Numbers(StyleProperty.Slot<float> slot) => StyleProperty.Of(slot, (_, text) => Number(text));

    static float? Number(string text) => CssNumbers.Parse(text);

    static int? Int(string text) => CssNumbers.Int(text);
}
