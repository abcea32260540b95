namespace Orvo.Tests;

/// <summary>Measures the promise that quiet frames allocate nothing.</summary>
static class Garbage
{
    /// <summary>The bytes that this thread allocates meanwhile.</summary>
    public static long Of(Action action)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
