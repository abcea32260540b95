namespace Orvo.WarshipCombat;

/// <summary>The command screen's wait for an opening or closing. It is short whatever the animator does, so that no cover can stay for ever.</summary>
static class AnimationEnd
{
    const float LongestWait = 0.5f;

    public static IEnumerator<Wait> Of(Animator animator)
    {
        for (float waited = 0; waited < LongestWait && animator.Progress < 1; waited += animator.Clock.Delta)
            yield return Wait.Step;
    }
}
