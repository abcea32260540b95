namespace Orvo.Pages;

using System.Diagnostics;
using Jint;

/// <summary>Stops scripts that run for ever or eat up the memory. After that no other script of the page runs, as it would do the same again.</summary>
sealed class ScriptLimit : Constraint
{
    const long MostBytes = 512 << 20;
    const int ChecksBetweenLooks = 256;

    static readonly TimeSpan Longest = TimeSpan.FromSeconds(1), Pause = TimeSpan.FromMilliseconds(50);

    long _started, _looked, _allocated;
    int _checks;

    public bool IsSpent { get; private set; }

    public override void Reset()
    {
        _started = _looked = Stopwatch.GetTimestamp();
        _allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    public override void Check()
    {
        if (!IsSpent && ++_checks % ChecksBetweenLooks != 0)
            return;
        if (Stopwatch.GetElapsedTime(_looked) > Pause)
            Reset(); // nothing ran meanwhile, so this is another script
        _looked = Stopwatch.GetTimestamp();
        IsSpent |= Stopwatch.GetElapsedTime(_started) > Longest || GC.GetAllocatedBytesForCurrentThread() - _allocated > MostBytes;
        if (IsSpent)
            throw new TimeoutException("A script ran too long, so the scripts of this page were stopped");
    }
}
