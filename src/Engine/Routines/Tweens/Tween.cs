namespace Orvo.Engine;

/// <summary>A change over game time, even or with an ease. Routines can wait for it.</summary>
public sealed class Tween : IEnding
{
    readonly Action<float> _show;
    readonly float _seconds;
    readonly Ease _ease;
    double _time;
    Action? _done;

    internal Tween(SceneObject owner, float seconds, Ease ease, Action<float> show)
    {
        Owner = owner;
        _seconds = seconds;
        _ease = ease;
        _show = show;
    }

    public SceneObject Owner { get; }

    public bool IsCompleted { get; private set; }

    /// <summary>Whether it only moves its object to and fro.</summary>
    internal bool IsShake { get; init; }

    /// <summary>Adds what to do when it has come to its end. It is not done when the tween is stopped.</summary>
    public Tween Then(Action done)
    {
        _done += done;
        return this;
    }

    /// <summary>Stops the change, and leaves everything where it is. Only what shakes goes back to its place.</summary>
    public void Stop()
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        if (IsShake && Owner.Exists)
            _show(1);
    }

    internal void Advance(float seconds)
    {
        if (!Owner.Exists)
            Stop();
        if (IsCompleted)
            return;
        _time += seconds;
        bool isAtEnd = _time >= _seconds - Clock.Rounding;
        _show(isAtEnd ? 1 : _ease.At((float)(_time / _seconds)));
        if (!isAtEnd || IsCompleted)
            return;
        IsCompleted = true;
        _done?.Invoke();
    }
}
