namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <summary>The options of a select field, opened over the page.</summary>
sealed class ChoiceList
{
    const float RowHeight = 30, LargestText = 20, Edge = 8;

    readonly SKRect _area;
    readonly SKColor _ground = SKColors.White, _ink = SKColors.Black;
    readonly TextStyle _text;
    float _scroll;

    public ChoiceList(IHtmlSelectElement select, Box box, Viewport view)
    {
        Select = select;
        Marked = select.SelectedIndex;
        _text = box.Style.Text with { Size = Math.Min(box.Style.Text.Size, LargestText) };
        var field = box.Area;
        if (box.Style.BackgroundColor.Alpha == 255 && NativeLook.FaceOf(box) == null)
        {
            _ground = box.Style.BackgroundColor;
            _ink = box.Style.Text.Color;
        }

        float height = Math.Min(select.Options.Length * RowHeight, view.Height - 2 * Edge);
        float width = Math.Clamp(field.Width, 160, view.Width - 2 * Edge);
        float left = Math.Clamp(field.Left, Edge, view.Width - Edge - width);
        // The list opens below the field if there is room, else above, else over it.
        float top = field.Bottom + height <= view.Height - Edge ? field.Bottom
            : field.Top - height >= Edge ? field.Top - height
            : Math.Clamp(field.Bottom, Edge, view.Height - Edge - height);
        _area = SKRect.Create(left, top, width, height);
        Scroll(Math.Max(0, Marked) * RowHeight - height / 2);
    }

    public IHtmlSelectElement Select { get; }

    /// <summary>The number of the option that Enter takes; less than 0 for none.</summary>
    public int Marked { get; private set; }

    /// <summary>Marks an option and brings it into view.</summary>
    public void Mark(int index)
    {
        Marked = index;
        float top = index * RowHeight;
        Scroll(Math.Clamp(_scroll, top + RowHeight - _area.Height, top) - _scroll);
    }

    /// <param name="way">-1 up, 1 down.</param>
    /// <returns>The number of the next option that can be chosen; less than 0 after the last one.</returns>
    public int Next(int way)
    {
        int next = Marked + way;
        while (next >= 0 && next < Select.Options.Length && Select.Options[next].IsDisabled)
            next += way;
        return next < Select.Options.Length ? next : -1;
    }

    public void Scroll(float distance) => _scroll = Math.Clamp(_scroll + distance, 0, Math.Max(0, Select.Options.Length * RowHeight - _area.Height));

    /// <returns>The number of the option; less than 0 beside the list and on options that can't be chosen.</returns>
    public int IndexAt(SKPoint point)
    {
        int index = (int)((point.Y - _area.Top + _scroll) / RowHeight);
        return _area.Contains(point) && index < Select.Options.Length && !Select.Options[index].IsDisabled ? index : -1;
    }

    public void Paint(SKCanvas canvas, PageFonts fonts)
    {
        var font = fonts.For(_text);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x50000000), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
        var shadow = _area;
        shadow.Offset(0, 3);
        canvas.DrawRoundRect(shadow, 6, 6, paint);
        paint.MaskFilter = null;
        paint.Color = _ground;
        canvas.DrawRoundRect(_area, 6, 6, paint);
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(_area, 6), antialias: true);
        for (int i = (int)(_scroll / RowHeight); i < Select.Options.Length; i++)
        {
            var row = SKRect.Create(_area.Left, _area.Top + i * RowHeight - _scroll, _area.Width, RowHeight);
            if (row.Top > _area.Bottom)
                break;
            var option = Select.Options[i];
            paint.Color = _ink.WithAlpha(36);
            if (i == Marked)
                canvas.DrawRect(row, paint);
            paint.Color = option.IsDisabled ? _ink.WithAlpha(110) : _ink;
            if (font.Shape(option.Text.Trim()).Glyphs is { } text)
                canvas.DrawText(text, row.Left + 10, row.MidY + font.Ascent / 2 - font.Descent / 2, paint);
        }

        paint.Color = _ink.WithAlpha(70);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 2;
        canvas.DrawRoundRect(_area, 6, 6, paint);
        canvas.Restore();
    }
}
