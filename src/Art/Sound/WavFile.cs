/*
 * Turns float samples, interleaved by channel, into the bytes of a whole WAV file. Both ways in
 * build the sound data first, then hand it to Write with a callback that fills the format chunk.
 * The packed way cuts the sound into blocks of 1024 bytes, each of which can be decoded on its
 * own. Pack fills one channel of a block, after Try has encoded it with each pair of predictors
 * and summed up the error.
 */
namespace Orvo.Art;

using System.Text;

/// <summary>Writes WAV files that any player opens: short sounds as 16-bit PCM, stereo as ADPCM with 4 bits a sample.</summary>
public static class WavFile
{
    /// <summary>
    /// Both count bytes. The header is per channel: 1 for the predictor's index, 2 for the first
    /// step, and 2 for each of two whole samples.
    /// </summary>
    const int BlockSize = 1024, HeaderSize = 7;

    /// <summary>The coefficients that guess the next sample from the last two. Each block takes the pair that suits it best.</summary>
    static readonly (int One, int Two)[] Predictors = [(256, 0), (512, -256), (0, 0), (192, 64), (240, 0), (460, -208), (392, -232)];

    /// <summary>The factors, in 256ths, by which the step between two levels grows or shrinks after each code.</summary>
    static readonly int[] Adapt = [230, 230, 230, 230, 307, 409, 512, 614, 768, 614, 512, 409, 307, 230, 230, 230];

    public static byte[] Plain(float[] samples, int channels, int rate)
    {
        var body = new MemoryStream();
        var writer = new BinaryWriter(body);
        foreach (float sample in samples)
            writer.Write(ToShort(sample));
        return Write(body.ToArray(), samples.Length / channels, format =>
        {
            format.Write((short)1); // PCM
            format.Write((short)channels);
            format.Write(rate);
            format.Write(rate * channels * 2);
            format.Write((short)(channels * 2));
            format.Write((short)16);
        });
    }

    public static byte[] Packed(float[] samples, int channels, int rate)
    {
        // Two samples stand in the header, and each further one takes half a byte. Stereo gives
        // (1024 - 14) * 2 / 2 + 2 = 1012 frames, mono 1017 * 2 + 2 = 2036.
        int framesPerBlock = (BlockSize - HeaderSize * channels) * 2 / channels + 2;
        int frames = samples.Length / channels;
        int blocks = (frames + framesPerBlock - 1) / framesPerBlock;
        byte[] body = new byte[blocks * BlockSize];
        for (int block = 0; block < blocks; block++)
            for (int channel = 0; channel < channels; channel++)
            {
                int[] wanted = new int[framesPerBlock];
                // Past the end the last frame repeats, which fills up the last block. Write still
                // gets the true number of frames, so a player can tell where the sound ends.
                for (int i = 0; i < framesPerBlock; i++)
                    wanted[i] = ToShort(samples[Math.Min(block * framesPerBlock + i, frames - 1) * channels + channel]);
                Pack(wanted, body.AsSpan(block * BlockSize, BlockSize), channel, channels);
            }

        return Write(body, frames, format =>
        {
            format.Write((short)2); // ADPCM
            format.Write((short)channels);
            format.Write(rate);
            // Bytes a second: 44622 for stereo at 44100, against 176400 as PCM.
            format.Write((int)((long)rate * BlockSize / framesPerBlock));
            format.Write((short)BlockSize);
            format.Write((short)4);
            format.Write((short)(4 + Predictors.Length * 4));
            format.Write((short)framesPerBlock);
            format.Write((short)Predictors.Length);
            foreach (var (one, two) in Predictors)
            {
                format.Write((short)one);
                format.Write((short)two);
            }
        });
    }

    static void Pack(int[] wanted, Span<byte> block, int channel, int channels)
    {
        var best = Enumerable.Range(0, Predictors.Length).Select(predictor => Try(wanted, predictor)).MinBy(attempt => attempt.Error);
        block[channel] = (byte)best.Predictor;
        // Values are grouped by kind, then by channel. In stereo the steps lie at 2 and 4, the
        // second samples at 6 and 8, the first ones at 10 and 12, and the codes begin at 14.
        Put(block, channels + channel * 2, best.Delta);
        Put(block, channels * 3 + channel * 2, wanted[1]);
        Put(block, channels * 5 + channel * 2, wanted[0]);
        for (int i = 0; i < best.Codes.Length; i++)
        {
            int nibble = i * channels + channel;
            // The channels take turns nibble by nibble, the high one first. Since the nibbles are
            // merged with OR, the block must be all zeros beforehand.
            block[HeaderSize * channels + nibble / 2] |= (byte)(nibble % 2 == 0 ? best.Codes[i] << 4 : best.Codes[i]);
        }
    }

    static (int Predictor, int Delta, byte[] Codes, double Error) Try(int[] wanted, int predictor)
    {
        var (one, two) = Predictors[predictor];
        // The first step is as wide as the first guesses are wrong.
        int off = 0;
        for (int i = 2; i < 10; i++)
            off += Math.Abs(wanted[i] - (wanted[i - 1] * one + wanted[i - 2] * two) / 256);
        int start = Math.Clamp(off / 8 / 3, 16, short.MaxValue);

        byte[] codes = new byte[wanted.Length - 2];
        int last = wanted[1], before = wanted[0], delta = start;
        double error = 0;
        for (int i = 0; i < codes.Length; i++)
        {
            // With last 100, before 90, the pair (512, -256) and a step of 16, the guess is 110. A
            // wanted 200 is 90 off, which gives code 6 and sample 206; Adapt[6] then doubles the
            // step to 32.
            int guess = (last * one + before * two) / 256;
            int code = Math.Clamp((int)Math.Round((wanted[i + 2] - guess) / (double)delta), -8, 7);
            int sample = Math.Clamp(guess + code * delta, short.MinValue, short.MaxValue);
            error += Math.Pow(sample - wanted[i + 2], 2);
            // Keeps the low four bits, so -3 becomes 13. That is why the second half of Adapt
            // belongs to the negative codes.
            codes[i] = (byte)(code & 15);
            // Goes on from the decoded sample, not the wanted one, because a decoder has nothing
            // else to guess from.
            before = last;
            last = sample;
            delta = Math.Max(Adapt[codes[i]] * delta / 256, 16);
        }
        return (predictor, start, codes, error);
    }

    static byte[] Write(byte[] body, int frames, Action<BinaryWriter> writeFormat)
    {
        var format = new MemoryStream();
        writeFormat(new BinaryWriter(format));
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // Counts what follows this field: "WAVE", then the three chunks with 8 bytes of tag and
        // length each. The fact chunk holds 4 bytes, hence 12.
        writer.Write((int)(4 + 8 + format.Length + 12 + 8 + body.Length));
        writer.Write("WAVE"u8);
        Chunk("fmt ", format.ToArray());
        Chunk("fact", BitConverter.GetBytes(frames));
        Chunk("data", body);
        return file.ToArray();

        void Chunk(string tag, byte[] content)
        {
            writer.Write(Encoding.ASCII.GetBytes(tag));
            writer.Write(content.Length);
            writer.Write(content);
        }
    }

    static short ToShort(float sample) => (short)Math.Clamp(MathF.Round(sample * 32767), short.MinValue, short.MaxValue);

    static void Put(Span<byte> block, int at, int value) => BitConverter.TryWriteBytes(block[at..], (short)value);
}
