namespace Orvo.Pages;

using System.Diagnostics;
using Jint;

/// <summary>Stops scripts that run for ever or eat up the memory. After that no other script of the page runs, as it would do the same again.</summary>
sealed class ScriptLimit : Constraint
{
    const long MostBytes = 512 << 20;
    const int ChecksBetweenLooks = 256;

    static readonly TimeSpan Longest = TimeSpan.FromSeconds(1);

    long _started, _allocated;
    int _checks;

    public bool IsSpent { get; private set; }

    public override void Reset() => (_started, _allocated, _checks) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread(), 0);

    public override void Check()
    {
        if (!IsSpent && ++_checks % ChecksBetweenLooks != 0)
            return;
        IsSpent |= Stopwatch.GetElapsedTime(_started) > Longest || GC.GetAllocatedBytesForCurrentThread() - _allocated > MostBytes;
        if (IsSpent)
            throw new TimeoutException("A script ran too long, so the scripts of this page were stopped");
    }
}
