namespace Orvo.Engine;

using System.Buffers.Binary;

/// <summary>
/// ADPCM, the common 4-bit form of WAV files (format 2): a block says for each sample how far it lies from a prediction. Every block
/// can be unpacked by itself.
/// </summary>
sealed class AdpcmBlocks
{
    /// <summary>The bytes at the start of a block for each channel: its predictor, the first step size and two samples.</summary>
    public const int HeaderSize = 7;

    /// <summary>The change of the step size after each code, in 256ths.</summary>
    static readonly int[] Adaptation = [230, 230, 230, 230, 307, 409, 512, 614, 768, 614, 512, 409, 307, 230, 230, 230];

    readonly byte[] _data;
    readonly int _blockSize;
    readonly (int One, int Two)[] _predictors;

    public AdpcmBlocks(byte[] data, int blockSize, int channels, (int, int)[] predictors)
    {
        _data = data;
        _blockSize = blockSize;
        Channels = channels;
        _predictors = predictors;
        FramesPerBlock = (blockSize - HeaderSize * channels) * 2 / channels + 2;
    }

    public int Channels { get; }
    public int FramesPerBlock { get; }

    /// <summary>Unpacks the whole sound.</summary>
    public short[] All(int frames)
    {
        short[] samples = new short[frames * Channels];
        var cache = new AdpcmCache();
        for (int at = 0; at < frames; at += FramesPerBlock)
        {
            var block = Around(at, cache, out _);
            block[..Math.Min(block.Length, samples.Length - at * Channels)].CopyTo(samples.AsSpan(at * Channels));
        }
        return samples;
    }

    /// <summary>Unpacks the block with a frame.</summary>
    public ReadOnlySpan<short> Around(int frame, AdpcmCache cache, out int first)
    {
        int block = frame / FramesPerBlock;
        first = block * FramesPerBlock;
        if (cache.Blocks != this || cache.Block != block)
        {
            if (cache.Samples.Length < FramesPerBlock * Channels)
                cache.Samples = new short[FramesPerBlock * Channels];
            Unpack(_data.AsSpan(block * _blockSize, _blockSize), cache.Samples);
            cache.Blocks = this;
            cache.Block = block;
        }
        return cache.Samples.AsSpan(0, FramesPerBlock * Channels);
    }

    void Unpack(ReadOnlySpan<byte> block, Span<short> samples)
    {
        for (int channel = 0; channel < Channels; channel++)
        {
            var (one, two) = _predictors[Math.Min((int)block[channel], _predictors.Length - 1)];
            int delta = Short(block, Channels + channel * 2);
            int last = Short(block, Channels * 3 + channel * 2), before = Short(block, Channels * 5 + channel * 2);
            samples[channel] = (short)before;
            samples[Channels + channel] = (short)last;
            for (int at = 2 * Channels + channel, nibble = channel; at < FramesPerBlock * Channels; at += Channels, nibble += Channels)
            {
                int code = block[HeaderSize * Channels + nibble / 2] >> (nibble % 2 == 0 ? 4 : 0) & 15;
                int signed = code < 8 ? code : code - 16;
                int sample = Math.Clamp((last * one + before * two) / 256 + signed * delta, short.MinValue, short.MaxValue);
                samples[at] = (short)sample;
                before = last;
                last = sample;
                delta = Math.Clamp(Adaptation[code] * delta / 256, 16, 1 << 20);
            }
        }
    }

    static int Short(ReadOnlySpan<byte> block, int at) => BinaryPrimitives.ReadInt16LittleEndian(block[at..]);
}
