namespace Ixtrel;

/// <summary>
/// The things on which the sound library stands in one running game. It outlives every manager, and with it the ids of the sounds go
/// on counting.
/// </summary>
sealed class AudioPlatform(Mixer mixer, Random random, Log log)
{
    public AudioPlatform() : this(World.The<Mixer>(), World.Current.Random, World.Current.Log)
    {
    }

    public Mixer Mixer { get; } = mixer;
    public Random Random { get; } = random;
    public Log Log { get; } = log;
    public AudioManager.AudioDebugLog DebugLog { get; } = new(log);

    /// <summary>The time for fades, delays and intervals. It is that of what has been heard, so a slow picture never stretches them.</summary>
    public double Now => Mixer.Time;

    public AudioManager? Manager { get; set; }
    public AudioManager.AudioInstancePool? InstancePool { get; set; }
}
