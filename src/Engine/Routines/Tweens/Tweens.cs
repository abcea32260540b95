namespace Orvo.Engine;

/// <summary>Runs all tweens, in the order in which they were started.</summary>
public sealed class Tweens : Component
{
    readonly List<Tween> _all = [];

    public int Count => _all.Count;

    /// <summary>Stops all that an object has under way, or only its shake.</summary>
    public void Stop(SceneObject owner, bool onlyShake = false)
    {
        foreach (var tween in _all)
        {
            if (tween.Owner == owner && (tween.IsShake || !onlyShake))
                tween.Stop();
        }
    }

    protected internal override void OnAnimate()
    {
        // What a tween starts at its end begins with the next step.
        int count = _all.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = _all[i];
            try
            {
                tween.Advance(Clock.Delta);
            }
            catch (Exception e)
            {
                tween.Stop();
                World.Log.Error($"{tween.Owner.Path}: a tween failed", e);
            }
        }

        if (count > 0)
            _all.RemoveAll(static tween => tween.IsCompleted);
    }

    internal Tween Start(Tween tween)
    {
        _all.Add(tween);
        return tween;
    }
}
