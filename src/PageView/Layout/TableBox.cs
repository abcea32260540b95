namespace Orvo.Pages;

sealed class TableBox(IElement? element, ComputedStyle style) : Box(element, style)
{
    TableGrid? _grid;

    public TableGrid Grid => _grid ??= new TableGrid(this, HasFixedColumns);

    /// <summary>Whether the widths of the columns don't depend on what is in them.</summary>
    public bool HasFixedColumns => Style.TableLayout == TableSizing.Fixed && !Style.Width.IsAuto;

    public bool SharesBorders => Style.Text.BorderCollapse == BorderCollapse.Collapse;

    /// <summary>The least width from border to border, which its content needs.</summary>
    public float Narrowest { get; set; }

    /// <summary>The heights of the captions, which stand outside the border.</summary>
    public float Above { get; set; }

    public float Below { get; set; }

    /// <summary>Room between two cells. Tables without cells need none.</summary>
    public (float X, float Y) Gap => SharesBorders || Grid.ColumnCount == 0 ? default : (Style.Text.SpacingX, Style.Text.SpacingY);
}
