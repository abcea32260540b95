namespace Orvo.Game.Tests;

using Orvo.Core;
using Orvo.Engine;

/// <summary>A game without a window, with settings and files of its own.</summary>
public sealed class TestGame : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("orvo").FullName;

    public TestGame()
    {
        World.Set(new DataFolder(_folder));
        World.Set(new Preferences(Path.Combine(_folder, "settings.json"), World.Log));
        World.Set(new DeviceStore(Path.Combine(_folder, "device.json"), World.Log));
        World.Set<IDesktop>(new NoWindow());
        World.Set(new Resources(Assets));
    }

    public World World { get; } = new(seed: 1);

    /// <summary>The repository's own assets.</summary>
    static string Assets
    {
        get
        {
            string? folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder!, "Orvo.slnx")))
                folder = Path.GetDirectoryName(folder);
            return Path.Combine(folder!, "assets");
        }
    }

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
