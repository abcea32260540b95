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

    /// <summary>Encoders keep the cover of an album there. A page takes 65,025 bytes, and the rest goes on the next one.</summary>
    [Theory]
    [InlineData(3_000)]
    [InlineData(64_769)] // ends with its page
    [InlineData(65_025)] // fills its page: only the next one tells that nothing follows
    [InlineData(65_100)]
    [InlineData(130_050)]
    [InlineData(5_000_000)]
    public void AnOggFileMayHoldMuchText(int bytes) => Assert.Equal(400, SoundFile.Read("tone", WithComments(bytes)).Frames);

    [Theory]
    [InlineData(1_000)]
    [InlineData(100_000)]
    [InlineData(200_000)]
    public void AnOggFileThatEndsWithinItsHeadersIsRefused(int end) =>
        Assert.Throws<InvalidDataException>(() => SoundFile.Read("tone", WithComments(200_000)[..end]));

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

    /// <summary>Puts comments of some size into the file, and all its headers anew onto pages.</summary>
    static byte[] WithComments(int size)
    {
        byte[] tone = Tone();
        int headers = tone.AsSpan(1).IndexOf("OggS"u8) + 1, music = tone.AsSpan().LastIndexOf("OggS"u8);
        int setup = tone.AsSpan().IndexOf("\u0005vorbis"u8);
        byte[] comments = new byte[size];
        "\u0003vorbis"u8.CopyTo(comments);
        comments[11] = 1; // after the name of the encoder, which is empty: how many comments there are
        BinaryPrimitives.WriteInt32LittleEndian(comments.AsSpan(15), size - 20);
        comments[^1] = 1; // the end of the header

        byte[] data = [.. comments, .. tone.AsSpan(setup, music - setup)];
        byte[][] pages = [.. Enumerable.Concat(Parts(size), Parts(music - setup)).Chunk(255)];
        var file = new List<byte>(tone[..headers]);
        for (int i = 0, at = 0; i < pages.Length; i++)
        {
            byte[] header = tone[headers..(headers + 27)];
            header[5] = (byte)(i > 0 && pages[i - 1][^1] == 255 ? 1 : 0); // it goes on with a packet
            header[18] = (byte)(i + 1);
            header[26] = (byte)pages[i].Length;
            int length = pages[i].Sum(static part => part);
            file.AddRange([.. header, .. pages[i], .. data.AsSpan(at, length)]);
            at += length;
        }

        tone[music + 18] = (byte)(pages.Length + 1);
        byte[] result = [.. file, .. tone.AsSpan(music)];
        Seal(result);
        return result;
    }

    /// <summary>Writes how a page tells the length of a packet: in parts of 255 bytes, of which the last is shorter.</summary>
    static IEnumerable<byte> Parts(int size) => [.. Enumerable.Repeat((byte)255, size / 255), (byte)(size % 255)];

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
