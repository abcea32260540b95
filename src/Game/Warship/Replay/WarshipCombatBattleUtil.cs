namespace Orvo.WarshipCombat;

/// <summary>Waits that chain the choreography. Each runs on a component, beside all else, and ends with it.</summary>
static class WarshipCombatBattleUtil
{
    public delegate void EventFunc();

    /// <summary>Calls after some seconds of game time.</summary>
    public static void WaitMethod(this Component owner, float time, EventFunc func) => owner.StartRoutine(Wait.Seconds(time).Then(func.Invoke));

    /// <summary>Calls when the animator has passed a point of a state, however long it stays in other states before.</summary>
    public static void WaitAnimation(this Component owner, Animator animator, string animName, float time, EventFunc func) =>
        owner.WaitUntil(() => animator.HasPassed(animName, time), func);

    /// <summary>Calls when the animator has passed the first of several states, each of which has a point of its own.</summary>
    public static void WaitAnimation(this Component owner, Animator animator, string[] animNameArray, float[] timeArray, EventFunc func) =>
        owner.WaitUntil(() => HasPassedAny(animator, animNameArray, timeArray), func);

    /// <summary>Calls when the animator has passed a point of a state, or is in another one.</summary>
    public static void WaitAnimationOrBreak(this Component owner, Animator animator, string animName, float time, EventFunc func) =>
        owner.WaitUntil(() => animator.State != animName || animator.Progress > time, func);

    /// <summary>Calls when something holds, in the next step at the earliest.</summary>
    public static void WaitUntil(this Component owner, Func<bool> holds, EventFunc func) => owner.StartRoutine(Wait.All(Until(holds)).Then(func.Invoke));

    /// <summary>Tints one renderer, and leaves the others of its material as they are.</summary>
    public static void SetColor(SurfaceRenderer renderer, Color color) => renderer.Set("_Color", color);

    /// <param name="texture">The picture; null changes nothing.</param>
    public static void SetTexture(SurfaceRenderer renderer, string paramName, Picture? texture)
    {
        if (texture == null)
            renderer.World.Log.Warning("texture is null");
        else
            renderer.Set(paramName, texture);
    }

    static bool HasPassed(this Animator animator, string state, float progress) => animator.State == state && animator.Progress > progress;

    static bool HasPassedAny(Animator animator, string[] states, float[] progresses)
    {
        for (int i = 0; i < states.Length; i++)
        {
            if (animator.HasPassed(states[i], progresses[i]))
                return true;
        }

        return false;
    }

    static IEnumerator<Wait> Until(Func<bool> holds)
    {
        do
            yield return Wait.Step;
        while (!holds());
    }
}
