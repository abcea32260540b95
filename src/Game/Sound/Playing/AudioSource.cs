namespace Ixtrel;

/// <summary>A loudspeaker that plays borrow from the pool: a voice of the mixer with a place in space and a group on the desk.</summary>
sealed class AudioSource(Mixer mixer)
{
    readonly Voice _voice = new(mixer);

    /// <summary>Whether a play has borrowed it.</summary>
    public bool isActive { get; set; }

    public AudioMixer.Group? outputGroup { get; set; }
    public Audio3DSettings? spatialSettings { get; set; }
    public Vector3 position { get; set; }

    /// <summary>The volume that the play wants. What is heard depends on group and place too.</summary>
    public float volume
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    public float pan
    {
        get;
        set
        {
            field = value;
            Place();
        }
    }

    public Clip? clip
    {
        get => _voice.Clip;
        set => _voice.Clip = value;
    }

    public bool loop
    {
        get => _voice.Loop;
        set => _voice.Loop = value;
    }

    /// <summary>The pitch as a ratio.</summary>
    public float pitch
    {
        get => _voice.Pitch;
        set => _voice.Pitch = value;
    }

    public int timeSamples
    {
        get => _voice.Position;
        set => _voice.Position = value;
    }

    public float time => _voice.Seconds;
    public bool isPlaying => _voice.IsPlaying;

    /// <summary>Whether its delayed start is still to come, though it reports that it plays.</summary>
    public bool isWaiting => _voice.IsWaiting;

    public void Play(float delay = 0) => _voice.Play(delay);
    public void Pause() => _voice.Pause();
    public void Stop() => _voice.Stop();

    /// <summary>Finds volume and pan anew. Called once a step, since the source, or the volume of its group, may have moved.</summary>
    public void Place()
    {
        var (distance, side) = spatialSettings?.HeardAt(position) ?? (1, 0);
        _voice.Volume = volume * distance * (outputGroup?.Volume ?? 1);
        _voice.Pan = pan + side;
    }
}
