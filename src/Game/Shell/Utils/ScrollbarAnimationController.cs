namespace Orvo.Utils;

/// <summary>Shows a scroll bar while its list moves, and hides it once that has stood still. The states are those of the animator beside it.</summary>
public sealed class ScrollbarAnimationController : Component
{
    const string NAME_ANIMATION_STATE_SHOW = "Show", NAME_ANIMATION_STATE_HIDE = "Hide";

    public Scroll scroll = null!;

    /// <summary>The seconds that the list must stand still.</summary>
    public float duration = 1;

    float _prevValue, _still;

    protected override void OnUpdate()
    {
        float value = scroll.Position;
        if (value != _prevValue)
        {
            _prevValue = value;
            _still = 0;
            Play(NAME_ANIMATION_STATE_SHOW);
            return;
        }

        _still += Clock.Delta;
        if (_still > duration)
            Play(NAME_ANIMATION_STATE_HIDE);
    }

    /// <summary>Plays a state. A bar that turns back half-way goes on from the same look.</summary>
    void Play(string state)
    {
        var animator = Object.Get<Animator>()!;
        if (!animator.Is(state))
            animator.Play(state, start: 1 - Math.Min(animator.Progress, 1));
    }
}
