namespace Orvo.Engine;

/// <summary>
/// Plays one clip at a time and can be used again and again. May be called from any thread;
/// changes of volume and pan, stops and jumps are smoothed by the mixer, so nothing clicks.
/// </summary>
public sealed class Voice(Mixer mixer)
{
    Playback? _playback;
    int _position;
    /// <summary>The delay that was left when the voice was paused, in samples of the mixer.</summary>
    long _delay;
    Clip? _clip;

    /// <summary>The clip to play. A new one stops the old one.</summary>
    public Clip? Clip
    {
        get => _clip;
        set
        {
            Stop();
            _clip = value;
        }
    }

    public bool Loop { get; set; }

    /// <summary>The volume, from 0 to 1, the loudness of the clip itself.</summary>
    public float Volume { get; set => field = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0; } = 1;

    /// <summary>The ratio by which speed and pitch change, from 0.5 to 2.</summary>
    public float Pitch { get; set => field = float.IsFinite(value) ? Math.Clamp(value, 0.5f, 2) : 1; } = 1;

    /// <summary>The place between left, -1, and right, 1.</summary>
    public float Pan { get; set => field = float.IsFinite(value) ? Math.Clamp(value, -1, 1) : 0; }

    /// <summary>Whether it plays, or waits for a delayed start.</summary>
    public bool IsPlaying => Volatile.Read(ref _playback) != null;

    /// <summary>Whether a delayed start is still to come.</summary>
    public bool IsWaiting
    {
        get
        {
            lock (mixer.Gate)
                return _playback is { Delay: > 0 };
        }
    }

    /// <summary>The place in the clip, in samples of one channel. It stays where it is while paused, and is 0 after the end.</summary>
    public int Position
    {
        get
        {
            lock (mixer.Gate)
                return _playback is { } playback ? (int)playback.Position : _position;
        }
        set
        {
            lock (mixer.Gate)
            {
                _position = Math.Clamp(value, 0, Math.Max(0, (_clip?.Frames ?? 0) - 1));
                if (_playback is not { } playback)
                    return;
                long delay = playback.Delay;
                Leave();
                Start(delay);
            }
        }
    }

    public float Seconds => _clip is { } clip ? (float)Position / clip.Rate : 0;

    /// <summary>Plays from the position on. After a pause a delay goes on, too.</summary>
    public void Play(double delay = 0)
    {
        lock (mixer.Gate)
        {
            Leave();
            Start(delay > 0 ? (long)(delay * Mixer.Rate) : _delay);
        }
    }

    public void Pause()
    {
        lock (mixer.Gate)
        {
            _delay = _playback?.Delay ?? _delay;
            Leave();
        }
    }

    public void Stop()
    {
        lock (mixer.Gate)
        {
            Leave();
            _position = 0;
            _delay = 0;
        }
    }

    /// <summary>Called by the mixer at the end of the clip.</summary>
    internal void Ended()
    {
        _playback = null;
        _position = 0;
    }

    /// <param name="delay">The time until it begins, in samples of the mixer.</param>
    void Start(long delay)
    {
        _delay = 0;
        if (_clip != null)
            _playback = mixer.Start(this, _clip, _position, delay);
    }

    /// <summary>Lets go of the sound, which fades out by itself in a few milliseconds.</summary>
    void Leave()
    {
        if (_playback is not { } playback)
            return;
        _position = (int)playback.Position;
        playback.Voice = null;
        _playback = null;
    }
}
