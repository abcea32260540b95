/*
 * Holds the keywords of CSS as enumerations, with Keywords<T> to get from word to member by Find
 * and back by Write. Both tables are made from the member names, so renaming a member changes the
 * word that is read and written. Order matters too: the first member is the value of a field that
 * nobody has set.
 */
namespace Orvo.Pages;

using System.Collections.Frozen;
using System.Text.RegularExpressions;

enum Display
{
    Inline, Block, InlineBlock, ListItem, Flex, InlineFlex, Grid, InlineGrid, Table, InlineTable,
    TableRow, TableCell, TableRowGroup, TableHeaderGroup, TableFooterGroup, TableCaption, TableColumn, TableColumnGroup,
    /// <summary>
    /// The two Legacy members are passing values: LegacyFlex.Translate replaces them with Flex,
    /// InlineFlex, FlowRoot or InlineBlock.
    /// </summary>
    FlowRoot, Contents, None, LegacyFlex, LegacyInlineFlex,
}

enum Position { Static, Relative, Absolute, Fixed, Sticky }
enum FloatSide { None, Left, Right }
enum Clear { None, Left, Right, Both }
enum Overflow { Visible, Hidden, Clip, Scroll, Auto }
enum BoxSizing { ContentBox, BorderBox }
enum TextAlign { Start, Left, Right, Center, Justify, End, CenterAll }
enum TextTransform { None, Uppercase, Lowercase, Capitalize }
enum WhiteSpace { Normal, Nowrap, Pre, PreWrap, PreLine, BreakSpaces }
enum OverflowWrap { Normal, BreakWord, Anywhere }
enum WordBreak { Normal, BreakAll, KeepAll, BreakWord, AutoPhrase }
enum LineBreak { Auto, Loose, Normal, Strict }
enum VerticalAlign { Baseline, Sub, Super, TextTop, TextBottom, Middle, BaselineMiddle, Top, Bottom }
enum Visibility { Visible, Hidden, Collapse }
enum ListPosition { Outside, Inside }
enum BorderStyle { None, Hidden, Solid, Dashed, Dotted, Double, Inset, Outset, Groove, Ridge }
enum BorderCollapse { Separate, Collapse }
enum CaptionSide { Top, Bottom }
enum TableSizing { Auto, Fixed }
enum FlexDirection { Row, RowReverse, Column, ColumnReverse }
enum FlexWrap { Nowrap, Wrap, WrapReverse }
enum Alignment { Auto, Normal, Stretch, Start, Center, End, FlexStart, FlexEnd, Left, Right, Baseline, SpaceBetween, SpaceAround, SpaceEvenly }
enum ObjectFit { Fill, Contain, Cover, None, ScaleDown }
enum TextOverflow { Clip, Ellipsis }
enum BackgroundClip { BorderBox, PaddingBox, ContentBox, Text }
enum PointerEvents { Auto, None }
enum GridFlow { Row, Column }

/// <summary>The words of CSS as members of the enumerations above: <c>inline-block</c> is <c>InlineBlock</c>.</summary>
static class Keywords<T> where T : struct, Enum
{
    /// <summary>
    /// A hyphen goes wherever a small letter meets a capital, so TableRowGroup becomes
    /// table-row-group.
    /// </summary>
    static readonly FrozenDictionary<string, T> Words = Enum.GetValues<T>()
        .ToFrozenDictionary(value => Regex.Replace(value.ToString(), "(?<=[a-z])(?=[A-Z])", "-"), StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Must stand below Words, since static fields are filled in the order of the text.
    /// </summary>
    static readonly FrozenDictionary<T, string> Names = Words.ToFrozenDictionary(item => item.Value, item => item.Key.ToLowerInvariant());

    /// <summary>
    /// Throws for a value that is no member, such as a number cast to the enumeration.
    /// </summary>
    public static string Write(T value) => Names[value];

    public static T? Find(string word) => Words.TryGetValue(word, out var value) ? value : null;
}
