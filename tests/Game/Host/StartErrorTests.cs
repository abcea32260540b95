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
}
