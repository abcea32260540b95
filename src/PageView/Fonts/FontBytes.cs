namespace Orvo.Pages;

using System.Buffers.Binary;

/// <summary>Reads the numbers of a WOFF 2 font, one after the other. They are big-endian, and two of their formats are the font's own.</summary>
sealed class FontBytes(ReadOnlyMemory<byte> data)
{
    int _at;

    public byte Byte() => data.Span[_at++];

    public int Word() => BinaryPrimitives.ReadUInt16BigEndian(Bytes(2));

    public short Signed() => BinaryPrimitives.ReadInt16BigEndian(Bytes(2));

    public int Long() => BinaryPrimitives.ReadInt32BigEndian(Bytes(4));

    public ReadOnlySpan<byte> Bytes(int count) => Take(count).Span;

    public ReadOnlyMemory<byte> Take(int count)
    {
        _at += count;
        return data.Slice(_at - count, count);
    }

    /// <summary>Reads a <c>UIntBase128</c>: seven bits in each byte, and one that says whether another follows.</summary>
    public int Packed()
    {
        int value = 0;
        for (int i = 0; i < 5; i++)
        {
            byte next = Byte();
            value = value << 7 | next & 127;
            if (next < 128)
                return value;
        }

        throw new FormatException("A font is damaged");
    }

    /// <summary>Reads a <c>255UInt16</c>, which takes one byte while the number is small.</summary>
    public int Small() => Byte() switch
    {
        253 => Word(),
        254 => Byte() + 506,
        255 => Byte() + 253,
        var value => value,
    };
}
