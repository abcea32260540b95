namespace Orvo.Gallery.Tests;

using System.Runtime.CompilerServices;
using Orvo.Host;

/// <summary>Without pictures hundreds of tests would fail, and none would say why.</summary>
static class DrawnPictures
{
    [ModuleInitializer]
    internal static void Require()
    {
        if (Directory.Exists(ProgramFolders.Art))
            return;
        Console.Error.WriteLine("The pictures are not drawn yet: start with ./test, which does that first.");
        Environment.Exit(1);
    }
}
