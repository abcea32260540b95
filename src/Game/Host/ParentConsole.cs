namespace Orvo.Host;

using System.Runtime.InteropServices;

/// <summary>Lets the game answer in the console from which it was started. For Windows it is a program without one, else one would open beside it.</summary>
static partial class ParentConsole
{
    const int ParentProcess = -1;

    public static void Attach()
    {
        if (OperatingSystem.IsWindows() && Console.OpenStandardOutput() == Stream.Null)
            AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
