namespace Orvo.Engine;

using System.Buffers.Binary;
using System.Runtime.InteropServices;

/// <summary>Reads clips: WAV with 16-bit or ADPCM samples, and OGG.</summary>
public static class SoundFile
{
    /// <summary>The most samples that are unpacked: twelve minutes in stereo. Silence packs so well that a small file could go on for days.</summary>
    const int MostSamples = 64 << 20;

    public static bool IsSound(ReadOnlySpan<byte> data) =>
        (data.StartsWith("RIFF"u8) && data.Length > 44 && data[8..].StartsWith("WAVE"u8)) || data.StartsWith("OggS"u8);

    /// <summary>Reads a clip. OGG takes 5 ms for each second of music, so do that on another thread.</summary>
    /// <exception cref="InvalidDataException">The data is damaged or of another kind.</exception>
    public static Clip Read(string name, byte[] data)
    {
        try
        {
            return data.AsSpan().StartsWith("OggS"u8) ? ReadOgg(name, data) : ReadWav(name, data);
        }
        catch (Exception e) // the library throws whatever it stumbles over
        {
            throw new InvalidDataException($"Sound {name} can't be read: {e.Message}", e);
        }
    }

    static Clip ReadWav(string name, byte[] data)
    {
        if (!IsSound(data))
            throw new InvalidDataException("It is no sound");

        ReadOnlySpan<byte> format = [], body = [];
        int frames = 0;
        for (int at = 12; at + 8 <= data.Length;)
        {
            int size = BinaryPrimitives.ReadInt32LittleEndian(data.AsSpan(at + 4));
            var chunk = data.AsSpan(at + 8, size);
            if (data.AsSpan(at).StartsWith("fmt "u8))
                format = chunk;
            else if (data.AsSpan(at).StartsWith("fact"u8))
                frames = BinaryPrimitives.ReadInt32LittleEndian(chunk);
            else if (data.AsSpan(at).StartsWith("data"u8))
                body = chunk;
            at += 8 + size + size % 2;
        }

        int kind = Short(format, 0), channels = Short(format, 2), rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]), bits = Short(format, 14);
        if (kind == 1 && bits == 16)
            return new Clip(name, Lasting(MemoryMarshal.Cast<byte, short>(body)), channels, rate);
        if (kind == 2 && channels is 1 or 2)
            return ReadPacked(name, body, format, frames, channels, rate);
        throw new InvalidDataException($"It is of kind {kind} with {bits} bits, which is not played");
    }

    static Clip ReadPacked(string name, ReadOnlySpan<byte> body, ReadOnlySpan<byte> format, int frames, int channels, int rate)
    {
        int blockSize = Short(format, 12);
        var predictors = new (int, int)[Short(format, 20)];
        for (int i = 0; i < predictors.Length; i++)
            predictors[i] = (Short(format, 22 + i * 4), Short(format, 24 + i * 4));

        if (blockSize <= AdpcmBlocks.HeaderSize * channels || predictors.Length == 0)
            throw new InvalidDataException($"It has blocks of {blockSize} bytes and {predictors.Length} predictors");
        var blocks = new AdpcmBlocks(Lasting(body), blockSize, channels, predictors);
        int present = body.Length / blockSize * blocks.FramesPerBlock;
        return new Clip(name, blocks, frames > 0 ? Math.Min(frames, present) : present, rate);
    }

    static Clip ReadOgg(string name, byte[] data)
    {
        using var file = new NVorbis.Ogg.ContainerReader(new MemoryStream(data), closeOnDispose: true);
        NVorbis.StreamDecoder? found = null;
        file.NewStreamCallback = packets =>
        {
            found = new NVorbis.StreamDecoder(new VorbisPackets(packets));
            return true;
        };
        file.TryInit();
        using var decoder = found ?? throw new InvalidDataException("It holds no music");

        var samples = new List<short>();
        float[] block = new float[4096 * decoder.Channels];
        for (int read; (read = decoder.Read(block, 0, block.Length)) > 0;)
        {
            if (samples.Count + read > MostSamples)
                throw new InvalidDataException("It has no end");
            foreach (float sample in block.AsSpan(0, read))
                samples.Add((short)Math.Clamp(MathF.Round(sample * 32767), short.MinValue, short.MaxValue));
        }

        // The last block is longer than the music, whose end the file names.
        long length = decoder.TotalSamples * decoder.Channels;
        if (length > 0 && length < samples.Count)
            samples.RemoveRange((int)length, samples.Count - (int)length);
        return new Clip(name, [.. samples], decoder.Channels, decoder.SampleRate);
    }

    /// <summary>
    /// Copies data to a heap of its own. Sounds stay for the whole game, and would hold on to the room of the files from which they
    /// were read.
    /// </summary>
    static T[] Lasting<T>(ReadOnlySpan<T> data)
    {
        var copy = GC.AllocateUninitializedArray<T>(data.Length, pinned: true);
        data.CopyTo(copy);
        return copy;
    }

    static int Short(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadInt16LittleEndian(data[at..]);
}
