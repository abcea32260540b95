namespace Orvo.Monkey;

using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Orvo.Apps;
using Orvo.Core;
using Orvo.Drive;
using Orvo.Engine;
using Orvo.Gallery;
using Orvo.Host;
using Orvo.Network;
using Orvo.Server;
using Orvo.Shell;

/// <summary>A signed-in player who goes somewhere and does what comes to his mind, while the server has a bad day.</summary>
sealed partial class Round : IDisposable
{
    const int Actions = 60, StepsASecond = 60;

    /// <summary>Seconds after which a spinner counts as endless: the game gives up on a request after 60, and on the next one too.</summary>
    const int Patience = 150;

    /// <summary>How often a player tries to get away from a screen.</summary>
    const int Tries = 120;

    readonly GameHost _host;
    readonly Commands _commands;
    readonly Random _dice;
    readonly List<string> _done = [], _paths = ["api/unity", "home/home", "demo"];
    string? _fault;

    public Round(Options options)
    {
        _host = new GameHost(options);
        _commands = new Commands(_host);
        _dice = new Random(options.Seed!.Value);
        _host.World.Log.Written += Follow;
    }

    static bool IsOver => World.The<Application>().IsOver;

    static string Place => Controller.Url ?? World.Current.Scenes.Current;

    /// <returns>What went wrong, if anything did.</returns>
    public string? Play()
    {
        var server = SignIn();
        var places = FindPlaces();
        Do("open home/home");
        Do($"open {Any(places)}");
        for (int i = 0; i < Actions && !IsOver && _fault == null; i++)
        {
            if (_dice.Next(4) == 0)
                server.Force(Any(_paths), BadReply());
            Do(_dice.Next(20) == 0 ? $"open {Any(places)}" : Idea());
            Pass(_dice.Next(StepsASecond));
        }

        server.ForceNothing(); // a bad day ends, and so must its spinners
        string story = string.Join("; ", _done.TakeLast(8));
        return (_fault ?? FindEndlessSpinner() ?? FindDeadEnd()) is { } fault ? $"{fault}\n    after {story}" : null;
    }

    public void Dispose() => _host.Dispose();

    LocalGameServer SignIn()
    {
        var stage = new SceneObject("Stage") { IsKept = true }.Add<Stage>();
        var signingIn = stage.StartRoutine(stage.SignIn());
        while (!signingIn.IsOver)
            Pass(1);
        return stage.Server;
    }

    [GeneratedRegex("href=\"(?<address>(?:vazidav://|/)[^\"]+)\"")]
    private static partial Regex Link();

    /// <summary>The server has a page that leads to every screen, in every state.</summary>
    List<string> FindPlaces()
    {
        string address = NetworkUtility.AddOrUpdateSessionIDAndUserID(NetworkManager.GetUri("demo"));
        var page = World.The<Http>().Send(address, null, NetworkManagerSecured.Instance.UserAgent);
        while (!page.IsOver)
            Pass(1);
        return [.. Link().Matches(page.Reply!.Text).Select(static link => WebUtility.HtmlDecode(link.Groups["address"].Value).TrimStart('/'))];
    }

    /// <summary>What nobody has caught counts; a complaint about a bad answer is as it should be.</summary>
    void Follow(Log.Entry entry)
    {
        if (entry.Kind == "error" && entry.Message.Contains(" failed: ", StringComparison.Ordinal))
            _fault ??= entry.Message;
        if (entry.Kind == "request" && Uri.TryCreate(entry.Message.Split(' ')[^1], UriKind.Absolute, out var address) && !_paths.Contains(address.AbsolutePath[1..]))
            _paths.Add(address.AbsolutePath[1..]);
    }

    ForcedReply BadReply() => _dice.Next(6) switch
    {
        0 => new ForcedReply { Delay = TimeSpan.FromSeconds(_dice.Next(1, 20)) },
        1 => new ForcedReply { Status = _dice.Next(2) == 0 ? 404 : 500 },
        2 => new ForcedReply { Broken = true },
        3 => new ForcedReply { Silent = true },
        4 => new ForcedReply { Code = Any([300, 302, 400, 500, 503, 900]), Message = "A bad day" },
        _ => new ForcedReply { Body = Encoding.UTF8.GetBytes(Any(["", "{", "[]", "null", """{"code":"x"}""", "<html>"])) },
    };

    string Idea() => _dice.Next(10) switch
    {
        0 => "key Escape",
        1 => $"type {Any(["7", "Orvo", "ｶｰﾄﾞ", "<b>"])}",
        2 or 3 => $"drag {Spot()} {Spot()} {_dice.Next(50, 600)}",
        4 => $"tap {Spot()}",
        _ => Press(),
    };

    /// <summary>A tap on something that can be pressed.</summary>
    string Press()
    {
        var things = Commands.Things.Where(static thing => thing is { IsEnabled: true, IsPressable: true, Cover: null }).ToList();
        if (things.Count == 0)
            return $"tap {Spot()}";
        var middle = Any(things).Middle;
        return $"tap {(int)middle.X} {(int)middle.Y}";
    }

    string Spot()
    {
        var size = World.The<Display>().Desktop.Size;
        return $"{_dice.Next(size.Width)} {_dice.Next(size.Height)}";
    }

    string? FindEndlessSpinner()
    {
        for (int i = 0; i < Patience && !IsOver && Controller.ProcessingState != Dialog.StateType.Idle; i++)
            Pass(StepsASecond);
        return IsOver || Controller.ProcessingState == Dialog.StateType.Idle ? _fault : $"The spinner never ends at {Place}";
    }

    string? FindDeadEnd()
    {
        string place = Place;
        for (int i = 0; i < Tries && _fault == null; i++)
        {
            if (IsOver || Place != place)
                return null;
            Do(i % 5 == 0 ? "key Escape" : Press());
            Pass(StepsASecond * (1 + i / 10)); // the loader takes ten minutes to give up on a silent server
        }

        return _fault ?? $"There is no way out of {place}";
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
            _host.Advance(0);
    }

    T Any<T>(IReadOnlyList<T> all) => all[_dice.Next(all.Count)];
}
