namespace Orvo.WarshipCombat;

/// <summary>A cover that lies over the command screen and takes all taps while requests are under way.</summary>
public sealed class BridgeCover : Component
{
    /// <summary>The animator's state in which the cover goes.</summary>
    public string endState = "";

    /// <summary>Whether the cover plays its opening to the end, however soon it is lowered.</summary>
    public bool finishesOpening;

    /// <summary>How often the cover was raised and not lowered again.</summary>
    int _raised;

    Animator Animator => Object.Get<Animator>()!;

    public void Raise()
    {
        _raised++;
        if (_raised > 1)
            return;
        // Switching it off ends a closing that has begun.
        Object.IsActive = false;
        Object.IsActive = true;
    }

    /// <summary>Lowers the cover. It goes once it has been lowered as often as it was raised.</summary>
    public void Lower()
    {
        if (_raised == 0)
            return;
        _raised--;
        if (_raised == 0)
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
