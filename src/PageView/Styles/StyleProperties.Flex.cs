/*
 * Builds the table entries for flex, grid, alignment and gaps, including the older box-*
 * properties, which share one LegacyFlex value. Grid tracks, areas and lines are kept as text:
 * Tracks and Line look it over and report what is unsupported, but do not turn it into numbers.
 * The larger shorthands have setters of their own, and SetGrid hands its text to SetGridTemplate
 * when it holds no auto-flow. Those setters write some fields directly and pass track lists on
 * through Find, so that the checks in Tracks apply to them.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    /// <summary>
    /// The box-* setters copy LegacyFlex with one member changed, so box-pack and box-align can be
    /// set in either order without undoing each other.
    /// </summary>
    static (string, StyleProperty)[] FlexProperties() =>
    [
        ("flex-direction", StyleProperty.Word((ComputedStyle s) => ref s.FlexDirection)),
        ("flex-wrap", StyleProperty.Word((ComputedStyle s) => ref s.FlexWrap)),
        ("flex-flow", Several(["flex-direction", "flex-wrap"], (scope, text) =>
        {
            foreach (string word in CssText.Words(text))
            {
                // Either word may come first, since both enums are tried for each. A lookup that
                // fails keeps the present value, so "wrap" does not disturb the direction set by
                // an earlier word.
                scope.Style.FlexDirection = Keywords<FlexDirection>.Find(word) ?? scope.Style.FlexDirection;
                scope.Style.FlexWrap = Keywords<FlexWrap>.Find(word) ?? scope.Style.FlexWrap;
            }
        })),
        ("flex-grow", Numbers((ComputedStyle s) => ref s.Grow)),
        ("flex-shrink", Numbers((ComputedStyle s) => ref s.Shrink)),
        ("flex-basis", StyleProperty.Of((ComputedStyle s) => ref s.Basis, (scope, text) => text == "content" ? Length.MaxContent : scope.Size(text))),
        ("flex", Several(["flex-grow", "flex-shrink", "flex-basis"], SetFlex)),
        ("order", StyleProperty.Always((ComputedStyle s) => ref s.Order, (_, text) => Int(text))),
        ("box-orient", StyleProperty.Always((ComputedStyle s) => ref s.LegacyFlex, (scope, text) =>
            scope.Style.LegacyFlex with { IsColumn = text is "vertical" or "block-axis" })),
        ("box-pack", StyleProperty.Always((ComputedStyle s) => ref s.LegacyFlex,
            (scope, text) => scope.Style.LegacyFlex with { Pack = LegacyAlignment(text) })),
        ("box-align", StyleProperty.Always((ComputedStyle s) => ref s.LegacyFlex,
            (scope, text) => scope.Style.LegacyFlex with { Align = LegacyAlignment(text) })),
        ("box-flex", StyleProperty.Always((ComputedStyle s) => ref s.LegacyFlex, (scope, text) => scope.Style.LegacyFlex with { Share = Number(text) ?? 0 })),
        ("row-gap", Gap((ComputedStyle s) => ref s.RowGap)),
        ("column-gap", Gap((ComputedStyle s) => ref s.ColumnGap)),
        ("gap", Pair("row-gap", "column-gap")),
        ("justify-content", Align((ComputedStyle s) => ref s.JustifyContent)),
        ("align-items", Align((ComputedStyle s) => ref s.AlignItems)),
        ("align-content", Align((ComputedStyle s) => ref s.AlignContent)),
        ("align-self", Align((ComputedStyle s) => ref s.AlignSelf)),
        ("justify-items", Align((ComputedStyle s) => ref s.JustifyItems)),
        ("justify-self", Align((ComputedStyle s) => ref s.JustifySelf)),
        ("place-items", Pair("align-items", "justify-items")),
        ("place-content", Pair("align-content", "justify-content")),
        ("place-self", Pair("align-self", "justify-self")),
        ("grid-template-columns", Tracks("grid-template-columns", (ComputedStyle s) => ref s.GridColumns)),
        ("grid-template-rows", Tracks("grid-template-rows", (ComputedStyle s) => ref s.GridRows)),
        ("grid-template-areas", Text((ComputedStyle s) => ref s.GridAreas)),
        ("grid-auto-rows", Tracks("grid-auto-rows", (ComputedStyle s) => ref s.GridAutoRows)),
        ("grid-auto-columns", Tracks("grid-auto-columns", (ComputedStyle s) => ref s.GridAutoColumns)),
        ("grid-auto-flow", new StyleProperty((scope, text) =>
        {
            // One text sets two fields: "column dense" gives Column and true, "dense" alone gives
            // Row and true. The copier therefore has to carry both.
            scope.Style.GridIsDense = text.Contains("dense", StringComparison.Ordinal);
            scope.Style.GridFlow = text.Contains("column", StringComparison.Ordinal) ? GridFlow.Column : GridFlow.Row;
        }, (to, from) => (to.GridFlow, to.GridIsDense) = (from.GridFlow, from.GridIsDense), false)),
        ("grid-column-start", Line("grid-column-start", (ComputedStyle s) => ref s.GridColumnStart)),
        ("grid-column-end", Line("grid-column-end", (ComputedStyle s) => ref s.GridColumnEnd)),
        ("grid-row-start", Line("grid-row-start", (ComputedStyle s) => ref s.GridRowStart)),
        ("grid-row-end", Line("grid-row-end", (ComputedStyle s) => ref s.GridRowEnd)),
        ("grid-column", Lines("grid-column-start", "grid-column-end")),
        ("grid-row", Lines("grid-row-start", "grid-row-end")),
        ("grid-area", Lines("grid-row-start", "grid-column-start", "grid-row-end", "grid-column-end")),
        ("grid-template", Several(["grid-template-rows", "grid-template-columns", "grid-template-areas"], SetGridTemplate)),
        ("grid", Several(["grid-template", "grid-auto-rows", "grid-auto-columns", "grid-auto-flow"], SetGrid)),
    ];

    /// <summary>
    /// Drops qualifiers before the lookup: "safe center" is read as "center" and "first baseline"
    /// as "baseline".
    /// </summary>
    static StyleProperty Align(StyleProperty.Slot<Alignment> slot) =>
        StyleProperty.Of(slot, (_, text) => Keywords<Alignment>.Find(text.Replace("safe ", "").Replace("first ", "")));

    /// <summary>
    /// The old word "justify" corresponds to SpaceBetween. Unknown words give Normal, so a
    /// LegacyFlex value has a definite alignment.
    /// </summary>
    static Alignment LegacyAlignment(string text) => text == "justify" ? Alignment.SpaceBetween : Keywords<Alignment>.Find(text) ?? Alignment.Normal;

    static StyleProperty Gap(StyleProperty.Slot<Length> slot) => StyleProperty.Of(slot, (scope, text) => text == "normal" ? new Length(0) : scope.Length(text));

    static StyleProperty Text(StyleProperty.Slot<string> slot) => StyleProperty.OfObject(slot, (_, text) => text);

    /// <summary>
    /// Stores the text unchanged if each of its words passes IsTrack. One word that doesn't pass
    /// makes the result null and reports the whole text under the property's name.
    /// </summary>
    static StyleProperty Tracks(string name, StyleProperty.Slot<string> slot) => StyleProperty.OfObject(slot, (scope, text) =>
    {
        if (CssText.Words(text).TrueForAll(word => IsTrack(scope, word)))
            return text;
        scope.ReportUnsupported(name, text);
        return null;
    });

    /// <summary>
    /// Accepts line names in brackets, shares ending in fr, whatever scope.Size can read, and three
    /// functions by name. The arguments of those functions are not looked at. Words must not be
    /// empty, since the first character is read without a check.
    /// </summary>
    static bool IsTrack(StyleScope scope, string word) => word[0] == '[' || word.EndsWith("fr", StringComparison.Ordinal) || scope.Size(word) != null
        || CssText.IsFunction(word, out string name, out _) && name is "repeat" or "minmax" or "fit-content";

    static StyleProperty Line(string name, StyleProperty.Slot<string> slot) => StyleProperty.OfObject(slot, (scope, text) =>
    {
        // "span 2" passes because 2 is a whole number; "span main" is reported. The text is stored
        // in both cases.
        if (text.StartsWith("span ", StringComparison.Ordinal) && CssText.Words(text).Exists(word => word != "span" && Int(word) == null))
            scope.ReportUnsupported(name, text); // as far as a line with that name
        return text;
    });

    /// <summary>Places between slashes; what is left out follows the one before if that is a name.</summary>
    static StyleProperty Lines(params string[] parts) => Several(parts, (scope, text) =>
    {
        var lines = CssText.Split(text, '/');
        foreach (var (index, part) in parts.Index())
        {
            // A lone "main" in grid-area goes to all four lines, so the item fills the area with
            // that name. With "2 / 3" the first character is a digit, so row start is 2, column
            // start is 3 and both ends become auto.
            string named = lines.Count > 0 && char.IsAsciiLetter(lines[0][0]) && !lines[0].StartsWith("span", StringComparison.Ordinal) ? lines[0] : "auto";
            Find(part)!.Set(scope, index < lines.Count ? lines[index] : named);
        }
    });

    static void SetFlex(StyleScope scope, string text)
    {
        var style = scope.Style;
        switch (text)
        {
            // These two words are whole values of their own and are settled before the text is
            // split: none is 0 0 auto, auto is 1 1 auto.
            case "none":
                style.Grow = 0;
                style.Shrink = 0;
                style.Basis = Length.Auto;
                return;
            case "auto":
                style.Grow = 1;
                style.Shrink = 1;
                style.Basis = Length.Auto;
                return;
        }

        // Defaults for parts left out, which differ from the basis of the keyword auto: "2" gives
        // grow 2, shrink 1 and NoShare.
        float grow = 1;
        float shrink = 1;
        var basis = Length.NoShare;
        int numbers = 0;
        foreach (string word in CssText.Words(text))
        {
            // At most two numbers are taken as factors, so in "1 1 0" the last 0 is left for
            // scope.Size and becomes the basis. Percentages are kept out here because Number reads
            // them too, and "50%" has to be a basis.
            if (numbers < 2 && !word.EndsWith('%') && Number(word) is { } number)
            {
                if (numbers == 0)
                    grow = number;
                else
                    shrink = number;
                numbers++;
            }
            else if (word == "content" || scope.Size(word) != null)
            {
                basis = word == "content" ? Length.MaxContent : scope.Size(word)!.Value;
            }
            else
            {
                // Nothing has been written yet, so an unknown word leaves the three fields as they
                // were.
                return;
            }
        }

        style.Grow = grow;
        style.Shrink = shrink;
        style.Basis = basis;
    }

    /// <summary>Sizes of the rows, perhaps with the names of the areas in each, and after a slash those of the columns.</summary>
    static void SetGridTemplate(StyleScope scope, string text)
    {
        var parts = CssText.Split(text, '/');
        if (parts.Count == 0)
            return;
        var words = CssText.Words(parts[0]);
        // A quoted string is one word with its quotes still on, which is how area names are told
        // from sizes.
        var areas = words.Where(word => word[0] is '"' or '\'').ToList();
        if (areas.Count > 0)
        {
            // A row without a size of its own is as high as its content.
            var rows = new List<string>();
            foreach (string word in words)
            {
                bool isArea = word[0] is '"' or '\'';
                // An empty entry marks a row whose size has not been seen yet. For "a a" 40px "b
                // b", each pair in quotes, the list grows to an empty entry, then 40px, then 40px
                // and an empty entry, which ends as "40px auto".
                if (isArea && rows.Count > 0 && rows[^1] == "")
                    rows[^1] = "auto";
                if (isArea)
                    rows.Add("");
                else if (rows.Count > 0 && rows[^1] == "" && word[0] != '[')
                    rows[^1] = word;
                else
                    rows.Add(word);
            }

            // Fills the marks still open: that of the last row, and that of a row followed by a
            // bracketed line name, which is added without closing it.
            parts[0] = string.Join(' ', rows.Select(row => row == "" ? "auto" : row));
        }

        // Areas and columns are reset to none when the text leaves them out, so nothing of an
        // earlier template stays behind.
        scope.Style.GridAreas = areas.Count > 0 ? string.Join(' ', areas) : "none";
        Find("grid-template-rows")!.Set(scope, parts[0]);
        Find("grid-template-columns")!.Set(scope, parts.Count > 1 ? parts[1] : "none");
    }

    /// <summary>A template, or with <c>auto-flow</c> at one side of the slash the tracks that are added there as they are needed.</summary>
    static void SetGrid(StyleScope scope, string text)
    {
        var style = scope.Style;
        // Resets the automatic tracks and the flow first, because a plain template says nothing
        // about them and returns early below.
        style.GridAutoRows = "auto";
        style.GridAutoColumns = "auto";
        style.GridFlow = GridFlow.Row;
        style.GridIsDense = false;
        var parts = CssText.Split(text, '/');
        int side = parts.FindIndex(part => part.Contains("auto-flow", StringComparison.Ordinal));
        if (side < 0)
        {
            SetGridTemplate(scope, text);
            return;
        }

        if (parts.Count != 2)
            return;
        // What remains beside the two keywords is the size of added tracks: "auto-flow dense 50px"
        // leaves "50px", and "auto-flow" alone leaves nothing, which is stored as auto below.
        string sizes = string.Join(' ', CssText.Words(parts[side]).Where(word => word is not ("auto-flow" or "dense")));
        style.GridIsDense = parts[side].Contains("dense", StringComparison.Ordinal);
        style.GridAreas = "none";
        if (side == 0)
        {
            // With "auto-flow / 1fr 1fr" rows are added as needed and the flow stays Row, as set
            // above, while the columns come from the second part.
            style.GridAutoRows = sizes == "" ? "auto" : sizes;
            style.GridRows = "none";
            Find("grid-template-columns")!.Set(scope, parts[1]);
        }
        else
        {
            // The mirrored case: "100px / auto-flow 20px" fixes the rows at 100px and adds columns
            // of 20px, so the flow has to run by column.
            style.GridFlow = GridFlow.Column;
            style.GridAutoColumns = sizes == "" ? "auto" : sizes;
            Find("grid-template-rows")!.Set(scope, parts[0]);
            style.GridColumns = "none";
        }
    }
}
