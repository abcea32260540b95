/*
 * Draws the inside of form fields on the painter's shared canvas. PaintOwnContent calls PaintField
 * after the field's frame is down; PaintField chooses a drawing by kind, then lays the field's
 * text over it if it has one. Sliders and gauges both turn their value into a share of the track
 * and leave the drawing of it to PaintTrack. Scrolling, selection and caret are not kept here:
 * they are read from the element states and the focus at the moment of painting.
 */
namespace Orvo.Pages;

using AngleSharp.Html.Dom;

sealed partial class PagePainter
{
    static readonly SKColor Accent = new(0xFF0075FF), Grey = new(0xFF767676), Track = new(0xFFEFEFEF), Selection = new(0x660078D7);

    void PaintField(FieldBox field)
    {
        var area = field.Frame.Inside(field.Area);
        switch (field.Kind)
        {
            case FieldKind.Tick or FieldKind.Radio:
                PaintTick(field, area);
                break;
            case FieldKind.Slider:
                PaintSlider(field, area);
                break;
            case FieldKind.Gauge:
                PaintGauge(field, area);
                break;
            case FieldKind.Color:
                // A value from which no colour can be read is shown as black.
                Fill(new SKRoundRect(area), CssColors.Parse((field.Element as IHtmlInputElement)?.Value ?? "", SKColors.Black) ?? SKColors.Black);
                break;
            // The arrow is placed inside the border and not inside the whole frame, so it can
            // stand in the padding at the right.
            case FieldKind.Choice when field.Style.Appearance != "none":
                PaintArrow(field.Border.Inside(field.Area), field.Style.Text.Color);
                break;
        }

        if (field.Text != null)
            PaintFieldText(field, field.Text, area);
    }

    void PaintFieldText(FieldBox field, Paragraph text, SKRect area)
    {
        var state = states.Find(field.Element);
        canvas.Save();

        // Pages may leave a line less room than it needs: it reaches into the padding then.
        canvas.ClipRect(field.Kind == FieldKind.Area ? area : area with { Top = field.Area.Top, Bottom = field.Area.Bottom });
        // The clip is set before this shift, so the opening stays in place while the text scrolls
        // behind it.
        canvas.Translate(-(state?.ScrollX ?? 0), -(state?.ScrollY ?? 0));
        // Stays null unless this field has the focus, and then neither selection nor caret is
        // drawn.
        var edited = focus.Field == field.Element ? focus.Text : null;
        if (edited != null)
        {
            // The selection goes down before PaintLines, so the letters keep their own colour on
            // top of it.
            using var selected = new SKPaint { Color = Selection };
            foreach (var part in FieldText.AreasOf(text, edited.Start, edited.End))
                canvas.DrawRect(part, selected);
        }

        PaintLines(text);
        if (edited != null)
        {
            using var caret = new SKPaint { Color = field.Style.Text.Color };
            if (focus.ShowsCaret)
                canvas.DrawRect(FieldText.CaretAt(text, edited.ShownCaret), caret);
            foreach (var part in FieldText.AreasOf(text, edited.Caret, edited.ShownCaret)) // what is still being shaped is underlined
                canvas.DrawRect(part with { Top = part.Bottom - 2, Bottom = part.Bottom - 1 }, caret);
        }

        canvas.Restore();
    }

    void PaintTick(FieldBox field, SKRect area)
    {
        var input = (IHtmlInputElement)field.Element!;
        bool isRound = field.Kind == FieldKind.Radio;
        // The mark is laid out on a grid of 13 units. At a size of 26 a unit is 2, and the tick's
        // stroke is 3.6 wide.
        float size = Math.Min(area.Width, area.Height), unit = size / 13;
        area = SKRect.Create(area.MidX - size / 2, area.MidY - size / 2, size, size);
        var shape = new SKRoundRect(area, isRound ? size / 2 : 2);
        using var paint = new SKPaint { IsAntialias = true, Color = input.IsDisabled ? SKColors.LightGray : AccentOf(field) };
        if (input.IsChecked && !isRound)
        {
            canvas.DrawRoundRect(shape, paint);
            using var tick = new SKPathBuilder();
            tick.MoveTo(area.Left + 3 * unit, area.Top + 6.6f * unit);
            tick.LineTo(area.Left + 5.5f * unit, area.Top + 9 * unit);
            tick.LineTo(area.Left + 10 * unit, area.Top + 4 * unit);
            using var path = tick.Detach();
            paint.Color = SKColors.White;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 1.8f * unit;
            canvas.DrawPath(path, paint);
            return;
        }

        Fill(shape, SKColors.White);
        if (input.IsChecked)
            canvas.DrawCircle(area.MidX, area.MidY, 3.6f * unit, paint);
        // Half the stroke's width is taken off all round, so the outline of width 1 lies within
        // the shape just filled.
        shape.Deflate(0.5f, 0.5f);
        paint.Color = input.IsChecked ? AccentOf(field) : Grey;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 1;
        canvas.DrawRoundRect(shape, paint);
    }

    void PaintSlider(FieldBox field, SKRect area)
    {
        var slider = (IHtmlInputElement)field.Element!;
        float part = SliderRange.Of(slider).PartOf(slider.Value);
        var track = SKRect.Create(area.Left, area.MidY - 4, area.Width, 8);
        // The knob's centre stays its radius of 8 away from both ends. In a width of 116 a part of
        // 0.5 puts it at 8 + 0.5 * 100 = 58, and the track is filled up to that point.
        float knob = area.Left + 8 + part * (area.Width - 16);
        PaintTrack(track, (knob - track.Left) / track.Width, AccentOf(field));
        Fill(new SKRoundRect(SKRect.Create(knob - 8, area.MidY - 8, 16, 16), 8), AccentOf(field));
    }

    void PaintGauge(FieldBox field, SKRect area)
    {
        var element = field.Element!;
        float low = Number(element.GetAttribute("min"), 0), high = Number(element.GetAttribute("max"), 1);
        // A range without extent counts as 0, which also avoids dividing by zero. With min 0, max
        // 10 and value 4 the part is 0.4; a value of 12 is clamped to 1.
        float part = high > low ? Math.Clamp((Number(element.GetAttribute("value"), 0) - low) / (high - low), 0, 1) : 0;
        var track = SKRect.Create(area.Left, area.MidY - area.Height / 4, area.Width, area.Height / 2);
        PaintTrack(track, part, element.LocalName == "meter" ? new SKColor(0xFF107C10) : AccentOf(field));
    }

    void PaintTrack(SKRect track, float part, SKColor color)
    {
        var shape = new SKRoundRect(track, 4);
        Fill(shape, Track);
        canvas.Save();
        // The filled part is the same rounded shape seen through a narrower clip. A narrower shape
        // would get round corners where the filling ends.
        canvas.ClipRect(new SKRect(track.Left, track.Top, track.Left + track.Width * part, track.Bottom));
        Fill(shape, color);
        canvas.Restore();
        using var paint = new SKPaint { Color = new SKColor(0x33000000), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1 };
        shape.Deflate(0.5f, 0.5f);
        canvas.DrawRoundRect(shape, paint);
    }

    void PaintArrow(SKRect area, SKColor color)
    {
        using var arrow = new SKPathBuilder();
        // With the right edge at 100 the arrow reaches from 88.5 to 96.5.
        float x = area.Right - 7.5f, y = area.MidY;
        arrow.MoveTo(x - 4, y - 2);
        arrow.LineTo(x, y + 2);
        arrow.LineTo(x + 4, y - 2);
        using var path = arrow.Detach();
        using var paint = new SKPaint { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f };
        canvas.DrawPath(path, paint);
    }

    static SKColor AccentOf(FieldBox field) => field.Style.Text.AccentColor ?? Accent;

    static float Number(string? text, float otherwise) => CssNumbers.Parse(text) ?? otherwise;
}
