/*
 * Walks the tree of boxes and paints it from back to front on one canvas. Paint fills the window
 * with the page's background and then hands the root to PaintLayer, which paints a box's frame,
 * the raised boxes with a negative z-index, the box's own contents and at last the other raised
 * boxes. Contents take three passes over the same boxes: frames of blocks, then floats, then text
 * and pictures. Clips form chains through Outer, and each step adds only those that its caller has
 * not applied yet, so the canvas state has to match the clip passed along.
 */
namespace Orvo.Pages;

/// <summary>Draws the boxes that are in view, in the order in which CSS puts them above each other.</summary>
sealed partial class PagePainter(SKCanvas canvas, PageFonts fonts, IPagePictures pictures, ElementStates states, FieldFocus focus)
{
    static readonly SKSamplingOptions PictureSampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    readonly TimeLimit _timeLimit = new();
    /// <summary>
    /// Set by Paint before the first layer; PaintFrame compares boxes with it, so that this
    /// background is not painted twice.
    /// </summary>
    Box? _background;

    public void Paint(Box root, Viewport view)
    {
        // The background of the page's body fills the whole window.
        canvas.Clear(SKColors.White);
        var body = PageElements.BoxOf(root, root.Element?.Owner?.Body);
        // The root's background is used if it has a colour or an image, otherwise that of the
        // body, which may be missing.
        var backgroundBox = root.Style.BackgroundColor.Alpha == 0 && root.Style.BackgroundImages.Length == 0 ? body : root;
        if (backgroundBox != null)
        {
            var window = SKRect.Create(view.Width, view.Height);
            canvas.DrawColor(backgroundBox.Style.BackgroundColor, SKBlendMode.SrcOver);
            // Tiles are placed by the root's area but may spread over the window as well, even if
            // the page is shorter than it.
            PaintBackgroundImages(backgroundBox.Style, SKRect.Union(window, root.Area), root.Area, new SKRoundRect(window));
        }

        _background = backgroundBox;
        PaintLayer(root, isContext: true, null);
    }

    /// <summary>Draws a box with everything in it. Positioned boxes come last.</summary>
    /// <param name="isContext">Whether the positioned boxes inside belong to it, and not to one round it.</param>
    void PaintLayer(Box box, bool isContext, Clip? current)
    {
        if (canvas.QuickReject(box.Reach) || box.Style.Opacity == 0)
            return;
        _timeLimit.Check();
        int state = canvas.Save();
        // Clips are given in the coordinates outside the box, so they have to be applied before
        // its matrix.
        ApplyClips(box.Clip, current);
        if (box.Matrix is { } matrix)
            canvas.Concat(matrix);
        if (box.Style.HasEffects)
            BeginEffects(box);
        PaintFrame(box);
        // A box that is no context leaves its raised boxes to the context round it; painting them
        // here too would draw them twice.
        List<Box> raised = isContext ? Stacking.RaisedIn(box) : [];
        // Take and Skip rely on the list being in order of z-index, with the negative ones at the
        // front.
        int below = raised.Count(other => other.Style.ZIndex < 0);
        foreach (var other in raised.Take(below))
            PaintLayer(other, Stacking.IsContext(other), box.Clip);
        // The inner clip holds for the contents only. It is undone before the remaining raised
        // boxes, which bring their own chain of clips and are compared with box.Clip.
        int inner = canvas.Save();
        ApplyClips(box.InnerClip, box.Clip);
        PaintBlocks(box);
        PaintFloats(box);
        PaintContent(box);
        canvas.RestoreToCount(inner);
        foreach (var other in raised.Skip(below))
            PaintLayer(other, Stacking.IsContext(other), box.Clip);
        // The mask needs the finished contents, and must come before the restore that closes the
        // layer opened by BeginEffects.
        if (box.Style.IsMasked)
            PaintMask(box);
        canvas.RestoreToCount(state);
    }

    void BeginEffects(Box box)
    {
        var style = box.Style;
        using var outline = style.Cut?.In(OnPixels(box.Area));
        if (outline != null)
            canvas.ClipPath(outline, antialias: true);
        // A cut alone is done by the clip and needs no layer, which would cost memory and time.
        if (style.Opacity == 1 && style.Filters.Length == 0 && !style.IsMasked)
            return;
        using var filter = FilterEffects.Create(style.Filters);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(style.Opacity * 255)), ImageFilter = filter };
        // Reach is measured outside the box's matrix, which is already in force here, so the
        // bounds are mapped back through its inverse.
        canvas.SaveLayer(box.Matrix?.Invert().MapRect(box.Reach) ?? box.Reach, paint);
    }

    void PaintMask(Box box)
    {
        // DstIn keeps what is already in the layer only as far as the mask is opaque, and drops
        // the rest.
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.SaveLayer(paint);
        PaintBackgroundImages(box.Style.Mask!, box.Area, box.Area, new SKRoundRect(box.Area));
        canvas.Restore();
    }

    void ApplyClips(Clip? clip, Clip? current)
    {
        // Goes outwards from the innermost clip and stops at the one already in force; with null
        // as current it applies the whole chain. The order is of no account, as clips intersect.
        for (; clip != null && clip != current; clip = clip.Outer)
            canvas.ClipRoundRect(clip.Shape, antialias: true);
    }

    void PaintBlocks(Box box)
    {
        // Boxes inside a paragraph are painted with its text, as layers of their own, by
        // PaintContent.
        if (box is Paragraph)
            return;
        foreach (var child in box.Children)
        {
            if (!Stacking.IsInFlow(child) || canvas.QuickReject(child.Reach))
                continue;
            // The frame is painted outside the inner clip, which is meant for the contents and
            // could cut off the border.
            PaintFrame(child);
            Inside(child, PaintBlocks);
        }
    }

    void PaintFloats(Box box)
    {
        foreach (var child in box.Children)
        {
            if (Stacking.IsRaised(child) || canvas.QuickReject(child.Reach))
                continue;
            // A float is painted as a whole at this point, with frame, floats and contents. The
            // search goes deeper through other boxes, but in a paragraph only direct children are
            // looked at.
            if (child is not Paragraph && child.Style.Float != FloatSide.None)
                PaintLayer(child, isContext: false, child.Clip);
            else if (box is not Paragraph)
                Inside(child, PaintFloats);
        }
    }

    void PaintContent(Box box)
    {
        PaintOwnContent(box);
        if (box is FieldBox)
            return; // its text is its own affair
        if (box is Paragraph paragraph)
        {
            // Text comes first, then the boxes standing in the line, each complete in itself.
            PaintLines(paragraph);
            foreach (var child in box.Children.Where(child => Stacking.IsInFlow(child) && !canvas.QuickReject(child.Reach)))
                PaintLayer(child, isContext: false, child.Clip);
            return;
        }

        foreach (var child in box.Children)
        {
            if (Stacking.IsInFlow(child) && !canvas.QuickReject(child.Reach))
                Inside(child, PaintContent);
        }
    }

    void Inside(Box box, Action<Box> paint)
    {
        // Most of the cost of saving and clipping is spared where a box adds no clip for its
        // contents.
        if (box.InnerClip == box.Clip)
        {
            paint(box);
            return;
        }

        int state = canvas.Save();
        ApplyClips(box.InnerClip, box.Clip);
        paint(box);
        canvas.RestoreToCount(state);
    }

    void PaintOwnContent(Box box)
    {
        // This hides only the box's own marker, picture or field. PaintContent still visits the
        // children, which may be visible.
        if (box.Style.IsHidden)
            return;
        if (box.Marker != null)
            PaintMarker(box);
        if (box is PictureBox picture)
            PaintPicture(picture);
        else if (box is FieldBox field)
            PaintField(field);
    }

    void PaintPicture(PictureBox box)
    {
        var area = box.Frame.Inside(OnPixels(box.Area));
        if (box.Element?.LocalName == "svg")
        {
            new SvgDrawing(canvas, box.Element, fonts).Draw(area, box.Style.Text);
            return;
        }

        if (box.Picture == null && box.Parent?.Parent?.Element == box.Element && box.Element != null)
            PaintMissing(area);
        if (box.Picture is not { } picture || area.Width <= 0 || area.Height <= 0)
            return;
        var style = box.Style;
        var size = box.Natural ?? new SKSize(picture.Width, picture.Height);
        // A picture of 200 by 100 in an area of 100 by 100 has a contain of 0.5 and a cover of 1:
        // it is shown as 100 by 50, or as 200 by 100 with the excess clipped.
        float contain = Math.Min(area.Width / size.Width, area.Height / size.Height), cover = Math.Max(area.Width / size.Width, area.Height / size.Height);
        // Null means that the picture is stretched to the area, each axis by itself.
        float? scale = style.ObjectFit switch
        {
            ObjectFit.Contain => contain,
            ObjectFit.Cover => cover,
            ObjectFit.None => 1,
            ObjectFit.ScaleDown => Math.Min(1, contain),
            _ => null,
        };
        var shown = scale == null ? area.Size : new SKSize(size.Width * scale.Value, size.Height * scale.Value);
        // The free room is negative where the picture is larger than the area, so the position
        // then decides which part is seen.
        var place = SKRect.Create(area.Left + style.ObjectPosition.X.In(area.Width - shown.Width),
            area.Top + style.ObjectPosition.Y.In(area.Height - shown.Height), shown.Width, shown.Height);
        canvas.Save();
        canvas.ClipRect(area);
        canvas.DrawImage(picture, place, PictureSampling);
        canvas.Restore();
    }

    /// <summary>Draws a torn sheet in place of a picture that can't be had.</summary>
    void PaintMissing(SKRect area)
    {
        using var paint = new SKPaint { Color = Grey, Style = SKPaintStyle.Stroke };
        var sheet = SKRect.Create(area.Left + 1.5f, area.Top + 1.5f, 13, 13);
        canvas.DrawRect(sheet, paint);
        canvas.DrawLine(sheet.Left + 2, sheet.Bottom - 3, sheet.Right - 3, sheet.Top + 4, paint);
    }
}
