namespace Orvo.Engine;

/// <summary>Waits until the animator has come so far in the state, or has left it again.</summary>
sealed class AnimationWait(Animator animator, string state, float progress) : IEnding
{
    readonly World _world = World.Current;
    bool _hasBegun, _isOver;

    public bool IsCompleted
    {
        get
        {
            bool canCome = animator.Exists && animator.Object.IsOn && animator.Has(state);
            _isOver |= canCome ? HasPassed() : GiveUp();
            return _isOver;
        }
    }

    bool HasPassed()
    {
        bool isThere = animator.Is(state);
        _hasBegun |= isThere;
        return isThere ? animator.Progress >= progress : _hasBegun;
    }

    /// <summary>
    /// Ends the wait, with a word in the log. An object that is off starts from the beginning when it is on again, so the state may
    /// never come.
    /// </summary>
    bool GiveUp()
    {
        if (!_isOver)
        {
            string reason = !animator.Exists ? "the animator is gone"
                : !animator.Object.IsOn ? $"{animator.Object.Path} is off"
                : $"{animator.Object.Path} has no such state";
            _world.Log.Warning($"Nobody waits for the state '{state}' any longer: {reason}");
        }

        return true;
    }
}
