namespace Orvo.Game.Tests;

using Orvo.Host;

public class StartErrorTests
{
    /// <summary>A missing folder is met first where a type needs it, and .NET then names only the type.</summary>
    [Fact]
    public void WhatIsMissingIsNamed()
    {
        var cause = new TypeInitializationException("Orvo.Host.ProgramFolders", new DirectoryNotFoundException("The assets folder is missing"));
        Assert.Equal("Orvo kann nicht starten.\n\nThe assets folder is missing", StartError.TextFor(cause, "de_DE"));
    }

    /// <summary>The whole message is wider than a screen.</summary>
    [Fact]
    public void OfAMissingLibraryOnlyTheNameIsTold()
    {
        const string missing = "libfontconfig.so.1: cannot open shared object file: No such file or directory";
        var cause = new DllNotFoundException($"""
            Unable to load shared library 'libSkiaSharp' or one of its dependencies. In order to help diagnose loading problems, consider a tool.
            {missing}
            /usr/share/dotnet/shared/libSkiaSharp.so: cannot open shared object file: No such file or directory

            """);
        Assert.Equal($"Orvo can't run.\n\n{missing}", StartError.TextFor(new TypeInitializationException("SkiaSharp.SkiaApi", cause), "en_GB"));
    }
}
