namespace Orvo.Engine;

/// <summary>
/// Keeps presses from what they were not meant for: the second half of a double click goes to what took the first half, or nowhere, and
/// what has just come takes no press yet. A press that doesn't count changes nothing, so a row of quick clicks is soon heard.
/// </summary>
public partial class Input
{
    /// <summary>The layout units that the hand may move between the halves of a double click.</summary>
    const float DoubleClickRadius = 8;

    /// <summary>What has just come, and the time from which on it takes presses. Null is the whole screen.</summary>
    readonly List<(SceneObject? Item, double End)> _guards = [];

    /// <summary>What took the last press. Null for nothing, as on the open board.</summary>
    SceneObject? _taker;
    Vector2 _takenPixel;
    bool _hasTakerChanged;
    double _releasedAt = double.NegativeInfinity;

    /// <summary>Whether the last press was a drag, even if nothing has followed it. A hand that only trembles stays within a double click.</summary>
    bool HasDragged => Pointer.Dragged != null
        || Vector2.Distance(Pointer.Position, Pointer.PressPosition) > Math.Max(DragThreshold, DoubleClickRadius * _display.Layout.Scale);

    /// <summary>Whether a press there would not count.</summary>
    public bool IsGuarded(Vector2 pixel)
    {
        var target = At(pixel);
        return HasJustCome(target) || (IsSecondHalf(pixel) && (_hasTakerChanged || TakerOf(target) != _taker));
    }

    /// <summary>Keeps presses from something that has just come: they were meant for what lay there before.</summary>
    /// <param name="item">Null is the whole screen.</param>
    public void Guard(SceneObject? item, float seconds = TextEditor.DoubleClick) => _guards.Add((item, _world.Clock.RealTime + seconds));

    /// <summary>Notes that a button does something else from now on, for which the second half of a double click wasn't meant.</summary>
    public void NoteChange(SceneObject button) => _hasTakerChanged |= button == _taker;

    /// <summary>Lets go of what no longer matters, since it may have left the screen.</summary>
    void EndGuards()
    {
        double now = _world.Clock.RealTime;
        for (int i = _guards.Count - 1; i >= 0; i--)
        {
            if (_guards[i].End <= now)
                _guards.RemoveAt(i);
        }

        if (!Pointer.IsDown && now - _releasedAt >= TextEditor.DoubleClick)
            _taker = null;
    }

    bool IsSecondHalf(Vector2 pixel) => _world.Clock.RealTime - _releasedAt < TextEditor.DoubleClick
        && Vector2.Distance(pixel, _takenPixel) <= DoubleClickRadius * _display.Layout.Scale;

    bool HasJustCome(SceneObject? item)
    {
        foreach (var (guarded, _) in _guards)
        {
            if (guarded == null || item?.IsWithin(guarded) == true)
                return true;
        }

        return false;
    }

    static SceneObject? TakerOf(SceneObject? target) => Nearest<IClickable>(target) ?? Nearest<IPressable>(target);
}
