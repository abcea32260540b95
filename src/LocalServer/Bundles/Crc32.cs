namespace Orvo.Server;

/// <summary>The checksum by which clients know their copies of bundles.</summary>
static class Crc32
{
    static readonly uint[] Steps = [.. Enumerable.Range(0, 256).Select(Step)];

    /// <summary>The index of a step, by the step's top byte.</summary>
    static readonly byte[] Back = [.. Enumerable.Range(0, 256).Select(top => (byte)Array.FindIndex(Steps, step => step >> 24 == top))];

    public static uint Of(ReadOnlySpan<byte> bytes) => ~Run(bytes);

    /// <summary>The four bytes that, put behind <paramref name="bytes"/>, give the whole the wanted checksum.</summary>
    public static uint Seal(ReadOnlySpan<byte> bytes, uint wanted)
    {
        uint state = ~wanted;
        for (int i = 0; i < 4; i++)
        {
            byte index = Back[state >> 24];
            state = ((state ^ Steps[index]) << 8) | index;
        }
        return state ^ Run(bytes);
    }

    static uint Run(ReadOnlySpan<byte> bytes)
    {
        uint state = uint.MaxValue;
        foreach (byte b in bytes)
            state = (state >> 8) ^ Steps[(byte)(state ^ b)];
        return state;
    }

    static uint Step(int index)
    {
        uint value = (uint)index;
        for (int bit = 0; bit < 8; bit++)
            value = (value >> 1) ^ (0xEDB88320 * (value & 1));
        return value;
    }
}
