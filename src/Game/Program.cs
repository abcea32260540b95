namespace Orvo;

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
        Options options;
        try
        {
            options = Options.Parse(arguments);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}. ./play --help lists the options.");
            return 2;
        }

        if (!options.IsHeadless && !GameWindow.HasDisplay && options.Mode is Mode.Play or Mode.Gallery)
        {
            Console.Error.WriteLine("There is no screen here. ./play --headless runs without one, ./play --gallery --shots DIR makes pictures.");
            return 1;
        }

        try
        {
            return Run(options);
        }
        catch (Exception e) when (e is NoWindowException or IOException or SocketException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Orvo can't run: {e.Message}");
            return 1;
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
                        return new GalleryRunner(host).Save(State.Search(options.Gallery!), options.Shots) == 0 ? 0 : 1;
                    new GalleryBrowser(host).Run(options.Gallery!);
                }

                return 0;
            case Mode.Bench:
                Figures.Run(options, options.Part);
                return 0;
            case Mode.Drive:
                var answers = Console.Out;
                Console.SetOut(Console.Error); // nothing else may come between them
                using (var host = new GameHost(options, isPlayed: true))
                    new Driver(host, options, Console.In, answers).Run();
                return 0;
            case Mode.Monkey:
                return RandomPlayer.Run(options, Console.Out) == 0 ? 0 : 1;
            default:
                using (var host = new GameHost(options, isPlayed: true))
                    host.Run();
                return 0;
        }
    }
}
