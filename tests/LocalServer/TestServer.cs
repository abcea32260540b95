namespace Orvo.Server.Tests;

/// <summary>A server of its own for one test, with a clock that only the test moves.</summary>
sealed class TestServer : IDisposable
{
    readonly TempFolder _folder = new();
    readonly bool _hasPrologue;
    readonly int _seed;
    LocalGameServer _server;

    /// <param name="hasPrologue">Else new players begin at home.</param>
    /// <param name="seed">Where the server's chance begins.</param>
    public TestServer(bool hasPrologue = false, int seed = 1)
    {
        _seed = seed;
        _hasPrologue = hasPrologue;
        _server = Start();
    }

    public static string Assets { get; } = Path.Combine(Repository.Root, "assets");

    public TestClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    public string DataFolder => _folder.Path;

    public Uri Address => _server.Address;

    public LocalGameServer Server => _server;

    /// <summary>Starts the server anew as after a crash: the files are all that is left.</summary>
    public void Restart(Action? whileDown = null)
    {
        _server.Dispose();
        whileDown?.Invoke();
        _server = Start();
    }

    public void Dispose()
    {
        _server.Dispose();
        _folder.Dispose();
    }

    LocalGameServer Start() => LocalGameServer.Start(new ServerOptions
    {
        DataFolder = _folder.Path,
        AssetsFolder = Assets,
        Clock = Clock,
        Seed = _seed,
        HasPrologue = _hasPrologue,
        Log = Log.Add,
        FindPicture = path => path.Contains("1001_l") ? [1, 2, 3] : null,
    });
}
