/*
 * Searches the tree of boxes from what is painted last to what is painted first, so the topmost
 * element wins. InLayer handles a box's clip, its matrix and the raised boxes of a stacking
 * context, then Inside goes through the children, the text and at last the box's own area. Null
 * means that nothing was hit there, and the caller goes on with what lies beneath.
 */
namespace Orvo.Pages;

/// <summary>Finds what lies under a point of the window: the reverse of painting.</summary>
static class HitTest
{
    public static IElement? ElementAt(Box root, SKPoint point) => InLayer(root, point, isContext: true);

    static IElement? InLayer(Box box, SKPoint point, bool isContext)
    {
        // Tested before the point is mapped back, so the clip is in the coordinates outside the
        // box's matrix.
        if (box.Clip?.Contains(point) == false)
            return null;
        if (box.Matrix is { } matrix)
        {
            // A matrix without an inverse, such as a scale of 0, leaves no area to hit.
            if (!matrix.TryInvert(out var back))
                return null;
            point = back.MapPoint(point);
        }

        // Only a context looks for raised boxes. Inside skips them, so none is found in the wrong
        // order.
        List<Box> raised = isContext ? Stacking.RaisedIn(box) : [];
        for (int i = raised.Count - 1; i >= 0 && !(raised[i].Style.ZIndex < 0); i--)
        {
            if (InLayer(raised[i], point, Stacking.IsContext(raised[i])) is { } found)
                return found;
        }

        return Inside(box, point);
    }

    static IElement? Inside(Box box, SKPoint point)
    {
        if (box.Matrix == null && !box.Reach.Contains(point))
            return null;
        // Outside the inner clip the children and the text can't be hit, but the box's own area
        // below still can, such as its border.
        if (box.InnerClip?.Contains(point) != false)
        {
            for (int i = box.Children.Count - 1; i >= 0; i--)
            {
                var child = box.Children[i];
                if (!Stacking.IsRaised(child)
                    && (Stacking.IsInFlow(child) && child is not Paragraph ? Inside(child, point) : InLayer(child, point, isContext: false)) is { } found)
                    return found;
            }

            if (box is Paragraph paragraph && InText(paragraph, point) is { } element)
                return element;
        }

        // Comes last, so children of a hidden box, or of one that ignores the pointer, can still
        // be hit.
        return box.Area.Contains(point) && !box.Style.IsHidden && box.Style.Text.PointerEvents != PointerEvents.None ? ElementOf(box) : null;
    }

    /// <summary>Finds the element of a box. The pseudo-elements <c>::before</c> and <c>::after</c> belong to the element that they stand in.</summary>
    static IElement? ElementOf(Box box) => box.Element ?? (box.Style.Content != null ? box.Within?.Element ?? HolderOf(box) : null);

    /// <summary>
    /// In a paragraph the parent box doesn't tell which inline element holds the box, so that is
    /// looked up among its items.
    /// </summary>
    static IElement? HolderOf(Box box) => box.Parent is Paragraph paragraph
        ? paragraph.Items.OfType<BoxItem>().First(item => item.Box == box).Inline.Element
        : box.Parent?.Element;

    static IElement? InText(Paragraph paragraph, SKPoint point)
    {
        var inside = new SKPoint(point.X - paragraph.Area.Left, point.Y - paragraph.Area.Top);
        foreach (var line in paragraph.Lines)
        {
            // The last frame is that of the innermost element.
            var frame = line.Frames.LastOrDefault(
                frame => frame.Area.Contains(inside) && !frame.Inline.Style.IsHidden && frame.Inline.Style.Text.PointerEvents != PointerEvents.None);
            // Inlines without an element of their own pass the hit on to the nearest one around
            // them that has one.
            for (var inline = frame?.Inline; inline != null; inline = inline.Parent)
            {
                if (inline.Element != null)
                    return inline.Element;
            }
        }

        return null;
    }
}
