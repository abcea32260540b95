namespace Orvo.Opening;

using EventHandler = Orvo.Events.EventHandler;

/// <summary>Plays the opening once; what its template then does leads on to the title.</summary>
public sealed class SplashManager : Component
{
    Animator _animator = null!;
    EventHandler _onAnimationEnd = null!;

    /// <summary>Holds the boot of the sound library while the animation wants it, so that nothing disturbs it: at 0. Any other number lets it go on.</summary>
    [Callable]
    public void PauseBootOrRebootAudioModule(int value) => AudioHelper.PauseBootOrRebootAudioModule = value == 0;

    protected override void OnCreated()
    {
        _animator = Object.Get<Animator>()!;
        _onAnimationEnd = Object.Get<EventHandler>()!;
        _animator.enabled = false;
    }

    protected override void OnStart()
    {
        Controller.OnBackPressed += static () => { }; // nobody goes back from here
        _animator.enabled = true;
    }

    protected override void OnUpdate()
    {
        if (!_animator.IsRunning || _animator.Progress < 1)
            return;
        _animator.enabled = false;
        _onAnimationEnd.Invoke();
    }

    /// <summary>Lets the boot go on, however the splash ends: the title waits for it.</summary>
    protected override void OnDestroyed()
    {
        if (World.Find<AudioHelper>() != null)
            PauseBootOrRebootAudioModule(1);
    }
}
