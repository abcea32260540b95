namespace Orvo.Pages;

/// <summary>Gathers text into paragraphs and puts blocks between them, also where a block stands in the middle of a link.</summary>
sealed class BoxContent(Box box)
{
    Paragraph? _paragraph;

    public Box Box => box;

    public Inline Root { get; } = new(box.Element, box.Style, null);

    public void Add(InlineItem item)
    {
        _paragraph ??= new Paragraph(TextOnly(box.Style)) { Open = [.. OpenAt(item.Inline, item is EdgeItem { IsStart: true })] };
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
        if (inline == Root && (_paragraph == null || _paragraph.Items.TrueForAll(item => item is TextItem text && string.IsNullOrWhiteSpace(text.Text))))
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

    IEnumerable<Inline> OpenAt(Inline inline, bool isNew)
    {
        var open = new Stack<Inline>();
        for (var at = isNew ? inline.Parent : inline; at != null && at != Root; at = at.Parent)
            open.Push(at);
        return open;
    }

    static ComputedStyle TextOnly(ComputedStyle style) => new() { Text = style.Text, Display = Display.Block };

    /// <summary>Tables whose page leaves out rows or cells get them.</summary>
    Box PartFor(Box child)
    {
        var display = child is Paragraph ? Display.Block : child.Style.Display;
        if (box is TableBox && display is < Display.TableRow or > Display.TableColumnGroup)
            return Last(Last(box, Display.TableRow), Display.TableCell);
        if (box is TableBox && display == Display.TableCell || box.Style.Display is Display.TableRowGroup && display == Display.TableCell)
            return Last(box, Display.TableRow);
        if (box.Style.Display == Display.TableRow && display != Display.TableCell)
            return Last(box, Display.TableCell);
        return box;
    }

    static Box Last(Box box, Display display)
    {
        if (box.Children.LastOrDefault() is { Element: null } last && last.Style.Display == display)
            return last;
        var part = new Box(null, new ComputedStyle { Text = box.Style.Text, Display = display });
        box.Add(part);
        return part;
    }
}
