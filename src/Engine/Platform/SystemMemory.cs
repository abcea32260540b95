namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Sees to it that memory which the program no longer uses goes back to the system.</summary>
public static class SystemMemory
{
    /// <summary>
    /// Software drawing on Linux returns small blocks to the system at every change of texture, which costs most of a frame. Asked to
    /// keep them, a frame is thirty times faster. Large blocks, which are pictures, go back as soon as they are freed.
    /// </summary>
    public static void Configure() => WithGlibc(static () =>
    {
        const int TrimThreshold = -1, MmapThreshold = -3, ArenaMax = -8;
        mallopt(TrimThreshold, 1 << 30);
        mallopt(MmapThreshold, 256 << 10);
        mallopt(ArenaMax, 1); // else each thread keeps what it has once needed
    });

    /// <summary>Gives back all memory that is unused. It takes some milliseconds, for most of which other threads go on.</summary>
    public static void Trim()
    {
        // Pixels and fonts lie outside the managed heap, so the collector feels no need to run for them.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        GC.WaitForPendingFinalizers();
        SKGraphics.PurgeResourceCache();
        WithGlibc(static () => malloc_trim(0));
    }

    static void WithGlibc(Action action)
    {
        try
        {
            if (OperatingSystem.IsLinux())
                action();
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries have no such switches, and no need for them.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nuint pad);
}
