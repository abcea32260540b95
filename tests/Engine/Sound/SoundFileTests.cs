namespace Orvo.Engine.Tests;

using System.Buffers.Binary;
using System.Text;

/// <summary>Sound files as servers send them.</summary>
public class SoundFileTests
{
    const string Comments = "\u0003vorbis", Setup = "\u0005vorbis";

    [Fact]
    public void AnOggFileIsHeardToItsEnd()
    {
        var clip = SoundFile.Read("tone", Tone());
        Assert.Equal((400, 1, 8000), (clip.Frames, clip.Channels, clip.Rate));
    }

    /// <summary>The file has 2 kB. What a header claims beyond that must not take memory.</summary>
    /// <param name="after">The mark after which the claim stands.</param>
    [Theory]
    [InlineData(Comments, 0, 50_000_000)] // a name that long
    [InlineData(Comments, 56, 20_000_000)] // so many comments
    [InlineData(Setup, 6, 0x0C_7FFFFF)] // so many words in a codebook
    public void AnOggFileThatClaimsMoreThanItHoldsIsRefused(string after, int offset, int claim)
    {
        byte[] file = Tone();
        int at = file.AsSpan().IndexOf(Encoding.ASCII.GetBytes(after)) + after.Length + offset;
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), claim);
        Seal(file);
        Assert.InRange(Garbage.Of(() => Assert.Throws<InvalidDataException>(() => SoundFile.Read("tone", file))), 0, 1 << 20);
    }

    /// <summary>The last page says at which sample the music ends.</summary>
    [Theory]
    [InlineData(300, 300)]
    [InlineData(1L << 40, 768)]
    [InlineData(1, 1)]
    public void AnOggFileMayNameAnyEnd(long end, int frames)
    {
        byte[] file = Tone();
        int last = file.AsSpan().LastIndexOf("OggS"u8);
        BinaryPrimitives.WriteInt64LittleEndian(file.AsSpan(last + 6), end);
        Seal(file);
        Assert.Equal(frames, SoundFile.Read("tone", file).Frames);
    }

    static byte[] Tone()
    {
        using var file = typeof(SoundFileTests).Assembly.GetManifestResourceStream("Tone.ogg")!;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Brings the checksum of each page up to date.</summary>
    static void Seal(byte[] file)
    {
        for (int at = 0; at < file.Length;)
        {
            var lengths = file.AsSpan(at + 27, file[at + 26]);
            int size = 27 + lengths.Length;
            foreach (byte length in lengths)
                size += length;
            var page = file.AsSpan(at, size);
            page.Slice(22, 4).Clear();
            uint sum = 0;
            foreach (byte value in page)
            {
                sum ^= (uint)value << 24;
                for (int bit = 0; bit < 8; bit++)
                    sum = (sum << 1) ^ (sum >> 31) * 0x04C11DB7;
            }

            BinaryPrimitives.WriteUInt32LittleEndian(page[22..], sum);
            at += size;
        }
    }
}
