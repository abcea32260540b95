namespace Orvo.Engine;

/// <summary>
/// A sound to be played, in 16 bits. Long ones stay packed in memory: the mixer unpacks each block as it comes to it,
/// so music needs no loading time and a quarter of the space.
/// </summary>
public sealed class Clip
{
    readonly AdpcmBlocks? _packed;
    short[]? _samples;

    /// <param name="samples">The samples of all channels in turn.</param>
    public Clip(string name, short[] samples, int channels, int rate) : this(name, samples.Length / channels, channels, rate) => _samples = samples;

    internal Clip(string name, AdpcmBlocks packed, int frames, int rate) : this(name, frames, packed.Channels, rate) => _packed = packed;

    Clip(string name, int frames, int channels, int rate)
    {
        if (channels is not (1 or 2) || rate is < 1000 or > 192_000 || frames < 1)
            throw new InvalidDataException($"A clip can't have {frames} frames, {channels} channels and a rate of {rate}");
        Name = name;
        Frames = frames;
        Channels = channels;
        Rate = rate;
    }

    public string Name { get; }

    /// <summary>The number of samples in each channel.</summary>
    public int Frames { get; }
    public int Channels { get; }
    public int Rate { get; }
    public float Seconds => (float)Frames / Rate;

    /// <summary>Whether the clip was read as packed. Such a clip can still be unpacked, to spare the mixer the work.</summary>
    public bool IsPacked => _packed != null;

    public void Unpack() => _samples ??= _packed!.All(Frames);

    public void Repack()
    {
        if (IsPacked)
            _samples = null;
    }

    /// <summary>Gives samples from <paramref name="first"/> on, among them those of <paramref name="frame"/>.</summary>
    internal ReadOnlySpan<short> Around(int frame, AdpcmCache cache, out int first)
    {
        if (_samples is { } all)
        {
            first = 0;
            return all;
        }
        return _packed!.Around(frame, cache, out first);
    }
}
