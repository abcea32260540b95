namespace Orvo.Host;

using System.Net.Sockets;
using Orvo.Art;
using Orvo.Server;

/// <summary>Gives the game server that comes with the program its pictures, sounds and data.</summary>
static class BuiltInServer
{
    public static string DataFolder(Options options) => Path.Combine(options.Data, "server");

    public static LocalGameServer Start(
        Options options, Action<string> log, TimeProvider? clock = null, Action<string>? requests = null, Socket? listener = null)
    {
        string data = DataFolder(options);
        return LocalGameServer.Start(new ServerOptions
        {
            DataFolder = data,
            AssetsFolder = ProgramFolders.Assets,
            SoundFolder = ProgramFolders.Sound,
            FindPicture = new PictureStore(ProgramFolders.Art, Path.Combine(data, "pictures"), inventsCards: false).Find,
            PictureVersion = PictureStore.Version,
            Clock = clock ?? TimeProvider.System,
            Seed = options.Seed ?? Environment.TickCount,
            HasPrologue = !options.SkipsPrologue,
            ShowsDemo = ProgramFolders.IsRepository,
            Port = options.Port,
            Listener = listener,
            Log = log,
            Requests = requests ?? (_ => { }),
        });
    }

    /// <summary>Runs the server without a game until Ctrl+C.</summary>
    public static void Serve(Options options)
    {
        using var over = new ManualResetEventSlim();
        Console.CancelKeyPress += (_, pressed) =>
        {
            pressed.Cancel = true;
            over.Set();
        };
        using var server = Start(options, static text => Log.Print(Console.Error, text), requests: static text => Log.Print(Console.Out, text));
        Log.Print(Console.Out, $"Orvo's server is at {server.Address}. Ctrl+C ends it.");
        over.Wait();
    }
}
