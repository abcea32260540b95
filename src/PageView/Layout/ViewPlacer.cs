/*
 * Walks the box tree from the root down and turns the positions of the layout, which count from
 * the parent, into areas in the window. Each call of Place first moves its box, then hands
 * position, clip and scroll port down to the children, and on the way back gathers their Reach
 * into its own. Area, Matrix, Clip, InnerClip and Reach are left on the boxes; EndOf reads the
 * first three, so it needs a Place before it. Under a turned box, areas stay unturned and its
 * Matrix has to be applied to them.
 */
namespace Orvo.Pages;

/// <summary>Finds out where everything is in the window, with all scrolling. Quick enough for every step of a scroll.</summary>
sealed class ViewPlacer(Viewport view, ElementStates states)
{
    public void Place(Box root, SKPoint scroll) => Place(root, root.X - scroll.X, root.Y - scroll.Y, null, SKRect.Create(view.Width, view.Height));

    /// <summary>The lower right corner of all that can be scrolled to, in the window. Shadows and fixed boxes do not count.</summary>
    public static SKPoint EndOf(Box box)
    {
        var area = box.Matrix?.MapRect(box.Area) ?? box.Area;
        var end = new SKPoint(area.Right, area.Bottom);
        if (box is Paragraph paragraph)
            end.X = Math.Max(
                end.X, area.Left + paragraph.Lines.SelectMany(line => line.Fragments.TakeLast(1)).Select(text => text.X + text.Width).DefaultIfEmpty().Max());
        // What lies in a turned box has unturned areas, which can't be compared with those
        // outside.
        if (box.Matrix != null || box is FieldBox)
            return end;
        // Children of a clipping box have a different clip from the box itself and are left out,
        // as they don't extend what is round it.
        foreach (var child in box.Children.Where(child => child.Clip == box.Clip && (child is Paragraph || child.Style.Position != Position.Fixed)))
        {
            var other = EndOf(child);
            end = new SKPoint(Math.Max(end.X, other.X), Math.Max(end.Y, other.Y));
        }

        return end;
    }

    /// <param name="port">The part of the window that the box scrolls in.</param>
    void Place(Box box, float x, float y, Clip? clip, SKRect port)
    {
        var style = box.Style;
        if (style.Position == Position.Relative && box is not Paragraph)
        {
            var shift = style.RelativeShift(box.Arranged?.Room.Width ?? box.Parent?.ContentWidth ?? 0, box.Arranged?.Room.Height ?? HeightRound(box));
            x += shift.X;
            y += shift.Y;
        }
        else if (style.Position == Position.Sticky)
        {
            // The port is that of the nearest scrolling box further out, or the whole window.
            y = Stick(box, y, port);
        }

        if (box.Within is { } inline)
        {
            x += inline.Shift.X;
            y += inline.Shift.Y;
        }

        var size = new SKSize(box.Width, box.Height);
        box.Matrix = null;
        if (style.IsTransformed)
        {
            TransformStep?[] steps = [style.Translate, style.Rotate, style.Scale, .. style.Transform];
            // Each step is put in front of the earlier ones, so the last in the list acts on a
            // point first and Translate acts last.
            var matrix = steps.OfType<TransformStep>().Aggregate(SKMatrix.Identity, (all, step) => all.PreConcat(step.In(size)));
            // A mere shift goes into the position. Matrix stays null then, and the areas of the
            // children are true places in the window.
            if (matrix is { ScaleX: 1, ScaleY: 1, SkewX: 0, SkewY: 0 })
            {
                x += matrix.TransX;
                y += matrix.TransY;
            }
            else
                box.Matrix = Around(matrix, x + style.TransformOrigin.X.In(box.Width), y + style.TransformOrigin.Y.In(box.Height));
        }

        box.Area = SKRect.Create(x, y, box.Width, box.Height);
        box.Clip = clip;
        box.InnerClip = clip;
        var reach = box.Area;
        // Shadows and outline all start from the box itself, so the largest counts. Filters work
        // on each other's result, which is why their reaches are added up below.
        if (style.Shadows.Length > 0 || style.Outline.Used > 0)
            reach = Grown(reach, style.Shadows.Select(shadow => shadow.Reach).Append(style.Outline.Used + style.OutlineOffset).Max());
        if (box.Marker != null)
            reach.Left -= 4 * style.Text.Size;
        if (style.Clips && box is not Paragraph && box.Parent?.Parent != null)
        {
            // Clip hides the box itself and InnerClip what is in it. The new clip links to the
            // outer one, so both hold for the children.
            box.InnerClip = clip = new Clip(Corners.Inside(style, box.Area, box.Border), clip);
            if (states.Find(box.Element) is { } state and not { ScrollX: 0, ScrollY: 0 } && box is not FieldBox)
            {
                // Area has been set already, so scrolling moves only the children and not the box.
                x -= state.ScrollX;
                y -= state.ScrollY;
            }

            if (style.Scrolls)
                port = box.Border.Inside(box.Area);
        }

        foreach (var child in box.Children)
        {
            bool isFixed = child.Style.Position == Position.Fixed && child is not Paragraph;
            // Such a child is placed by a box further out, so the clips of the boxes between must
            // not hide it.
            bool leaves = child.Style.IsAbsolutelyPositioned && child is not Paragraph && !style.IsPositioned && !style.IsTransformed;
            if (isFixed)
                Place(child, FixedX(child), FixedY(child), null, port);
            else
                Place(child, x + child.X, y + child.Y, leaves ? ClipOfContainingBlock(box) : clip, port);
            // Children that are clipped can't show beyond the box, but those that leave its clip
            // can. Their Reach is known only once they have been placed.
            if (!style.Clips || box is Paragraph || leaves)
                reach.Union(child.Reach);
        }

        if (box is Paragraph paragraph)
            reach = ReachOf(paragraph, reach);
        if (style.Filters.Length > 0)
            reach = Grown(reach, style.Filters.Sum(filter => filter.Reach));
        box.Reach = box.Matrix is { } turned ? turned.MapRect(reach) : reach;
    }

    /// <summary>The height of the containing block; null if it depends on the content, so that shares of it count as nothing.</summary>
    static float? HeightRound(Box box)
    {
        var block = box.Parent;
        while (block is Paragraph)
            block = block.Parent;
        // A height in shares is definite only if the one round it is, so this climbs until a fixed
        // or arranged height, or the end of the tree, decides.
        bool isDefinite = block?.Arranged?.Height != null || block?.Style.Height is { IsNumber: true } height && (!height.IsRelative || HeightRound(block) != null);
        return isDefinite ? block!.Height - block.Frame.Down : null;
    }

    static SKRect Grown(SKRect area, float by) => SKRect.Inflate(area, Math.Max(0, by), Math.Max(0, by));

    /// <summary>
    /// The point (x, y) stays where it is: scaled by 2 around 100, 110 becomes 10, then 20, then
    /// 120.
    /// </summary>
    static SKMatrix Around(SKMatrix matrix, float x, float y) =>
        SKMatrix.CreateTranslation(x, y).PreConcat(matrix).PreConcat(SKMatrix.CreateTranslation(-x, -y));

    /// <summary>Text may be taller than its line, and words longer than their box.</summary>
    static SKRect ReachOf(Paragraph paragraph, SKRect reach)
    {
        foreach (var line in paragraph.Lines)
        {
            // Half a font size is added above and below, and 4 at each side. A line from 100 to
            // 120 with a font of 16 reaches from 92 to 128.
            foreach (var text in line.Fragments)
                reach.Union(SKRect.Create(paragraph.Area.Left + text.X - 4,
                    paragraph.Area.Top + line.Top - text.Inline.Font.Size / 2, text.Width + 8, line.Height + text.Inline.Font.Size));
            foreach (var frame in line.Frames)
                reach.Union(SKRect.Create(paragraph.Area.Left + frame.Area.Left, paragraph.Area.Top + frame.Area.Top, frame.Area.Width, frame.Area.Height));
        }

        return reach;
    }

    /// <summary>Boxes with a place of their own are hidden only by the box that they are placed in, and those round it.</summary>
    static Clip? ClipOfContainingBlock(Box box)
    {
        // The InnerClip of the outer boxes is set before their children are placed, so it is valid
        // here.
        while (box.Parent != null && !box.Style.IsPositioned && !box.Style.IsTransformed)
            box = box.Parent;
        return box.Parent == null ? box.Clip : box.InnerClip;
    }

    // The layout counts from the box round them; in the window they count from its corner.
    static float FixedX(Box box)
    {
        // Only layout positions are added up, without any scrolling, so the box stays put while
        // the page moves.
        float x = box.X;
        for (var outer = box.Parent; outer != null; outer = outer.Parent)
            x += outer.X;
        return x;
    }

    static float FixedY(Box box)
    {
        float y = box.Y;
        for (var outer = box.Parent; outer != null; outer = outer.Parent)
            y += outer.Y;
        return y;
    }

    static float Stick(Box box, float y, SKRect port)
    {
        var style = box.Style;
        var parent = box.Parent!;
        // The box may not leave its parent. With a Top of 10 in a port at 0, a box at -50 is held
        // at 10, but once lowest has come to -20 it goes out with its parent at -20.
        float parentTop = y - box.Y, lowest = parentTop + parent.Height - parent.Frame.Bottom - box.Height - box.Margin.Bottom;
        if (style.Top.IsNumber)
            y = Math.Max(y, Math.Min(port.Top + style.Top.In(port.Height), lowest));
        // This comes after Top, so where both can't be met, Bottom wins, though never above the
        // inner top of the parent.
        if (style.Bottom.IsNumber)
            y = Math.Min(y, Math.Max(port.Bottom - style.Bottom.In(port.Height) - box.Height, parentTop + parent.Frame.Top));
        return y;
    }
}
