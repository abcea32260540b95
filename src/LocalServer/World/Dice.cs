namespace Orvo.Server;

/// <summary>The world's chance, repeatable by its seed; may be thrown from any thread.</summary>
sealed class Dice(int seed)
{
    readonly Lock turn = new();
    readonly Random random = new(seed);

    public int Below(int limit)
    {
        lock (turn)
            return random.Next(limit);
    }
}
