namespace Orvo.Pages;

sealed class TableBox(IElement? element, ComputedStyle style) : Box(element, style)
{
    TableGrid? _grid;

    public TableGrid Grid => _grid ??= new TableGrid(this);

    public bool SharesBorders => Style.Text.BorderCollapse == BorderCollapse.Collapse;

    /// <summary>The heights of the captions, which stand outside the border.</summary>
    public float Above { get; set; }

    public float Below { get; set; }

    /// <summary>Room between two cells.</summary>
    public (float X, float Y) Gap => SharesBorders ? default : (Style.Text.SpacingX, Style.Text.SpacingY);
}
