namespace Orvo.Server;

/// <summary>The world's chance, repeatable by its seed; may be thrown from any thread.</summary>
sealed class Dice(int seed)
{
    readonly Lock _lock = new();
    readonly Random _random = new(seed);

    public int Below(int limit)
    {
        lock (_lock)
            return _random.Next(limit);
    }
}
