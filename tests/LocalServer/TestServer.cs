namespace Orvo.Server.Tests;

/// <summary>A server of its own for one test, with a clock that only the test moves.</summary>
sealed class TestServer : IDisposable
{
    readonly TempFolder folder = new();
    LocalGameServer server;

    public TestServer() => server = Start();

    public static string Assets { get; } = FindAssets();

    public TestClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    public string DataFolder => folder.Path;

    public Uri Address => server.Address;

    public LocalGameServer Server => server;

    /// <summary>As after a crash: nothing is said goodbye to, the files are all that is left.</summary>
    public void Restart(Action? whileDown = null)
    {
        server.Dispose();
        whileDown?.Invoke();
        server = Start();
    }

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    LocalGameServer Start() => LocalGameServer.Start(new ServerOptions
    {
        DataFolder = folder.Path,
        AssetsFolder = Assets,
        Clock = Clock,
        Seed = 1,
        Log = Log.Add,
        FindPicture = path => path.Contains("1001_l") ? [1, 2, 3] : null,
    });

    static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Orvo.slnx")))
                return Path.Combine(folder.FullName, "assets");
        }
        throw new DirectoryNotFoundException("The tests run outside the repository");
    }
}
