namespace Orvo.WarshipCombat;

/// <summary>Lies over the command screen and takes all taps while requests are under way.</summary>
public sealed class BridgeCover : Component
{
    /// <summary>The animator's state that ends it.</summary>
    public string endState = "";

    /// <summary>It plays its opening to the end, however soon it is lowered.</summary>
    public bool finishesOpening;

    int _raised;

    Animator Animator => Object.Get<Animator>()!;

    public void Raise()
    {
        if (_raised++ > 0)
            return;
        // Switching it off ends a closing that has begun.
        Object.IsActive = false;
        Object.IsActive = true;
    }

    /// <summary>It goes once it has been lowered as often as it was raised.</summary>
    public void Lower()
    {
        if (_raised > 0 && --_raised == 0)
            StartRoutine(unsetActiveToAnimatorStart());
    }

    public void Remove()
    {
        _raised = 0;
        Object.IsActive = false;
    }

    IEnumerator<Wait> unsetActiveToAnimatorStart()
    {
        if (finishesOpening)
            yield return Wait.All(AnimationEnd.Of(Animator));
        Animator.Play(endState);
        yield return Wait.All(AnimationEnd.Of(Animator));
        Remove();
    }
}
