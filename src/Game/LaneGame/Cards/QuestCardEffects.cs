namespace Orvo.Quest;

/// <summary>The effects on one card. Each state plays at most once at a time, and the objects are used again.</summary>
public sealed class QuestCardEffects : Component
{
    public Template effect = null!;

    readonly List<Animator> _effects = [];

    public float Speed { get; set; } = 1;

    public bool IsIdle => !_effects.Exists(static animator => animator.Object.IsActive);

    public bool IsPlaying(string state) => Playing(state) != null;

    /// <summary>Plays a state. The server may name an unknown one, which shows nothing.</summary>
    public void Play(string state)
    {
        if (state.Length == 0)
            return;
        var animator = Playing(state) ?? _effects.Find(static idle => !idle.Object.IsActive) ?? Create();
        animator.Object.IsActive = animator.Has(state);
        animator.speed = Speed;
        if (animator.Object.IsActive)
            animator.Restart(state);
    }

    public void StopAll()
    {
        foreach (var animator in _effects)
            animator.Object.IsActive = false;
    }

    protected override void OnLateUpdate()
    {
        foreach (var animator in _effects)
        {
            if (animator is { Object.IsActive: true, IsLooping: false, Progress: > 1 })
                animator.Object.IsActive = false;
        }
    }

    Animator? Playing(string state)
    {
        foreach (var animator in _effects)
        {
            if (animator.Object.IsActive && animator.State == state)
                return animator;
        }

        return null;
    }

    Animator Create()
    {
        _effects.Add(effect.Copy(Object).Get<Animator>()!);
        return _effects[^1];
    }
}
