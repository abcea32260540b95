namespace Orvo.Engine;

/// <summary>Counts what must be over before the game goes on: <c>using var _ = running.Enter();</c></summary>
public sealed class Running : IEnding
{
    int _round;

    public int Count { get; private set; }

    public bool IsCompleted => Count == 0;

    public Ticket Enter()
    {
        Count++;
        return new Ticket(this, _round);
    }

    /// <summary>Starts again from 0. Things that are still under way end later, and don't count down then.</summary>
    public void Reset()
    {
        Count = 0;
        _round++;
    }

    /// <summary>Counts one less when it is disposed. The default ticket counts nothing.</summary>
    public readonly struct Ticket(Running? running, int round) : IDisposable
    {
        public void Dispose()
        {
            if (running?._round == round)
                running.Count--;
        }
    }
}
