namespace Orvo.Engine;

using System.Runtime.InteropServices;

static class SystemMemory
{
    /// <summary>
    /// Software drawing on Linux returns its memory to the system at every change of texture,
    /// which costs most of a frame. Asked to keep it, a frame is thirty times faster.
    /// </summary>
    public static void KeepFreed()
    {
        if (!OperatingSystem.IsLinux())
            return;
        const int TrimThreshold = -1, TopPad = -2;
        try
        {
            mallopt(TrimThreshold, 1 << 30);
            mallopt(TopPad, 64 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries than glibc have no such switch, and no need for it.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);
}
