namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// Adds up all voices, left and right in turn. Either a sound device asks for the output on its own thread,
/// or the steps of the game call <see cref="Advance"/>: with the virtual clock, and where there is no device.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>The samples of each channel that are made at once.</summary>
    internal const int Chunk = 128;

    readonly List<Playback> _running = [];
    readonly Stack<Playback> _idle = [];
    /// <summary>The room for the samples that one playback needs for a chunk: at most twice the pitch and four times the rate.</summary>
    readonly Vector2[] _scratch = new Vector2[Chunk * 8 + 8];
    readonly Limiter _limiter = new();
    readonly float[] _chunk = new float[Chunk * 2];
    readonly float[] _unheard = new float[Chunk * 2];

    /// <summary>The count of numbers of the chunk that have not been handed out.</summary>
    int _left;

    /// <summary>The volume of all, which fades out for a pause and in again.</summary>
    float _level = 1;
    long _frames;

    /// <summary>The samples that <see cref="Advance"/> still has to let pass: less than one.</summary>
    double _owed;

    internal Lock Gate { get; } = new();

    /// <summary>Gets all that is mixed, for recordings. It is called on the thread that asked for the sound.</summary>
    public Action<ReadOnlySpan<float>>? Heard { get; set; }

    /// <summary>The seconds that have been mixed. Sounds run by this time.</summary>
    public double Time => Volatile.Read(ref _frames) / (double)Rate;

    /// <summary>Whether a device asks for the sound. Without one the steps of the game have to call <see cref="Advance"/>.</summary>
    public bool HasDevice { get; internal set; }

    /// <summary>Whether all sounds wait where they are, and their time too, as for a game that nobody sees.</summary>
    public bool IsPaused { get; set; }

    public void Mix(Span<float> output)
    {
        lock (Gate)
        {
            for (var rest = output; !rest.IsEmpty;)
            {
                if (_left == 0)
                    MakeChunk();
                int count = Math.Min(_left, rest.Length);
                _chunk.AsSpan(_chunk.Length - _left, count).CopyTo(rest);
                _left -= count;
                rest = rest[count..];
            }
            if (!IsPaused)
                _frames += output.Length / 2;
        }
        Heard?.Invoke(output);
    }

    /// <summary>Lets time pass without a device.</summary>
    public void Advance(double seconds)
    {
        _owed += seconds * Rate;
        for (int frames = (int)_owed; frames > 0; frames -= Chunk)
            Mix(_unheard.AsSpan(0, Math.Min(frames, Chunk) * 2));
        _owed -= (int)_owed;
    }

    internal Playback Start(Voice voice, Clip clip, int position, long delay)
    {
        var playback = _idle.TryPop(out var used) ? used : new Playback();
        playback.Begin(voice, clip, position, delay);
        _running.Add(playback);
        return playback;
    }

    void MakeChunk()
    {
        _left = _chunk.Length;
        _chunk.AsSpan().Clear();
        if (IsPaused && _level == 0)
            return;
        var output = MemoryMarshal.Cast<float, Vector2>(_chunk.AsSpan());
        for (int i = _running.Count - 1; i >= 0; i--)
        {
            var playback = _running[i];
            if (playback.Render(output, _scratch))
                continue;
            playback.Voice?.Ended();
            playback.Voice = null;
            _running[i] = _running[^1];
            _running.RemoveAt(_running.Count - 1);
            _idle.Push(playback);
        }
        _limiter.Apply(_chunk);
        Fade(output);
    }

    /// <summary>Fades for a pause, and out of it, within a few milliseconds. At once it would click.</summary>
    void Fade(Span<Vector2> output)
    {
        float target = IsPaused ? 0 : 1;
        if (_level == target)
            return;
        float step = (IsPaused ? -1f : 1f) / (8 * Chunk);
        foreach (ref var frame in output)
        {
            _level = Math.Clamp(_level + step, 0, 1);
            frame *= _level;
        }
    }
}
