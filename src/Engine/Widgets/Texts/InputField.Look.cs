namespace Orvo.Engine;

/// <summary>Shows the text with its caret, its selection and what an input method still shapes.</summary>
public partial class InputField
{
    const float CaretWidth = 1.2f, BlinkSeconds = 1;

    TextMarks? _marks;
    double _editedAt;
    bool _isCaretSeen;

    bool IsCaretOn => (Clock.RealTime - _editedAt) % BlinkSeconds < BlinkSeconds / 2;

    float LineHeight => Label.size * TextStyle.UsualLine;

    protected internal override void OnAnimate()
    {
        base.OnAnimate();
        if (IsFocused && _isCaretSeen != IsCaretOn)
            Mark();
    }

    /// <summary>Shows everything anew after a change of text, caret or selection.</summary>
    void Redraw()
    {
        if (!IsCreated)
            return;
        _editedAt = Clock.RealTime;
        Label.text = password ? new string('*', _editor.Shown.Length) : _editor.Shown;
        if (hint.Exists)
            hint.Object.IsActive = IsEmpty;
        if (IsFocused)
            KeepCaretInView();
        else
            Label.Shift = Vector2.Zero;
        Mark();
    }

    void KeepCaretInView()
    {
        var layout = Label.Layout;
        var caret = layout.CaretAt(_editor.ShownCaret);
        var room = Label.Object.Box!.Size;
        var first = layout.CaretAt(0);
        float half = LineHeight / 2;
        Label.Shift = lines
            ? new Vector2(0, Keep(Label.Shift.Y, caret.Y - half, caret.Y + half, first.Y - half, first.Y - half + layout.Extent.Y, room.Y))
            : new Vector2(Keep(Label.Shift.X, caret.X, caret.X + CaretWidth, first.X, first.X + layout.Extent.X + CaretWidth, room.X), 0);
    }

    /// <summary>Shifts a text as little as possible, so that a part of it is in view and no room stays empty.</summary>
    static float Keep(float shift, float from, float to, float start, float end, float room)
    {
        shift = Math.Max(-from, Math.Min(shift, room - to));
        return end - start <= room ? 0 : Math.Clamp(shift, room - end, -start);
    }

    void Mark()
    {
        _marks?.Clear();
        if (!IsFocused)
            return;
        _marks ??= AddMarks();
        LieBehindText(_marks.Object);
        _isCaretSeen = IsCaretOn;
        if (_editor.HasSelection)
            AddBars(_editor.Start, _editor.End, LineHeight, selectionColor);
        if (_editor.Composed.Length > 0)
            AddBars(_editor.Caret, _editor.ShownCaret, CaretWidth, caretColor);
        var caret = Label.Layout.CaretAt(_editor.ShownCaret) + Label.Shift;
        if (_isCaretSeen)
            _marks.Add(SKRect.Create(caret.X, caret.Y - LineHeight / 2, CaretWidth, LineHeight), caretColor);
        if (Object.Above<Canvas>()?.Ground is { } canvas)
            Desktop.TextArea = SKRectI.Round(canvas.ToPixels(Object));
    }

    TextMarks AddMarks()
    {
        var item = new SceneObject("Marks", Label.Object.Parent);
        item.Add<Mask>();
        return item.Add<TextMarks>();
    }

    void LieBehindText(SceneObject marks)
    {
        var own = marks.Box!;
        var box = Label.Object.Box!;
        own.SetPivot(box.Pivot);
        own.AnchorMin = box.AnchorMin;
        own.AnchorMax = box.AnchorMax;
        own.OffsetMin = box.OffsetMin;
        own.OffsetMax = box.OffsetMax;
        if (marks.Index > Label.Object.Index)
            marks.Index = Label.Object.Index;
    }

    /// <summary>Draws a bar for each line between two characters: as high as the line to select, thin at its foot to underline.</summary>
    void AddBars(int from, int to, float height, Color color)
    {
        var start = Label.Layout.CaretAt(from);
        var end = start;
        for (int index = from + 1; index <= to; index++)
        {
            var next = Label.Layout.CaretAt(index);
            if (next.Y != end.Y)
            {
                Add(end.X + Label.size / 2); // what ends the line is selected, too
                start = next;
            }

            end = next;
        }

        Add(end.X);

        void Add(float right)
        {
            float foot = start.Y + LineHeight / 2 + Label.Shift.Y;
            _marks!.Add(new SKRect(start.X + Label.Shift.X, foot - height, right + Label.Shift.X, foot), color);
        }
    }

    /// <summary>Finds the character above or below the caret.</summary>
    int LineBeside(int way)
    {
        var layout = Label.Layout;
        var caret = layout.CaretAt(_editor.Caret);
        float y = caret.Y + way * LineHeight, top = layout.CaretAt(0).Y - LineHeight / 2;
        return y < top ? 0 : y > top + layout.Extent.Y ? _editor.Text.Length : layout.IndexAt(caret with { Y = y });
    }
}
