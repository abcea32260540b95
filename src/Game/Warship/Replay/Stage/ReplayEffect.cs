namespace Orvo.WarshipCombat;

/// <summary>
/// An effect: particles, and what an animator beside it moves, played as one. Its object is switched on to play, and switches itself
/// off when nothing is left to see, so that it costs nothing meanwhile.
/// </summary>
public sealed class ReplayEffect : Component
{
    Particles[] _particles = [];
    Animator? _animator;

    /// <summary>Whether it is seen, and ends by itself. Smoke goes on until it is stopped.</summary>
    public bool IsPassing => IsRunning && !Array.Exists(_particles, static particles => particles.loop);

    bool IsAlive => _animator is { IsOnTheMove: true } or { IsLooping: true } || Array.Exists(_particles, static particles => particles.IsAlive);

    /// <summary>Plays the effect. What still flies from the time before goes on.</summary>
    public void Play()
    {
        if (!Object.IsActive)
        {
            Object.IsActive = true; // that starts particles and animator
            return;
        }

        foreach (var particles in _particles)
            particles.Play();
        _animator?.Play("Play");
    }

    /// <summary>Lets the particles die away.</summary>
    public void Stop()
    {
        foreach (var particles in _particles)
            particles.Stop();
    }

    public void SwitchOff() => Object.IsActive = false;

    protected override void OnCreated()
    {
        _particles = [.. Object.All<Particles>()];
        _animator = Object.Get<Animator>();
    }

    protected override void OnLateUpdate() => AutoStop();

    void AutoStop()
    {
        if (!IsAlive)
            SwitchOff();
    }
}
