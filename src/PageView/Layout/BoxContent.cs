namespace Orvo.Pages;

/// <summary>Gathers text into paragraphs and puts blocks between them, also where a block stands in the middle of a link.</summary>
sealed class BoxContent(Box box)
{
    Paragraph? _paragraph;

    public Box Box => box;

    public Inline Root { get; } = new(box.Element, box.Style, null);

    public void Add(InlineItem item)
    {
        _paragraph ??= new Paragraph(box.Style.ForText) { Open = OpenAt(item is EdgeItem { IsStart: true } ? item.Inline.Parent : item.Inline) };
        _paragraph.Items.Add(item);
    }

    public void AddBlock(Box child, Inline inline)
    {
        EndParagraph();
        child.Within = inline == Root ? null : inline;
        PartFor(child).Add(child);
    }

    /// <summary>Floats and boxes with a place of their own belong to the line that they stand in, if there is one.</summary>
    public void AddAside(Box child, Inline inline)
    {
        bool standsInText = child.Style is { IsAbsolutelyPositioned: true, WasInlineLevel: true };
        bool isFirst = _paragraph == null || _paragraph.Items.TrueForAll(item => item is TextItem text && string.IsNullOrWhiteSpace(text.Text));
        if (inline == Root && isFirst && !standsInText)
            AddBlock(child, inline);
        else
            Add(new BoxItem(inline, child));
    }

    public void EndParagraph()
    {
        if (_paragraph != null && _paragraph.Items.Exists(item => item is not TextItem text || !IsBlank(text)))
        {
            foreach (var item in _paragraph.Items.OfType<BoxItem>())
                _paragraph.Add(item.Box);
            PartFor(_paragraph).Add(_paragraph);
        }

        _paragraph = null;
    }

    static bool IsBlank(TextItem item) => !item.Inline.Style.Text.KeepsSpaces && item.Text.AsSpan().Trim(" \t\r\n\f").Length == 0;

    /// <summary>The elements within text that an item stands in, outer ones first.</summary>
    List<Inline> OpenAt(Inline? inline)
    {
        if (inline == null || inline == Root)
            return [];
        var open = OpenAt(inline.Parent);
        open.Add(inline);
        return open;
    }

    /// <summary>
    /// Finds the box that takes a child in. A table holds rows, and a row cells: where the page leaves one out, CSS puts an anonymous table
    /// box in its place, and what follows goes into the same one.
    /// </summary>
    Box PartFor(Box child)
    {
        var display = child is Paragraph ? Display.Block : child.Style.Display;
        bool isPart = IsTablePart(display);
        if (box is not TableBox && !IsTablePart(box.Style.Display))
            return !isPart ? box : display == Display.TableCell ? Anonymous(Anonymous(box, Display.Table), Display.TableRow) : Anonymous(box, Display.Table);
        if (box is TableBox && !isPart)
            return Anonymous(Anonymous(box, Display.TableRow), Display.TableCell);
        if (box is TableBox && display == Display.TableCell || box.Style.Display is Display.TableRowGroup && display == Display.TableCell)
            return Anonymous(box, Display.TableRow);
        if (box.Style.Display == Display.TableRow && display != Display.TableCell)
            return Anonymous(box, Display.TableCell);
        return box;
    }

    static bool IsTablePart(Display display) => display is >= Display.TableRow and <= Display.TableColumnGroup;

    /// <summary>The anonymous box at the end of another one, which is made if there is none of its kind.</summary>
    static Box Anonymous(Box box, Display display)
    {
        if (box.Children.LastOrDefault() is { Element: null } last && last.Style.Display == display)
            return last;
        var style = new ComputedStyle { Text = box.Style.Text, Display = display };
        var part = display == Display.Table ? new TableBox(null, style) : new Box(null, style);
        box.Add(part);
        return part;
    }
}
