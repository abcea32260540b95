namespace Orvo.Game.Tests;

using Orvo.Engine;
using Orvo.Host;

/// <summary>A game without a window, with settings and files of its own.</summary>
public sealed class TestGame : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("orvo").FullName;

    public TestGame() => Launcher.Furnish(World, _folder, new NoWindow());

    /// <summary>Patient, because test machines can be very busy.</summary>
    public World World { get; } = new(seed: 1) { Patience = TimeSpan.FromSeconds(30) };

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
