namespace Orvo.Engine;

/// <summary>Turns what the pointer does into presses, clicks and drags.</summary>
public partial class Input
{
    /// <summary>The layout units between two places where a list is looked for. No list is lower.</summary>
    const float RollSearchStep = 24;

    SceneObject? _pressed, _clicked;

    /// <summary>The pixels that the pointer must go before a press becomes a drag.</summary>
    public float DragThreshold { get; set; } = 5;

    void MoveTo(Vector2 pixel)
    {
        Pointer.MoveTo(pixel, _display.Layout);
        if (Pointer.Delta == Vector2.Zero || !IsOn)
            return;
        if (!Pointer.IsDown)
            Hover();
        else if (Pointer.Dragged == null && Vector2.Distance(Pointer.Position, Pointer.PressPosition) > DragThreshold)
            BeginDrag();
        Send<IDraggable>(Pointer.Dragged, static (item, pointer) => item.OnDrag(pointer));
    }

    void Press()
    {
        CancelPress(); // the last release may never have come
        if (IsGuarded(Pointer.Pixel))
            return;
        Pointer.Press();
        if (!IsOn)
            return;
        var target = Pointer.Pressed;
        Select(Nearest<ISelectable>(target));
        _clicked = Nearest<IClickable>(target);
        _pressed = Nearest<IPressable>(target);
        _taker = _clicked ?? _pressed;
        _takenPixel = Pointer.Pixel;
        _hasTakerChanged = false;
        Send<IPressable>(_pressed, static (item, pointer) => item.OnPointerDown(pointer));
    }

    void BeginDrag()
    {
        var way = Pointer.Position - Pointer.PressPosition;
        var dragged = Nearest<IDraggable>(Pointer.Pressed);
        for (var item = dragged; item != null; item = Nearest<IDraggable>(item.Parent))
        {
            if (!item.Get<IDraggable>()!.Takes(way))
                continue;
            dragged = item;
            break;
        }

        if (dragged == null)
            return;
        Pointer.Dragged = dragged;
        _clicked = null;
        if (dragged != _pressed)
            SendPointerUp();
        Send<IDraggable>(dragged, static (item, pointer) => item.OnDragBegin(pointer));
    }

    void Release()
    {
        if (!Pointer.IsDown)
            return;
        Pointer.Release();
        _releasedAt = HasDragged ? double.NegativeInfinity : _world.Clock.RealTime; // after a drag something else lies there
        _world.Find<Overlaps>()?.Update();
        SendPointerUp();
        if (Pointer.Dragged is { } dragged)
        {
            Send<IDropPlace>(Nearest<IDropPlace>(Pointer.Target), static (item, pointer) => item.OnDrop(pointer));
            Send<IDraggable>(dragged, static (item, pointer) => item.OnDragEnd(pointer));
        }
        else if (_clicked != null && Nearest<IClickable>(Pointer.Target) == _clicked)
        {
            Send<IClickable>(_clicked, static (item, pointer) => item.OnClick(pointer));
        }

        _clicked = null;
        Pointer.Forget();
        Hover();
    }

    void SendPointerUp()
    {
        var pressed = _pressed;
        _pressed = null;
        Send<IPressable>(pressed, static (item, pointer) => item.OnPointerUp(pointer));
    }

    /// <summary>Lets something else go on with the drag that is under way.</summary>
    public void PassDrag(SceneObject other)
    {
        Send<IDraggable>(Pointer.Dragged, static (item, pointer) => item.OnDragEnd(pointer));
        Pointer.Dragged = other;
        Send<IDraggable>(other, static (item, pointer) => item.OnDragBegin(pointer));
        Send<IDraggable>(other, static (item, pointer) => item.OnDrag(pointer));
    }

    /// <summary>Ends a press without a click or a drop.</summary>
    void CancelPress()
    {
        if (!Pointer.IsDown)
            return;
        Pointer.Release(isCanceled: true);
        SendPointerUp();
        Send<IDraggable>(Pointer.Dragged, static (item, pointer) => item.OnDragEnd(pointer));
        _clicked = null;
        Pointer.Forget();
    }

    void Roll(Vector2 lines)
    {
        var target = FindRolled();
        if (target == null)
            Pointer.Pinch += lines.Y;
        if (!IsOn)
            return;
        for (var item = Nearest<IRollable>(target); item != null; item = Nearest<IRollable>(item.Parent))
        {
            if (item.Get<IRollable>()!.OnRoll(lines))
                return;
        }
    }

    /// <summary>
    /// Finds the list or board that the wheel moves. Over a heading, a bar or the scenery beside the game that is the next one below
    /// it, or else above; what lies behind a dialog is out of its reach.
    /// </summary>
    /// <returns>Null for the open board.</returns>
    SceneObject? FindRolled()
    {
        var layout = _display.Layout;
        float x = Math.Clamp(Pointer.Pixel.X, layout.Area.Left + 1, layout.Area.Right - 1);
        float step = RollSearchStep * layout.Scale;
        foreach (float way in (ReadOnlySpan<float>)[step, -step])
        {
            for (float y = Pointer.Pixel.Y; y >= layout.Area.Top && y < layout.Area.Bottom; y += way)
            {
                var found = _search.Find(new Vector2(x, y));
                if (found == null || Nearest<IRollable>(found) != null)
                    return found;
            }
        }

        return Pointer.Target;
    }
}
