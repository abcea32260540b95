namespace Orvo.Opening;

using EventHandler = Orvo.Events.EventHandler;

/// <summary>Plays the opening once; what its template then does leads on to the title.</summary>
public sealed class SplashManager : Component
{
    Animator _animator = null!;
    EventHandler _onAnimationEnd = null!;

    /// <summary>For the animation: 0 holds the boot of the sound library, so that nothing disturbs it; any other number lets it go on.</summary>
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

    /// <summary>However it ends: the title waits for the boot.</summary>
    protected override void OnDestroyed()
    {
        if (World.Find<AudioHelper>() != null)
            PauseBootOrRebootAudioModule(1);
    }
}
