namespace Orvo.Pages;

using System.Buffers.Binary;

/// <summary>Reads the numbers of a packed font, one after the other.</summary>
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

    /// <summary>A number in as few bytes as it needs, seven bits in each.</summary>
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

    /// <summary>A number that is mostly small.</summary>
    public int Small() => Byte() switch
    {
        253 => Word(),
        254 => Byte() + 506,
        255 => Byte() + 253,
        var value => value,
    };
}
