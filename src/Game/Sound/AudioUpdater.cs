namespace Ixtrel;

/// <summary>Keeps the sound going in every scene, and lets buttons be heard.</summary>
sealed class AudioUpdater : Component
{
    AudioPlatform _platform = null!;

    protected override void OnCreated()
    {
        Object.Name = "IxtrelAudioManager";
        _platform = World.The<AudioPlatform>();
        World.The<ControlSounds>().Play = static label => AudioManager.Play(label, -1);

        // No steps run while nobody sees the game: the fades of a pause would wait, and the music would play on.
        var application = World.The<Application>();
        application.Paused += () => _platform.Mixer.IsPaused = true;
        application.Resumed += () => _platform.Mixer.IsPaused = false;
    }

    protected override void OnUpdate()
    {
        if (!_platform.Mixer.HasDevice)
            _platform.Mixer.Advance(Clock.RealDelta);
        _platform.Manager?.Update();
    }
}
