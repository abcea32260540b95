/*
 * Paints what surrounds content: shadows, backgrounds, borders and outlines. The PaintFrame that
 * takes a box settles the special cases (native look, tables, legends, shared borders) and passes
 * plain geometry to the one that takes a style, which inline frames use as well. That one paints
 * from back to front: outer shadows, background colour, images, inner shadows, border, outline.
 * Background images end in PaintTiles, which covers an area with a single shader instead of
 * drawing tile after tile. Methods that clip save the canvas first and restore it, so callers find
 * it as they left it.
 */
namespace Orvo.Pages;

sealed partial class PagePainter
{
    static readonly Edges NoEdges = default;

    /// <summary>This file: shadow, background and border.</summary>
    void PaintFrame(Box box)
    {
        if (box is Paragraph || box.Style.IsHidden)
            return;
        // A native face replaces the whole frame, so nothing of the style's background, border or
        // shadows is painted for such a box.
        if (NativeLook.FaceOf(box) is { } face)
        {
            NativeLook.Paint(canvas, OnPixels(box.Area), face);
            return;
        }

        // Only the background is left out for this box; its border, shadows and outline are still
        // painted.
        bool isBackground = box == _background; // painted already, over the whole window
        var area = box.Area;
        // Shared borders are drawn by PaintSharedBorders at the end, so the ordinary border must
        // be empty here or both would appear.
        var border = box.Shared == null ? box.Border : NoEdges;
        int state = canvas.Save();
        if (box is TableBox table)
        {
            // The frame leaves out the strips that the table keeps above and below its grid.
            area = new SKRect(area.Left, area.Top + table.Above, area.Right, area.Bottom - table.Below);
        }
        else if (box.Legend is { } legend)
        {
            // The border must not run through the legend, so the legend's area is cut out. The top
            // edge then moves down until the line is centred in the room reserved for it: with 20
            // reserved and a line of 2 it moves by 9, and the line covers 9 to 11.
            canvas.ClipRect(legend.Area, SKClipOperation.Difference);
            area.Top += (border.Top - box.Style.BorderTop.Used) / 2;
            border = border with { Top = box.Style.BorderTop.Used };
        }

        PaintFrame(box.Style, area, border, box.Padding, isBackground);
        canvas.RestoreToCount(state);
        if (box.Shared is { Length: 4 } shared)
            PaintSharedBorders(box, shared);
    }

    void PaintFrame(ComputedStyle style, SKRect area, Edges border, Edges padding, bool hasNoBackground = false)
    {
        // The first two conditions belong together: no colour and no images. A background painted
        // elsewhere counts as plain whatever the style says.
        bool isPlain = style.BackgroundColor.Alpha == 0 && style.BackgroundImages.Length == 0 || hasNoBackground;
        if (isPlain && border == NoEdges && style.Shadows.Length == 0 && style.Outline.Used == 0 && style.BorderPicture.Source == null)
            return;
        // Everything below works with the rounded area, so that background, border and outline
        // share the same edges.
        area = OnPixels(area);
        var shape = Corners.Of(style, area);
        bool isOpaque = !isPlain && style.BackgroundColor.Alpha == 255;
        // The first shadow of the list belongs on top, so the list is painted from its end.
        foreach (var shadow in style.Shadows.Reverse())
        {
            if (!shadow.IsInset)
                PaintShadow(shadow, shape, isOpaque);
        }

        if (!isPlain)
        {
            var inside = style.BackgroundClip switch
            {
                BackgroundClip.PaddingBox => Corners.Inside(style, area, border),
                BackgroundClip.ContentBox => Corners.Inside(style, area, border + padding),
                _ => shape,
            };
            // With a text clip nothing is filled here: BackgroundInLetters supplies the gradient
            // when the letters are drawn.
            if (style.BackgroundClip != BackgroundClip.Text)
            {
                Fill(inside, style.BackgroundColor);
                // The origin decides where the tiles start and how large they are, the last
                // argument how far they may be seen. The two come from separate properties and may
                // differ.
                PaintBackgroundImages(style, area, style.BackgroundOrigin switch
                {
                    BackgroundClip.BorderBox => area,
                    BackgroundClip.ContentBox => (border + padding).Inside(area),
                    _ => border.Inside(area),
                }, inside);
            }
        }

        // Inner shadows lie on the background but below the border, hence a second pass over the
        // same list.
        foreach (var shadow in style.Shadows.Reverse())
        {
            if (shadow.IsInset)
                PaintInnerShadow(shadow, Corners.Inside(style, area, border));
        }

        // The ordinary border is drawn only if no border picture was.
        if (!PaintBorderPicture(style.BorderPicture, area, border))
            PaintBorder(style, area, border, shape);
        if (style.Outline.Used > 0)
            PaintOutline(style, area);
    }

    /// <summary>Moves edges to whole pixels. Between two they would be grey, and leave seams between neighbours.</summary>
    SKRect OnPixels(SKRect area)
    {
        float left = fonts.Round(area.Left);
        float top = fonts.Round(area.Top);
        // An area with any size keeps at least one pixel. With pixels of 1, an area from 10.2 to
        // 10.4 would round to 10 at both ends; it becomes 10 to 11. An area without size stays
        // empty.
        float End(float start, float end, float size) => size > 0 ? Math.Max(fonts.Round(end), start + fonts.Pixel) : start; // hairlines stay
        return new SKRect(left, top, End(left, area.Right, area.Width), End(top, area.Bottom, area.Height));
    }

    void Fill(SKRoundRect shape, SKColor color)
    {
        if (color.Alpha == 0)
            return;
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        if (shape.Type == SKRoundRectType.Rect)
            canvas.DrawRect(shape.Rect, paint);
        else
            canvas.DrawRoundRect(shape, paint);
    }

    /// <param name="isCovered">Whether the box hides what lies below it.</param>
    void PaintShadow(Shadow shadow, SKRoundRect shape, bool isCovered)
    {
        // Works on a copy, as the caller still needs the shape for the border.
        var below = new SKRoundRect(shape);
        if (shadow.Spread != 0)
            below.Inflate(shadow.Spread, shadow.Spread);
        below.Offset(shadow.X, shadow.Y);
        // The filter takes a standard deviation, which is half the blur radius: a blur of 8 gives
        // 4.
        using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2) : null;
        using var paint = new SKPaint { Color = shadow.Color, MaskFilter = blur, IsAntialias = true };
        canvas.Save();
        // Without this cut the shadow would show through a background that is translucent or
        // missing.
        if (!isCovered)
            canvas.ClipRoundRect(shape, SKClipOperation.Difference, antialias: true);
        canvas.DrawRoundRect(below, paint);
        canvas.Restore();
    }

    void PaintInnerShadow(Shadow shadow, SKRoundRect shape)
    {
        var hole = new SKRoundRect(shape);
        // The shadow is what lies around this hole, so a larger spread shrinks the hole and
        // thickens the shadow.
        hole.Deflate(shadow.Spread, shadow.Spread);
        hole.Offset(shadow.X, shadow.Y);
        var around = shape.Rect;
        // The outer edge is blurred too and must stay out of sight beyond the clip. With blur 4, X
        // 2 and spread 1 it moves out by 4 + 2 + 1 + 10 = 17 at each side.
        around.Inflate(shadow.Blur + Math.Abs(shadow.X) + Math.Abs(shadow.Spread) + 10, shadow.Blur + Math.Abs(shadow.Y) + Math.Abs(shadow.Spread) + 10);
        using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2) : null;
        using var paint = new SKPaint { Color = shadow.Color, MaskFilter = blur, IsAntialias = true };
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.DrawRoundRectDifference(new SKRoundRect(around), hole, paint);
        canvas.Restore();
    }

    void PaintBackgroundImages(ComputedStyle style, SKRect area, SKRect origin, SKRoundRect shape)
    {
        // The first image belongs on top, so painting starts with the last one.
        for (int i = style.BackgroundImages.Length - 1; i >= 0; i--)
        {
            if (style.BackgroundImages[i] is not { } image)
                continue;
            var picture = image.Address is { } address ? pictures.Find(address) : null;
            if (image.Gradient == null && picture?.Image == null)
                continue;
            var natural = picture?.SizeAt(style.Text.Zoom) ?? default;
            // Shorter lists start again from their beginning: with three images and two sizes the
            // third image takes the first size.
            var size = style.BackgroundSizes[i % style.BackgroundSizes.Length].In(origin.Size, natural);
            // Tiles this small are skipped, which also keeps zero out of the divisions below.
            if (size.Width < 0.5f || size.Height < 0.5f)
                continue;
            string repeat = style.BackgroundRepeats[i % style.BackgroundRepeats.Length];
            // In a room of 100 a tile of 30 fits 3.33 times, so three tiles of 33.3 are used.
            if (repeat == "round")
                size = new SKSize(origin.Width / WholeTiles(origin.Width, size.Width), origin.Height / WholeTiles(origin.Height, size.Height));
            var position = style.BackgroundPositions[i % style.BackgroundPositions.Length];
            // The position is taken within the room that the tile leaves free; this room is
            // negative when the tile is larger than the origin.
            var tile = SKRect.Create(origin.Left + position.X.In(origin.Width - size.Width),
                origin.Top + position.Y.In(origin.Height - size.Height), size.Width, size.Height);
            // If one tile covers everything to be seen, a gradient can fill the shape directly,
            // without a clip or repetition. The 0.1 absorbs rounding.
            bool isWhole = repeat == "no-repeat" ? tile.Contains(shape.Rect)
                : tile == origin && tile.Height >= shape.Rect.Height - style.BorderTop.Used - style.BorderBottom.Used - 0.1f;
            if (isWhole && image.Gradient is { } gradient)
            {
                using var colors = GradientShader.CreateForPixels(gradient, tile, fonts.Pixel);
                using var fill = new SKPaint { Shader = colors, IsAntialias = true };
                canvas.DrawRoundRect(shape, fill);
                continue;
            }

            var gap = default(SKSize);
            // Two tiles have to fit each way, otherwise SpaceBetween would divide by zero or less;
            // with fewer the gap stays empty and the tiles simply repeat. In a room of 100 three
            // tiles of 30 leave 10, so each of the two gaps is 5.
            if (repeat == "space" && size.Width * 2 <= origin.Width && size.Height * 2 <= origin.Height)
            {
                gap = new SKSize(SpaceBetween(origin.Width, size.Width), SpaceBetween(origin.Height, size.Height));
                tile.Location = origin.Location;
            }

            canvas.Save();
            canvas.ClipRoundRect(shape, antialias: true);
            PaintTiles(image.Gradient, picture?.Image, tile, area, repeat is not ("no-repeat" or "repeat-y"), repeat is not ("no-repeat" or "repeat-x"), gap);
            canvas.Restore();
        }
    }

    /// <summary>How many tiles fit best, if their size gives way a little.</summary>
    static float WholeTiles(float room, float size) => Math.Max(1, MathF.Round(room / size, MidpointRounding.AwayFromZero));

    /// <summary>The space between two tiles of which as many as fit fill the room.</summary>
    static float SpaceBetween(float room, float size) => (room - MathF.Floor(room / size) * size) / (MathF.Floor(room / size) - 1);

    void PaintTiles(Gradient? gradient, SKImage? picture, SKRect tile, SKRect area, bool repeatsX, bool repeatsY, SKSize gap)
    {
        // Along an axis that repeats the whole area is covered, along the other only the tile
        // itself.
        var covered = new SKRect(repeatsX ? area.Left : tile.Left, repeatsY ? area.Top : tile.Top,
            repeatsX ? area.Right : tile.Right, repeatsY ? area.Bottom : tile.Bottom);
        // An axis repeats only if there is something beyond the tile. Otherwise clamping keeps
        // linear sampling from mixing in colours of the opposite edge.
        bool modeX = covered.Left < tile.Left || covered.Right > tile.Right;
        bool modeY = covered.Top < tile.Top || covered.Bottom > tile.Bottom;
        // A picture repeats by its own shader. A gap, or a gradient that must repeat, needs a
        // recorded cell, as neither is part of the plain shaders.
        using var shader = gap != default ? Repeated(gradient, picture, tile, gap)
            : picture != null ? picture.ToShader(Mode(modeX), Mode(modeY), PictureSampling, Onto(tile, picture.Width, picture.Height))
            : modeX || modeY ? Repeated(gradient, null, tile, gap)
            : GradientShader.Create(gradient!, tile);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(covered, paint);

        static SKShaderTileMode Mode(bool repeats) => repeats ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
    }

    static SKMatrix Onto(SKRect tile, float width, float height) =>
        SKMatrix.CreateScaleTranslation(tile.Width / width, tile.Height / height, tile.Left, tile.Top);

    static SKShader Repeated(Gradient? gradient, SKImage? picture, SKRect tile, SKSize gap)
    {
        using var recorder = new SKPictureRecorder();
        var one = SKRect.Create(tile.Size);
        // The cell is larger than the tile by the gap, and that strip stays unpainted. A tile of
        // 30 with a gap of 5 repeats every 35.
        var cell = SKRect.Create(tile.Size + gap);
        using var colors = picture?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, PictureSampling, Onto(one, picture.Width, picture.Height))
            ?? GradientShader.Create(gradient!, one);
        using var paint = new SKPaint { Shader = colors };
        recorder.BeginRecording(cell).DrawRect(one, paint);
        using var recorded = recorder.EndRecording();
        return recorded.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKMatrix.CreateTranslation(tile.Left, tile.Top), cell);
    }

    void PaintOutline(ComputedStyle style, SKRect area)
    {
        // The ring lies between two distances from the edge: with an offset of 2 and a width of 3
        // it starts 2 outside the area and ends 5 outside.
        float width = style.Outline.Used, away = style.OutlineOffset + width;
        SKRoundRect outer = Corners.Of(style, area), inner = Corners.Of(style, area);
        outer.Inflate(away, away);
        inner.Inflate(style.OutlineOffset, style.OutlineOffset);
        PaintSides(style, [style.Outline, style.Outline, style.Outline, style.Outline], outer.Rect, new Edges(width, width, width, width), outer, inner);
    }
}
