namespace Orvo;

using System.Globalization;
using System.Net.Sockets;
using Orvo.Bench;
using Orvo.Drive;
using Orvo.Gallery;
using Orvo.Host;
using Orvo.Monkey;

/// <summary>Reads the command line and hands over to what it asks for. The game itself begins in <see cref="GameHost"/>.</summary>
static class Program
{
    static int Main(string[] arguments)
    {
        SystemMemory.Configure(); // before there are more threads
        // The project asks .NET for no other culture, but a variable of the environment can bring the system's all the same.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        ParentConsole.Attach();
        Options options;
        try
        {
            options = Options.Parse(arguments);
        }
        catch (FormatException e)
        {
            Log.Print(Console.Error, $"{e.Message}. {Options.Program} --help lists the options.");
            return 2;
        }

        if (!options.IsHeadless && !GameWindow.HasDisplay && options.Mode is Mode.Play or Mode.Gallery)
        {
            Log.Print(Console.Error, $"There is no screen here. {Options.Program} --headless runs without one, --gallery --shots DIR makes pictures.");
            return 1;
        }

        try
        {
            return Run(options);
        }
        catch (Exception e) when (e is NoWindowException or IOException or InvalidDataException or SocketException or UnauthorizedAccessException)
        {
            Log.Print(Console.Error, $"Orvo can't run: {e.Message}");
            StartError.Show(e, options);
            return 1;
        }
        catch (Exception e)
        {
            StartError.Show(e, options);
            throw;
        }
    }

    static int Run(Options options)
    {
        // A game on another server and a server without a game may share a folder.
        bool isPlayed = options.Mode is Mode.Play or Mode.Drive || options is { Mode: Mode.Gallery, HasOwnData: true, Shots: null };
        using var gameLock = isPlayed ? FolderLock.Take(options.Data) : null;
        using var serverLock = options.Mode == Mode.Serve || (isPlayed && options.Server == null) ? FolderLock.Take(BuiltInServer.DataFolder(options)) : null;
        switch (options.Mode)
        {
            case Mode.Help:
                Console.WriteLine(Options.Help);
                return 0;
            case Mode.Serve:
                BuiltInServer.Serve(options);
                return 0;
            case Mode.Gallery:
                using (var host = new GameHost(options))
                {
                    if (options.Shots != null)
                        return new GalleryRunner(host).Save(options.Gallery!, options.Shots) == 0 ? 0 : 1;
                    new GalleryBrowser(host).Run(options.Gallery!);
                }

                return 0;
            case Mode.Bench:
                Figures.Run(options, options.Part);
                return 0;
            case Mode.Drive:
                Console.SetOut(Console.Error); // nothing else may come between the answers
                using (var host = new GameHost(options, isPlayed: true))
                {
                    // Windows would use another encoding and other line ends.
                    var answers = new StreamWriter(Console.OpenStandardOutput()) { NewLine = "\n" };
                    new Driver(host, options, new StreamReader(Console.OpenStandardInput()), answers).Run();
                }

                return 0;
            case Mode.Monkey:
                return RandomPlayer.Run(options, Console.Out) == 0 ? 0 : 1;
            default:
                using (var signals = new EndSignals())
                {
                    using (var host = new GameHost(options, isPlayed: true))
                        host.Run(signals);
                    signals.LetGo();
                }

                return 0;
        }
    }
}
