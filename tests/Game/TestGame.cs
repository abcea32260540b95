namespace Orvo.Game.Tests;

using Orvo.Host;

/// <summary>A game without a window, with settings and files of its own. It speaks English, whatever the machine does.</summary>
public sealed class TestGame : IDisposable
{
    /// <summary>Real time that a step waits for a job. Test machines can be very busy.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromMinutes(1);

    readonly TempFolder _folder = new();
    readonly TestClock _wall = new();

    /// <param name="desktop">Null for no window.</param>
    public TestGame(IDesktop? desktop = null)
    {
        World = new World(_wall, seed: 1) { JobTimeout = Timeout };
        World.Log.Output = TextWriter.Null; // else what tests break on purpose buries the failures; AssertNoErrors tells what went wrong
        Launcher.Configure(World, _folder.Path, desktop ?? new NoWindow());
        World.The<DeviceStore>().Set(new Dictionary<string, string> { ["Language"] = "en", ["Locale"] = "en" });
    }

    public World World { get; }

    /// <summary>Lets time pass without steps, as while the window is minimised, and then plays on by the real clock.</summary>
    public void StayAway(TimeSpan time)
    {
        _wall.Pass(World.Clock.Now + time - _wall.GetUtcNow());
        World.Pass(seconds: 1);
    }

    public void Dispose()
    {
        World.Dispose();
        _folder.Dispose();
    }
}
