namespace Ixtrel;

using Orvo.Engine;

/// <summary>Keeps the sound going in every scene.</summary>
sealed class AudioUpdater : Component
{
    AudioPlatform _platform = null!;

    protected override void OnCreated()
    {
        Object.Name = "IxtrelAudioManager";
        _platform = World.The<AudioPlatform>();
    }

    protected override void OnUpdate()
    {
        if (!_platform.Mixer.HasDevice)
            _platform.Mixer.Advance(Clock.RealDelta);
        _platform.Manager?.Update();
    }
}
