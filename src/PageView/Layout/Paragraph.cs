namespace Orvo.Pages;

/// <summary>Text and what stands in it, flowing into lines.</summary>
sealed class Paragraph(ComputedStyle style) : Box(null, style)
{
    public List<InlineItem> Items { get; } = [];

    /// <summary>The inline elements that go on here after a block in their middle, outer ones first.</summary>
    public List<Inline> Open { get; init; } = [];

    /// <summary>The words, spaces and boxes of the items. They are cut once; lines are filled with them each time the width changes.</summary>
    public List<Piece>? Pieces { get; set; }

    public List<Line> Lines { get; } = [];

    /// <summary>Whether nothing in it needs a line.</summary>
    public bool IsBlank => Items.TrueForAll(item => item switch
    {
        TextItem text => !text.Inline.Style.Text.KeepsSpaces && string.IsNullOrWhiteSpace(text.Text) && !text.Text.Contains('\u00a0'),
        BoxItem { Box.Style: var style } => style.IsAbsolutelyPositioned || style.Float != FloatSide.None,
        EdgeItem => true,
        _ => false,
    });

    public bool TakeInlineStyles(Paragraph other)
    {
        if (other.Items.Count != Items.Count)
            return false;
        for (int i = 0; i < Items.Count; i++)
        {
            if (other.Items[i].Inline.Element != Items[i].Inline.Element)
                return false;
            Items[i].Inline.Style = other.Items[i].Inline.Style;
        }

        return true;
    }

    public override float? FirstBaseline => Lines.Count > 0 ? Lines[0].Baseline : null;

    public override float? LastBaseline => Lines.Count > 0 ? Lines[^1].Baseline : null;
}
