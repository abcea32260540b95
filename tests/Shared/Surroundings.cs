namespace Orvo.Tests;

using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>Makes all machines alike where the tests would see a difference.</summary>
static class Surroundings
{
    /// <summary>A folder in memory. The game waits until the disk has its files, and thousands of tests would wait, too.</summary>
    const string MemoryFolder = "/dev/shm";

    const long RoomNeeded = 1L << 30;

    /// <summary>Comes before all tests: the first font that is looked for decides about all of them.</summary>
    [ModuleInitializer]
    internal static void MakeAlike()
    {
        // As in the program itself.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

        // .NET keeps changes of the environment to itself, and fontconfig asks the C library.
        if (!OperatingSystem.IsLinux())
            return;
        _ = setenv("FONTCONFIG_FILE", Path.Combine(Repository.Root, "tests", "Shared", "Fonts", "fonts.conf"), overwrite: 1);
        _ = setenv("FC_LANG", "en", overwrite: 1); // for letters that many fonts have
        if (Directory.Exists(MemoryFolder) && new DriveInfo(MemoryFolder).AvailableFreeSpace > RoomNeeded)
            Environment.SetEnvironmentVariable("TMPDIR", MemoryFolder);
    }

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);
}
