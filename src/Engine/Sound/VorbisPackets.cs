namespace Orvo.Engine;

using System.Numerics;
using NVorbis.Contracts;

/// <summary>
/// The packets of an OGG file, looked through before the library reads them. It believes whatever they claim: headers of a few kilobytes
/// could fill the memory, and an end that lies before its beginning keeps it busy for ever.
/// </summary>
sealed class VorbisPackets(IPacketProvider file) : IPacketProvider
{
    /// <summary>The most values of all codebooks together. Encoders need some hundred thousand.</summary>
    const long MostValues = 4 << 20;

    const int SignatureBits = 7 * 8;

    /// <summary>"\x05vorbis", with which the codebooks begin.</summary>
    const ulong BooksSignature = 0x73_69_62_72_6F_76_05;

    int _count;

    /// <summary>
    /// The packet of the comments, and the bit where the codebooks begin in it. The library joins both where the comments fill their last
    /// page, since it overlooks the empty part that ends them on the next one.
    /// </summary>
    (IPacket? Packet, int Start)? _joined;

    public bool CanSeek => false;

    public int StreamSerial => file.StreamSerial;

    /// <exception cref="InvalidDataException">It claims more than there is.</exception>
    public IPacket? GetNextPacket()
    {
        var (packet, start) = _joined ?? (file.GetNextPacket(), 0);
        if (packet is not NVorbis.DataPacket data)
            return packet;

        // The decoder would believe where a packet says that the music ends. SoundFile cuts it there when all has been read.
        data.GranulePosition = null;
        data.IsEndOfStream = false;
        _joined = null;
        _count++;
        Rewind(packet, start);
        if (_count == 2)
        {
            CheckComments(packet);
            if (packet.TryPeekBits(SignatureBits, out _) == BooksSignature)
                _joined = (packet, packet.BitsRead);
        }
        else if (_count == 3)
        {
            CheckBooks(packet);
        }

        Rewind(packet, start);
        return packet;
    }

    public IPacket PeekNextPacket() => file.PeekNextPacket();

    public long GetGranuleCount() => file.GetGranuleCount();

    public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount) => throw new NotSupportedException();

    static void Rewind(IPacket packet, int start)
    {
        packet.Reset();
        packet.SkipBits(start);
    }

    static void CheckComments(IPacket packet)
    {
        packet.SkipBits(SignatureBits);
        SkipText(packet); // the name of the encoder
        for (long count = Read(packet, 32); count > 0; count--)
            SkipText(packet);
        packet.SkipBits(8); // the mark of their end, which may be missing
    }

    static void CheckBooks(IPacket packet)
    {
        packet.SkipBits(SignatureBits);
        long values = 0;
        for (long count = Read(packet, 8) + 1; count > 0; count--)
        {
            Read(packet, 24); // its signature
            int dimensions = (int)Read(packet, 16), entries = (int)Read(packet, 24);
            values += (long)entries * Math.Max(1, dimensions);
            if (values > MostValues)
                throw new InvalidDataException($"Its codebooks claim {values} values");
            SkipLengths(packet, entries);
            SkipTable(packet, entries, dimensions);
        }
    }

    /// <summary>Skips the lengths of a codebook's words: one by one, or how many there are of each length.</summary>
    static void SkipLengths(IPacket packet, int entries)
    {
        bool isOrdered = Read(packet, 1) == 1;
        if (isOrdered)
        {
            Read(packet, 5);
            while (entries > 0)
                entries -= (int)Read(packet, BitsFor(entries));
            return;
        }

        bool isSparse = Read(packet, 1) == 1;
        for (; entries > 0; entries--)
        {
            if (!isSparse || Read(packet, 1) == 1)
                Read(packet, 5);
        }
    }

    static void SkipTable(IPacket packet, int entries, int dimensions)
    {
        long kind = Read(packet, 4);
        if (kind == 0)
            return;
        Read(packet, 64); // the least value, and the step between two
        long bits = Read(packet, 4) + 1;
        Read(packet, 1);
        long count = kind == 1 ? Root(entries, dimensions) : (long)entries * dimensions;
        Skip(packet, count * bits);
    }

    static int BitsFor(int value) => 32 - BitOperations.LeadingZeroCount((uint)value);

    /// <summary>Finds the largest whole number whose power is not above a value.</summary>
    static long Root(int value, int power)
    {
        int root = 1;
        while (power > 0 && Math.Pow(root + 1, power) <= value)
            root++;
        return root;
    }

    static void SkipText(IPacket packet) => Skip(packet, Read(packet, 32) * 8);

    /// <exception cref="InvalidDataException">The packet ends before. Only reading tells, since it may go on for many pages.</exception>
    static long Read(IPacket packet, int bits)
    {
        ulong value = packet.TryPeekBits(bits, out int present);
        if (present < bits)
            throw new InvalidDataException("Its headers claim more than they hold");
        packet.SkipBits(bits);
        return (long)value;
    }

    static void Skip(IPacket packet, long bits)
    {
        for (; bits > 0; bits -= 32)
            Read(packet, (int)Math.Min(bits, 32));
    }
}
