namespace Orvo.Engine;

/// <summary>Moves the content: dragging, momentum, the spring at both ends, and the wheel.</summary>
public partial class Scroll
{
    /// <summary>The distance for a line of the wheel.</summary>
    const float WheelStep = 48;

    /// <summary>The seconds in which the content follows the wheel.</summary>
    const float WheelTime = 0.12f;

    /// <summary>The seconds in which the content springs back at an end.</summary>
    const float SpringTime = 0.15f;

    /// <summary>The share of its speed that is left after a second.</summary>
    const float Momentum = 0.135f;
    /// <summary>The speed, in layout units a second, below which it rests.</summary>
    const float SlowestSpeed = 6;

    /// <summary>The seconds for which the bar stays after a movement.</summary>
    const float BarSeconds = 0.8f;

    /// <summary>The last of those seconds, in which the bar fades.</summary>
    const float BarFade = 0.25f;

    const float ShortestBar = 16, BarMargin = 2;

    Vector2 _speed, _before, _grabbed;
    Vector2? _goal;
    bool _isDragged;
    float _barTime;

    /// <summary>Whether a finger holds it, or it is on its way to where the wheel or <see cref="MoveTo"/> has sent it.</summary>
    public bool IsSteered => _isDragged || _goal != null;

    /// <summary>Moves the content softly to an offset.</summary>
    public void MoveTo(Vector2 offset) => _goal = Vector2.Clamp(offset, Vector2.Zero, Range);

    bool IDraggable.Takes(Vector2 way) => interactable && (Math.Abs(way.X) > Math.Abs(way.Y) ? horizontal : vertical);

    void IDraggable.OnDragBegin(Pointer pointer)
    {
        Stop();
        _isDragged = interactable;
        _grabbed = _offset - Along(pointer.PressPosition / pointer.Scale);
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
        if (!_isDragged)
            return;
        var wanted = _grabbed + Along(pointer.Point);
        var range = Range;
        var view = Object.Box!.Size;
        _offset = new Vector2(
            horizontal ? Stretched(wanted.X, range.X, view.X) : _offset.X,
            vertical ? Stretched(wanted.Y, range.Y, view.Y) : _offset.Y);
    }

    void IDraggable.OnDragEnd(Pointer pointer) => _isDragged = false;

    bool IRollable.OnRoll(Vector2 lines)
    {
        if (!interactable)
            return false;

        // A wheel has one direction only: it serves the list that has one, too.
        var way = vertical ? new Vector2(lines.X, -lines.Y) : new Vector2(lines.X - lines.Y, 0);
        var from = _goal ?? _offset;
        MoveTo(from + way * WheelStep);
        return _goal != from;
    }

    protected internal override void OnAnimate()
    {
        float delta = Clock.RealDelta;
        if (_isDragged)
            _speed = Vector2.Lerp(_speed, (_offset - _before) / delta, Math.Min(1, 12 * delta));
        else if (_goal is { } goal)
            Approach(goal, delta);
        else
            Coast(delta);

        if (bar.Exists)
            ShowBar(bar, hasMoved: _offset != _before, delta);
        _before = _offset;
        Place();
    }

    void Stop()
    {
        _isDragged = false;
        _goal = null;
        _speed = Vector2.Zero;
    }

    void Approach(Vector2 goal, float delta)
    {
        _offset = Smooth.Towards(_offset, goal, ref _speed, WheelTime, delta);
        if (Vector2.Distance(_offset, goal) > 0.2f)
            return;
        _offset = goal;
        Stop();
    }

    void Coast(float delta)
    {
        var pointer = World.The<Input>().Pointer;
        if (_speed != Vector2.Zero && pointer.Phase == PointerPhase.Began && pointer.IsOver(Object))
            _speed = Vector2.Zero;
        var range = Range;
        _offset = new Vector2(Coast(_offset.X, ref _speed.X, range.X, delta), Coast(_offset.Y, ref _speed.Y, range.Y, delta));
    }

    static float Coast(float offset, ref float speed, float range, float delta)
    {
        float edge = Math.Clamp(offset, 0, range);
        if (offset != edge)
        {
            offset = Smooth.Towards(offset, edge, ref speed, SpringTime, delta);
            return Math.Abs(offset - edge) < 0.2f && Math.Abs(speed) < SlowestSpeed ? edge : offset;
        }

        speed = Math.Abs(speed) < SlowestSpeed ? 0 : speed * MathF.Pow(Momentum, delta);
        return offset + speed * delta;
    }

    /// <summary>Finds the offset for a drag. Beyond its ends the content follows less and less.</summary>
    static float Stretched(float wanted, float range, float view)
    {
        float edge = Math.Clamp(wanted, 0, range), beyond = wanted - edge;
        return edge + Math.Sign(beyond) * view * (1 - 1 / (Math.Abs(beyond) * 0.55f / Math.Max(1, view) + 1));
    }

    /// <summary>Turns a place of the pointer into an offset, which grows as the finger moves up.</summary>
    static Vector2 Along(Vector2 point) => new(-point.X, point.Y);

    void ShowBar(Image image, bool hasMoved, float delta)
    {
        int axis = vertical ? 1 : 0;
        float view = Object.Box!.Size[axis], whole = content.Box!.Size[axis];
        _barTime = hasMoved ? BarSeconds : Math.Max(0, _barTime - delta);
        image.enabled = whole > view && (_barTime > 0 || !hidesBar);
        if (!image.enabled)
            return;
        var box = image.Object.Box!;
        float length = Math.Max(ShortestBar, view * view / whole), share = Math.Clamp(_offset[axis] / (whole - view), 0, 1);
        float start = BarMargin + (view - length - 2 * BarMargin) * share;
        if (vertical)
            box.Place(Object.Box.Width - box.Width - BarMargin, start, box.Width, length);
        else
            box.Place(start, Object.Box.Height - box.Height - BarMargin, length, box.Height);
        if (hidesBar)
            image.color = image.color.WithAlpha(Math.Min(1, _barTime / BarFade));
    }
}
