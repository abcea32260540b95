namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Plays a clip once through the mixer, left and right as one vector. Without its voice it fades out and ends.</summary>
sealed class Playback
{
    /// <summary>The number of chunks over which volumes slide, about 10 ms: a jump would click.</summary>
    const int SlideChunks = 4;

    /// <summary>One sample, in places with 32 binary digits behind the point.</summary>
    const long One = 1L << 32;

    readonly AdpcmCache _cache = new();
    Clip _clip = null!;
    bool _loop, _hasBegun;
    double _step;
    Vector2 _gain, _target;
    int _sliding;

    public Voice? Voice { get; set; }
    public double Position { get; private set; }

    /// <summary>The time until it begins, in samples of the mixer.</summary>
    public long Delay { get; private set; }

    public void Begin(Voice voice, Clip clip, int position, long delay)
    {
        Voice = voice;
        _clip = clip;
        Position = position;
        Delay = delay;
        _hasBegun = false;
        _gain = default;
        _target = default;
        _sliding = 0;
    }

    /// <summary>Adds the next chunk to the output; false when this run is over.</summary>
    public bool Render(Span<Vector2> output, Vector2[] scratch)
    {
        int silent = (int)Math.Min(Delay, Mixer.Chunk);
        Delay -= silent;
        if (silent == Mixer.Chunk)
            return Voice != null;

        var end = SlideGain();
        int count = Mixer.Chunk - silent;
        bool ends = !_loop && Position + count * _step >= _clip.Frames;
        if (ends)
            count = Math.Min(count, (int)Math.Ceiling((_clip.Frames - Position) / _step));

        if (_gain != default || end != default)
            Add(output.Slice(silent, count), end, scratch);
        _gain = end;

        Position += count * _step;
        if (_loop && Position >= _clip.Frames)
            Position %= _clip.Frames;
        return !ends && (Voice != null || _gain != default);
    }

    Vector2 SlideGain()
    {
        Vector2 target = default;
        if (Voice is { } voice)
        {
            _loop = voice.Loop;
            _step = (double)voice.Pitch * _clip.Rate / Mixer.Rate;
            target = GainOf(voice);
        }

        if (!_hasBegun)
        {
            // A clip's own beginning is meant as it is; anywhere else it has to rise.
            _hasBegun = true;
            if (Position == 0)
                _gain = _target = target;
        }
        if (target != _target)
        {
            _target = target;
            _sliding = SlideChunks;
        }

        if (_sliding == 0)
            return _target;

        float share = 1f / _sliding--;
        return _sliding == 0 ? _target : Vector2.Lerp(_gain, _target, share);
    }

    void Add(Span<Vector2> output, Vector2 end, Vector2[] scratch)
    {
        int first = (int)Position;
        var samples = scratch.AsSpan(0, (int)(Position + output.Length * _step) - first + 4);
        Fetch(first - 1, samples);

        var gain = _gain;
        var slope = (end - gain) / output.Length;
        double at = Position - first;
        if (_step == 1 && at == 0)
            for (int i = 0; i < output.Length; i++, gain += slope)
                output[i] += samples[i + 1] * gain;
        else
        {
            // Whole numbers with 32 binary places: cheaper to split into sample and share than a double.
            long place = (long)(at * One), step = (long)(_step * One);
            var floats = MemoryMarshal.Cast<Vector2, float>(samples);
            for (int i = 0; i < output.Length; i++, place += step, gain += slope)
                output[i] += Between(floats.Slice((int)(place >> 32) * 2, 8), (uint)place * (1f / One)) * gain;
        }
    }

    /// <summary>Reads samples. Around the clip there is silence, unless it loops.</summary>
    void Fetch(int from, Span<Vector2> buffer)
    {
        while (!buffer.IsEmpty)
        {
            int frame = _loop ? (from + _clip.Frames) % _clip.Frames : from;
            int taken = 1;
            if (frame < 0 || frame >= _clip.Frames)
                buffer[0] = default;
            else
            {
                var samples = _clip.Around(frame, _cache, out int first)[((frame - first) * _clip.Channels)..];
                taken = Math.Min(buffer.Length, Math.Min(samples.Length / _clip.Channels, _clip.Frames - frame));
                Convert(samples, buffer[..taken]);
            }
            buffer = buffer[taken..];
            from += taken;
        }
    }

    void Convert(ReadOnlySpan<short> samples, Span<Vector2> buffer)
    {
        const float scale = 1 / 32768f;
        if (_clip.Channels == 1)
            for (int i = 0; i < buffer.Length; i++)
                buffer[i] = new Vector2(samples[i] * scale);
        else
        {
            var floats = MemoryMarshal.Cast<Vector2, float>(buffer);
            int i = 0;
            for (; i + Vector<short>.Count <= floats.Length; i += Vector<short>.Count)
            {
                Vector.Widen(new Vector<short>(samples[i..]), out var low, out var high);
                (Vector.ConvertToSingle(low) * scale).CopyTo(floats[i..]);
                (Vector.ConvertToSingle(high) * scale).CopyTo(floats[(i + Vector<int>.Count)..]);
            }
            for (; i < floats.Length; i++)
                floats[i] = samples[i] * scale;
        }
    }

    /// <summary>Finds a value between samples by a Catmull-Rom spline through four of them. A straight line would dull pitched sounds and add hiss.</summary>
    /// <param name="four">Left and right in turn; the curve is wanted between the second pair and the third.</param>
    static Vector2 Between(ReadOnlySpan<float> four, float share)
    {
        var early = ((Twice(-0.5f, 1.5f) * share + Twice(1, -2.5f)) * share + Twice(-0.5f, 0)) * share + Twice(0, 1);
        var late = ((Twice(-1.5f, 0.5f) * share + Twice(2, -0.5f)) * share + Twice(0.5f, 0)) * share;
        var sum = new Vector4(four) * early + new Vector4(four[4..]) * late;
        return new Vector2(sum.X + sum.Z, sum.Y + sum.W);

        static Vector4 Twice(float first, float second) => new(first, first, second, second);
    }

    /// <summary>
    /// Finds the volumes of both sides by equal-power panning: a sound that moves across stays equally loud. In the middle it is as
    /// loud as its clip.
    /// </summary>
    static Vector2 GainOf(Voice voice)
    {
        if (voice.Pan == 0)
            return new Vector2(voice.Volume);
        var (right, left) = MathF.SinCos((voice.Pan + 1) * MathF.PI / 4);
        return new Vector2(left, right) * (voice.Volume * MathF.Sqrt(2));
    }
}
