namespace Orvo.Art;

/// <summary>
/// Draws random numbers that are the same on every machine for the same id. One stream for the subject, another for its backdrop: a
/// new hat never moves the moon.
/// </summary>
sealed class RandomStream
{
    ulong _state;

    public RandomStream(string id, string purpose)
    {
        _state = Hash(id + "/" + purpose);
        Next();
    }

    /// <summary>Makes the hash FNV-1a of a text. <see cref="string.GetHashCode()"/> differs from run to run.</summary>
    public static ulong Hash(string text)
    {
        ulong hash = 14695981039346656037UL;
        foreach (char letter in text)
            hash = (hash ^ letter) * 1099511628211UL;
        return hash;
    }

    /// <summary>Draws the next number of the generator SplitMix64.</summary>
    ulong Next()
    {
        _state += 0x9E3779B97F4A7C15UL;
        ulong mixed = _state;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9UL;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
        return mixed ^ (mixed >> 31);
    }

    /// <summary>Draws a number from 0 up to, but not including, 1.</summary>
    public float Unit() => (Next() >> 40) / (float)(1 << 24);

    public float Between(float low, float high) => low + (high - low) * Unit();

    /// <summary>Draws a whole number from 0 to count − 1.</summary>
    public int Index(int count) => (int)(Next() % (ulong)count);

    public bool Chance(float part) => Unit() < part;

    public float Sign() => Chance(0.5f) ? 1 : -1;

    public T Pick<T>(params ReadOnlySpan<T> choices) => choices[Index(choices.Length)];
}
