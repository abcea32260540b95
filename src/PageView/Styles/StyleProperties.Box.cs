/*
 * Builds the table entries for the box of an element: its display and position, offsets, sizes,
 * margins, padding, overflow and how replaced content fits. Most entries pair a slot, which points
 * at one ComputedStyle field, with a reader that turns the text into a value or null. Shorthands
 * such as margin and inset hold no field of their own and refer to their longhands by name, so
 * those names must match entries in the table. ReadDisplay and ReadRatio do the reading that a
 * keyword or length lookup can't.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    /// <summary>
    /// Logical names are tied to fixed sides: margin-inline is left and right, margin-block top and
    /// bottom. In the same way float turns inline-start into left and inline-end into right before
    /// the keyword lookup.
    /// </summary>
    static (string, StyleProperty)[] BoxProperties() =>
    [
        ("display", StyleProperty.Of((ComputedStyle s) => ref s.Display, ReadDisplay)),
        ("position",
            StyleProperty.Of((ComputedStyle s) => ref s.Position, (_, text) => text == "-webkit-sticky" ? Position.Sticky : Keywords<Position>.Find(text))),
        ("float", StyleProperty.Of((ComputedStyle s) => ref s.Float, (_, text) =>
            Keywords<FloatSide>.Find(text.Replace("inline-start", "left").Replace("inline-end", "right")))),
        ("clear", StyleProperty.Word((ComputedStyle s) => ref s.Clear)),
        ("z-index", StyleProperty.Always((ComputedStyle s) => ref s.ZIndex, (_, text) => Int(text))),
        ("top", Sizes((ComputedStyle s) => ref s.Top)),
        ("right", Sizes((ComputedStyle s) => ref s.Right)),
        ("bottom", Sizes((ComputedStyle s) => ref s.Bottom)),
        ("left", Sizes((ComputedStyle s) => ref s.Left)),
        ("inset", Sides("top", "right", "bottom", "left")),
        ("inset-inline", Pair("left", "right")),
        ("inset-block", Pair("top", "bottom")),
        ("width", Extents((ComputedStyle s) => ref s.Width)),
        ("height", Extents((ComputedStyle s) => ref s.Height)),
        ("min-width", Extents((ComputedStyle s) => ref s.MinWidth)),
        ("min-height", Extents((ComputedStyle s) => ref s.MinHeight)),
        ("max-width", Extents((ComputedStyle s) => ref s.MaxWidth)),
        ("max-height", Extents((ComputedStyle s) => ref s.MaxHeight)),
        ("aspect-ratio", StyleProperty.Always((ComputedStyle s) => ref s.AspectRatio, ReadRatio)),
        ("box-sizing", StyleProperty.Word((ComputedStyle s) => ref s.BoxSizing)),
        ("margin-top", Sizes((ComputedStyle s) => ref s.MarginTop)),
        ("margin-right", Sizes((ComputedStyle s) => ref s.MarginRight)),
        ("margin-bottom", Sizes((ComputedStyle s) => ref s.MarginBottom)),
        ("margin-left", Sizes((ComputedStyle s) => ref s.MarginLeft)),
        ("margin", Sides("margin-top", "margin-right", "margin-bottom", "margin-left")),
        ("margin-inline", Pair("margin-left", "margin-right")),
        ("margin-block", Pair("margin-top", "margin-bottom")),
        ("padding-top", Paddings((ComputedStyle s) => ref s.PaddingTop)),
        ("padding-right", Paddings((ComputedStyle s) => ref s.PaddingRight)),
        ("padding-bottom", Paddings((ComputedStyle s) => ref s.PaddingBottom)),
        ("padding-left", Paddings((ComputedStyle s) => ref s.PaddingLeft)),
        ("padding", Sides("padding-top", "padding-right", "padding-bottom", "padding-left")),
        ("padding-inline", Pair("padding-left", "padding-right")),
        ("padding-block", Pair("padding-top", "padding-bottom")),
        ("overflow-x", StyleProperty.Word((ComputedStyle s) => ref s.OverflowX)),
        ("overflow-y", StyleProperty.Word((ComputedStyle s) => ref s.OverflowY)),
        ("overflow", Pair("overflow-x", "overflow-y")),
        ("object-fit", StyleProperty.Word((ComputedStyle s) => ref s.ObjectFit)),
        ("object-position", StyleProperty.Of((ComputedStyle s) => ref s.ObjectPosition, (scope, text) => BackgroundPosition.Parse(text, scope.Units))),
        ("table-layout", StyleProperty.Word((ComputedStyle s) => ref s.TableLayout)),
        ("appearance", StyleProperty.Always((ComputedStyle s) => ref s.Appearance, (_, text) => text)),
    ];

    /// <summary>
    /// Differs from Paddings in reading with scope.Size instead of scope.Length; both pass the
    /// result through AtLeastZero together with the text it came from.
    /// </summary>
    static StyleProperty Extents(StyleProperty.Slot<Length> slot) => StyleProperty.Of(slot, (scope, text) => AtLeastZero(scope.Size(text), text));

    static StyleProperty Paddings(StyleProperty.Slot<Length> slot) => StyleProperty.Of(slot, (scope, text) => AtLeastZero(scope.Length(text), text));

    /// <summary>
    /// Prefixed and two-word spellings are matched first, then the enum's own keywords. The old box
    /// model gets values of its own, apart from modern flex, whose prefixed names map to the plain
    /// values.
    /// </summary>
    static Display? ReadDisplay(StyleScope scope, string text) => text switch
    {
        "-webkit-box" => Display.LegacyFlex,
        "-webkit-inline-box" => Display.LegacyInlineFlex,
        "-webkit-flex" => Display.Flex,
        "-webkit-inline-flex" => Display.InlineFlex,
        "inline flow-root" => Display.InlineBlock,
        "block flow" or "flow" => Display.Block,
        _ => Keywords<Display>.Find(text) ?? UnknownDisplay(scope, text),
    };

    /// <summary>
    /// Gives null in either case and exists for its side effect, which lets ReadDisplay report from
    /// within an expression. A word such as "-ms-flexbox" stays silent, while an unknown one
    /// without a leading dash is reported.
    /// </summary>
    static Display? UnknownDisplay(StyleScope scope, string text)
    {
        if (!text.StartsWith('-')) // pages name the words of several browsers
            scope.ReportUnsupported("display", text);
        return null;
    }

    static float? ReadRatio(StyleScope scope, string text)
    {
        string[] parts = text.Replace("auto", "").Split('/', StringSplitOptions.TrimEntries);
        // "16 / 9" gives about 1.78, "auto 16/9" the same, and a lone "2" is divided by 1. A null
        // operand makes the quotient null, and "1/0" gives infinity; both fail the range test and
        // so yield null.
        return Number(parts[0]) / (parts.Length > 1 ? Number(parts[1]) : 1) is > 0.001f and < 1000 and var ratio ? ratio : null;
    }
}
