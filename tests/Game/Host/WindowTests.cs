namespace Orvo.Game.Tests;

using Orvo.Host;
using SkiaSharp;

public class WindowTests
{
    [Fact]
    public void TheWindowOpensAsItWasLeft()
    {
        Assert.SkipWhen(GameWindow.HasDisplay, "It would open in front of whoever runs the tests");
        using var folder = new TempFolder();
        SKSizeI[] sizes = [PlayAndResize(folder), PlayAndResize(folder)];
        Assert.Equal([new(540, 960), new(600, 800)], sizes);
    }

    /// <returns>The size with which the window has opened.</returns>
    static SKSizeI PlayAndResize(TempFolder folder)
    {
        using var host = new GameHost(Options.Parse(["--fast", "--server", "http://localhost:1", "--data", folder.Path]));
        var window = (GameWindow)World.The<Display>().Desktop;
        var size = window.Size;
        window.Resize(600, 800);
        World.The<Application>().Quit();
        host.Run();
        return size;
    }
}
