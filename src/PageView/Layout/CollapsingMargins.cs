namespace Orvo.Pages;

using static BoxSizes;

/// <summary>Which margins meet, so that they become one (CSS 2, 8.3.1).</summary>
static class CollapsingMargins
{
    /// <summary>The upper margin of a box and those of its first children, as far as nothing stands between them.</summary>
    /// <param name="top">Where the box would begin without them.</param>
    /// <param name="isQuirksEdge">Whether common margins do not count here.</param>
    public static Margins Above(PageLayout layout, Box box, float room, Flow flow, float top, bool isQuirksEdge = false)
    {
        var margins = default(Margins).With(isQuirksEdge && QuirksMargins.IsCommon(box, box.Margin.Top) ? 0 : box.Margin.Top);
        isQuirksEdge |= layout.IsQuirksMode && QuirksMargins.IsEdge(box);
        if (box.EstablishesFormattingContext || box.Frame.Top > 0 || box is PictureBox)
            return margins;
        float inside = layout.Sizes.WidthIn(box, new Room(room, null)) - box.Frame.Across;
        var floats = default((bool Left, bool Right));
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph)
            {
                if (paragraph.IsBlank)
                    continue;
                break;
            }

            if (child.Style.IsAbsolutelyPositioned)
                continue;
            if (child.Style.Float != FloatSide.None)
            {
                floats = child.Style.Float == FloatSide.Left ? floats with { Left = true } : floats with { Right = true };
                continue;
            }

            // Clearance keeps the margins apart.
            bool followsFloat = child.Style.Clear != Clear.Right && floats.Left || child.Style.Clear != Clear.Left && floats.Right;
            if (child.Style.Clear != Clear.None && (followsFloat || flow.Floats.Bottom(child.Style.Clear) - flow.Y > top + margins.Value))
                break;
            child.SetEdges(inside);
            margins = margins.With(Above(layout, child, inside, flow, top, isQuirksEdge));
            if (!IsEmpty(child))
                break;
            margins = margins.With(child.Margin.Bottom);
        }

        return margins;
    }

    /// <summary>Whether the margins above and below a box meet right through it.</summary>
    public static bool MeetThrough(Box box) => box.Height == 0 && !box.EstablishesFormattingContext && IsEmpty(box);

    static bool IsEmpty(Box box) => box is not (PictureBox or FieldBox) && !box.EstablishesFormattingContext && box.Frame.Down == 0 && box.Marker == null
        && HasNoHeight(box) && RatioOf(box) == null && !(box.Style.MinHeight.IsNumber && box.Style.MinHeight.Pixels > 0)
        && box.Children.TrueForAll(child => child is Paragraph paragraph
            ? paragraph.IsBlank
            : child.Style.IsAbsolutelyPositioned || child.Style.Float != FloatSide.None || IsEmpty(child));

    /// <summary>Shares of a height that the content decides count as none.</summary>
    static bool HasNoHeight(Box box) => box.Style.Height is { IsRelative: true }
        ? box.Parent is not { Style.Height.IsPixels: true }
        : box.Style.Height.IsAuto || box.Style.Height.Pixels == 0;
}
