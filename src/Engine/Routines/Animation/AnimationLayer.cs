namespace Orvo.Engine;

/// <summary>Plays one state at a time, on its way from event to event. An animator has as many layers as are used.</summary>
sealed class AnimationLayer(Animator animator)
{
    /// <summary>The most changes of state in one step. States without a length that lead to each other would never end.</summary>
    const int MostChangesAtOnce = 16;

    AnimationState? _old;
    double _oldTime;
    float _blend, _blended;
    int _nextEvent, _loop, _plays;

    public AnimationState? State { get; private set; }

    public double Time { get; private set; }

    /// <summary>Whether the state still takes over from the one before.</summary>
    public bool IsBlending => _old != null;

    /// <param name="start">The progress at which it begins.</param>
    /// <param name="blend">The seconds in which it takes over from the state before.</param>
    public void Play(AnimationState state, float start, float blend)
    {
        _plays++;
        _blended = IsBlending && state == _old ? blend * Math.Max(0, 1 - _blended / _blend) : 0; // one that turns back goes on from the same look
        _blend = blend;
        (_old, _oldTime) = blend > 0 ? (State, Time) : default;
        State = state;
        Time = state.Length > 0 ? start * state.Length : start;
        _loop = state.Loops ? (int)start : 0;
        for (_nextEvent = 0; _nextEvent < state.Events.Length && NextEvent < Time - Clock.Rounding;)
            _nextEvent++;
        foreach (var curve in state.Curves)
            animator.TargetOf(curve).Begin();
        Show();
    }

    public void Clear()
    {
        State = null;
        _old = null;
    }

    public void Advance(double seconds)
    {
        if (State == null || seconds <= 0)
            return;
        _oldTime += seconds;
        _blended += (float)seconds;
        double end = Time + seconds;
        int changes = 0;
        while (true)
        {
            // Events may change what the rules ask for: so rules are tried only up to the next event.
            double stop = NextEvent;
            bool isEvent = stop <= end + Clock.Rounding;
            if (changes < MostChangesAtOnce && FindRule(isEvent ? stop - Clock.Rounding : end + Clock.Rounding, out var rule, out double due))
            {
                changes++;
                animator.Follow(rule, this);
                end = Time + Math.Max(0, end - due);
            }
            else if (isEvent)
            {
                Time = Math.Max(Time, stop);
                int plays = _plays;
                var call = State.Events[_nextEvent];
                PassEvent();
                animator.Call(call);
                if (plays != _plays || !animator.IsRunning)
                    return;
            }
            else
            {
                Time = end;
                if (!State.IsCalm || IsBlending || animator.Clock.IsBeat)
                    Show();
                return;
            }
        }
    }

    double NextEvent => _nextEvent < State!.Events.Length ? _loop * (double)State.Length + State.Events[_nextEvent].At : double.PositiveInfinity;

    void PassEvent()
    {
        if (++_nextEvent < State!.Events.Length || !State.Loops)
            return;
        _nextEvent = 0;
        _loop++;
    }

    /// <summary>Finds the first rule that leads on before a time.</summary>
    bool FindRule(double before, out AnimationRule found, out double due)
    {
        foreach (var rule in State!.Rules)
        {
            due = rule.At is { } at ? Math.Max(Time, at * State.Length) : Time;
            found = rule;
            if (due < before && animator.Holds(rule))
                return true;
        }

        found = default;
        due = 0;
        return false;
    }

    void Show()
    {
        var state = State!;
        float share = _old != null && _blended < _blend ? _blended / _blend : 1;
        if (share == 1)
            _old = null;
        foreach (var curve in state.Curves)
        {
            var target = animator.TargetOf(curve);
            var value = ValueAt(state, curve, Time);
            if (curve.Frames != null)
                target.Write(curve.Frames[Math.Clamp((int)value.X, 0, curve.Frames.Length - 1)]);
            else
                target.Write(share < 1 ? Vector4.Lerp(OldValue(curve, target), value, share) : value);
        }
    }

    /// <summary>Finds what the state before would show now, or did last.</summary>
    Vector4 OldValue(AnimationCurve curve, AnimationTarget target)
    {
        foreach (var old in _old!.Curves)
        {
            if (old.Channel == curve.Channel)
                return ValueAt(_old, old, _oldTime);
        }

        return target.Start;
    }

    static Vector4 ValueAt(AnimationState state, AnimationCurve curve, double time) =>
        curve.Curve.ValueAt((float)(state.Loops ? time % state.Length : Math.Min(time, state.Length)));
}
