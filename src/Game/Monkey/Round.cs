namespace Orvo.Monkey;

using System.Net;
using System.Text.RegularExpressions;
using Orvo.Drive;
using Orvo.Gallery;
using Orvo.Host;
using Orvo.Network;
using Orvo.Server;

/// <summary>A round of the random player: he goes somewhere and does what comes to mind, while the server has a bad day. This file: how a round goes.</summary>
sealed partial class Round : IDisposable
{
    const int Actions = 80, StepsASecond = 60;

    /// <summary>The shares of the server's answers that go wrong. On good days the player gets further.</summary>
    static readonly double[] BadShares = [0, 0.03, 0.1, 0.3];

    readonly GameHost _host;
    readonly Commands _commands;
    readonly Random _dice;
    readonly List<string> _done = [];

    /// <summary>The addresses of all screens, in all their states.</summary>
    List<string> _places = [];

    public Round(Options options)
    {
        _dice = new Random(options.Seed!.Value);
        _host = new GameHost(options with { Language = options.Language ?? _dice.Any(Consts.Language.List), Size = _dice.Any(Sizes) });
        _commands = new Commands(_host);
        _host.World.Log.Written += Follow;
    }

    static bool IsOver => World.The<Application>().IsOver;

    /// <returns>The fault, if there was one.</returns>
    public string? Play()
    {
        var server = _dice.Next(6) == 0 ? StartCold() : SignIn();
        server.Force(new BadDay(_dice.Next(), _dice.Any(BadShares)).Decide);
        if (_places.Count > 0)
            Do($"open {_dice.Any(_places)}");
        for (int i = 0; i < Actions && !IsOver && _fault == null; i++)
        {
            Act();
            Pass(_dice.Next(StepsASecond));
        }

        server.ForceNothing(); // a bad day ends, and so must its spinners
        string story = string.Join("; ", _done.TakeLast(8));
        return (_fault ?? FindEndlessSpinner() ?? FindDeadEnd()) is { } fault ? $"{fault}\n    after {story}" : null;
    }

    /// <summary>Saves a picture of the place where the round has ended.</summary>
    public void Save(string path) => _host.Save(path);

    public void Dispose() => _host.Dispose();

    /// <summary>Starts as a new player does: with splash, title and loader.</summary>
    LocalGameServer StartCold()
    {
        _host.Begin();
        return _host.Server!;
    }

    LocalGameServer SignIn()
    {
        var stage = new SceneObject("Stage") { IsKept = true }.Add<Stage>();
        var signingIn = stage.StartRoutine(stage.SignIn());
        while (!signingIn.IsCompleted)
            Pass(1);
        _places = FindPlaces();
        Do("open home/home");
        Do("until idle");
        return stage.Server;
    }

    [GeneratedRegex("href=\"(?<address>(?:vazidav://|/)[^\"]+)\"")]
    private static partial Regex Link();

    /// <summary>Finds the addresses of all screens, on the server's page that leads everywhere.</summary>
    List<string> FindPlaces()
    {
        var page = World.The<Http>().Send(NetworkManager.GetUri("demo"), null, NetworkManagerSecured.Instance.UserAgent);
        while (!page.IsCompleted)
            Pass(1);
        return [.. Link().Matches(page.Reply!.Text).Select(static link => WebUtility.HtmlDecode(link.Groups["address"].Value).TrimStart('/'))];
    }

    void Do(string command)
    {
        _done.Add(command);
        for (var work = _commands.Run(new Command(command), new Answer()); !IsOver && work.MoveNext();)
            Pass(1);
    }

    void Pass(int steps)
    {
        for (; steps > 0 && !IsOver; steps--)
        {
            _host.Advance(0);
            Look();
        }
    }
}
