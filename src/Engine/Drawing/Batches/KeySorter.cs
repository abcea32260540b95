namespace Orvo.Engine;

/// <summary>Sorts keys by a radix sort, 8 bits at a time: several times faster than comparing, and equal keys stay as they came.</summary>
sealed class KeySorter
{
    const int Digits = 8;

    readonly int[] _counts = new int[Digits * 256];
    Entry[] _entries = [], _others = [];

    /// <returns>The positions of the keys from the lowest to the highest; none when they are in order already.</returns>
    public ReadOnlySpan<Entry> Sort(ReadOnlySpan<ulong> keys)
    {
        if (IsSorted(keys))
            return [];
        if (_entries.Length < keys.Length)
        {
            int size = Math.Max(1024, keys.Length * 2);
            _entries = new Entry[size];
            _others = new Entry[size];
        }

        Array.Clear(_counts);
        for (int i = 0; i < keys.Length; i++)
        {
            ulong key = keys[i];
            _entries[i] = new Entry(key, i);
            for (int digit = 0; digit < Digits; digit++)
                _counts[digit << 8 | (byte)(key >> (digit << 3))]++;
        }

        for (int digit = 0; digit < Digits; digit++)
        {
            var places = _counts.AsSpan(digit << 8, 256);
            if (places[(byte)(keys[0] >> (digit << 3))] != keys.Length) // else all are equal here
                SortBy(digit << 3, places, keys.Length);
        }

        return _entries.AsSpan(0, keys.Length);
    }

    void SortBy(int shift, Span<int> places, int length)
    {
        int sum = 0;
        foreach (ref int place in places)
        {
            int count = place;
            place = sum;
            sum += count;
        }

        foreach (ref readonly var entry in _entries.AsSpan(0, length))
            _others[places[(byte)(entry.Key >> shift)]++] = entry;
        (_entries, _others) = (_others, _entries);
    }

    static bool IsSorted(ReadOnlySpan<ulong> keys)
    {
        for (int i = 1; i < keys.Length; i++)
        {
            if (keys[i] < keys[i - 1])
                return false;
        }

        return true;
    }

    public readonly record struct Entry(ulong Key, int Index);
}
