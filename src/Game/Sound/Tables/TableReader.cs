namespace Ixtrel;

using System.Buffers.Binary;
using System.Text;

/// <summary>Reads a settings table from the start. Every length and count is checked against the bytes that are there.</summary>
/// <exception cref="InvalidDataException">Thrown by all reads: the table is cut or damaged.</exception>
ref struct TableReader(ReadOnlySpan<byte> data)
{
    ReadOnlySpan<byte> _rest = data;

    public string ReadTag() => Encoding.ASCII.GetString(Take(4));
    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public bool ReadBool() => ReadInt() != 0;

    /// <summary>Reads a number, which must be finite: a fade of an endless or undefined length would never end.</summary>
    public float ReadFloat()
    {
        float value = BinaryPrimitives.ReadSingleLittleEndian(Take(4));
        return float.IsFinite(value) ? value : throw new InvalidDataException($"{value} is no time or volume");
    }

    /// <summary>Reads a text. Null stands for no text at all; there is no empty one.</summary>
    public string? ReadString()
    {
        int length = ReadInt();
        return length == 0 ? null : Encoding.UTF8.GetString(Take(length));
    }

    /// <param name="least">The bytes that each record takes at least.</param>
    public int ReadCount(int least)
    {
        int count = ReadInt();
        return count >= 0 && count <= _rest.Length / least ? count : throw new InvalidDataException($"{count} records do not fit into {_rest.Length} bytes");
    }

    public void ReadStrings(List<string> into)
    {
        for (int count = ReadCount(4); count > 0; count--)
            into.Add(ReadString() ?? "");
    }

    ReadOnlySpan<byte> Take(int length)
    {
        if (length < 0 || length > _rest.Length)
            throw new InvalidDataException($"{length} bytes are wanted, {_rest.Length} are left");
        var taken = _rest[..length];
        _rest = _rest[length..];
        return taken;
    }
}
