namespace Orvo.Host;

using System.Runtime.InteropServices;

/// <summary>For Windows the game is a program without a console, else one would open beside it. Started from a console, it answers there.</summary>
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
