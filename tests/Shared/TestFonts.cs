namespace Orvo.Tests;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>Tests measure text with the fonts that lie beside this file, whichever ones a machine has.</summary>
static class TestFonts
{
    /// <summary>Comes before all tests: the first font that is looked for decides about all of them.</summary>
    [ModuleInitializer]
    internal static void Use()
    {
        // .NET keeps changes of the environment to itself, and fontconfig asks the C library.
        if (OperatingSystem.IsLinux())
            _ = setenv("FONTCONFIG_FILE", Path.Combine(Repository.Root, "tests", "Shared", "Fonts", "fonts.conf"), overwrite: 1);
    }

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);
}
