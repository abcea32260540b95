namespace Orvo.Engine;

/// <summary>
/// Keeps presses from its object, and from all in it, for a third of a second after that has come: they were meant for what lay there
/// before, as the second half of a double click is. Keys and the wheel count at once.
/// </summary>
public sealed class ClickGuard : Component
{
    /// <summary>The seconds in which the second half of a double click may come.</summary>
    public const float DoubleClick = 1 / 3f;

    /// <summary>
    /// The seconds in which a press doesn't count if the last one was on the object, too: by somebody who clicks once more because he
    /// hasn't seen yet that the first click did it.
    /// </summary>
    public float secondClick;

    double _since;

    /// <summary>Whether a press on the object would not count yet.</summary>
    public bool IsFresh => IsRunning && (Age < DoubleClick || (Age < secondClick && WasPressedLast));

    double Age => Clock.RealTime - _since;

    bool WasPressedLast
    {
        get
        {
            var screen = World.The<Display>().Layout.Area;
            var place = World.The<Input>().Pointer.PressPosition;
            return Object.Above<Canvas>()!.ToPixels(Object).Contains(screen.Left + place.X, screen.Bottom - place.Y);
        }
    }

    /// <summary>Begins anew, for something that comes without having been switched off.</summary>
    public void Restart() => _since = Clock.RealTime;

    /// <summary>Takes note of a press that didn't count. A row of quick clicks belongs to its end to what was there before.</summary>
    internal void Refuse()
    {
        if (Age < DoubleClick)
            Restart();
    }

    protected internal override void OnCreated() => Object.EnsureBox();

    protected internal override void OnEnabled() => Restart();
}
