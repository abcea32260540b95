namespace Orvo.Drive;

using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Ixtrel;
using Orvo.Apps;
using Orvo.Art;
using Orvo.Gallery;
using Orvo.Loader;
using Orvo.Server;

/// <summary>The commands that ask what the game says of itself, change its settings, and decide what its server answers.</summary>
partial class Commands
{
    readonly List<object?> _journal = [];
    readonly List<float> _heard = [];
    int _errors;

    /// <summary>Whether nothing loads, and nothing is on the move.</summary>
    static bool IsIdle => World.Jobs.IsIdle && !World.Scenes.IsChanging && !Controller.IsMoving
        && !World.All<LoaderManager>().Any(static loader => loader.IsLoading)
        && !Things.Any(static thing => thing.Object?.Get<Spin>() != null)
        && !World.All<Animator>().Any(static animator => animator.IsOnTheMove);

    /// <summary>Begins to follow a new world.</summary>
    public void Watch(World world)
    {
        foreach (var entry in world.Log.Entries)
            Keep(entry);
        world.Log.Written += Keep;

        void Keep(Log.Entry entry)
        {
            var line = new OrderedDictionary<string, object?> { ["kind"] = entry.Kind, ["text"] = entry.Message };
            if (entry.Fields is { Count: > 0 } fields)
                line["fields"] = new OrderedDictionary<string, object?>(fields.Select(static field => KeyValuePair.Create(field.Key, (object?)field.Value)));
            _journal.Add(line);
            if (entry.Kind == "error")
                _errors++;
        }
    }

    void State(Answer answer)
    {
        answer["scene"] = World.Scenes.Current;
        answer["content"] = Controller.Content.ToString().ToLowerInvariant();
        answer["url"] = Controller.Url;
        answer["busy"] = Controller.ProcessingState != Dialog.StateType.Idle;
        answer["dialogs"] = Controller.Overlays.Where(static overlay => overlay is not SpinnerDialog)
            .Select(static object? (overlay) => overlay.Caption).ToArray();
        answer["music"] = Music();
        answer["step"] = World.Clock.Step;
        answer["errors"] = _errors;
        _errors = 0;
    }

    /// <summary>Lists the music that plays. What fades out no longer counts.</summary>
    static object?[] Music() =>
        [.. (AudioManager.GetLabelNameList() ?? [])
            .Where(static label => AudioManager.GetCategoryNameSettingOfLabel(label) == "music" && AudioManager.IsPlayingLabel(label))];

    static void Facts(Answer answer)
    {
        foreach (var screen in World.All<IFacts>())
        {
            if (screen is not Component { IsRunning: true })
                continue;
            foreach (var (name, value) in screen.Facts)
                answer[name] = value;
        }
    }

    void Journal(Answer answer)
    {
        answer["entries"] = _journal.ToArray();
        _journal.Clear();
    }

    /// <summary>Begins to listen or, with a file, ends it and saves what was heard as WAV.</summary>
    void Record(string file)
    {
        World.The<Mixer>().Heard = file.Length > 0 ? null : Hear;
        lock (_heard)
        {
            if (file.Length > 0)
                File.WriteAllBytes(file, WavFile.Plain([.. _heard], 2, Mixer.Rate));
            _heard.Clear();
        }
    }

    void Hear(ReadOnlySpan<float> samples)
    {
        lock (_heard)
            _heard.AddRange(samples);
    }

    IEnumerator Open(string address, Answer answer) => address.Split(':', 2) switch
    {
        ["gallery", var name] => Show(FindPage(name), answer),
        ["template", var path] => Show(FindTemplate(path), answer),
        _ => Visit(address),
    };

    static Gallery.State FindPage(string name)
    {
        var found = Gallery.State.Search(name);
        return found.FirstOrDefault(page => page.IsCalled(name))
            ?? (found is [var first, ..] ? first : throw new FormatException(Gallery.State.Missing(name)));
    }

    static Gallery.State FindTemplate(string path)
    {
        if (path.EndsWith(".xml", StringComparison.OrdinalIgnoreCase))
            path = path[..^".xml".Length];
        return World.Templates.Has(path) ? TemplatePage.Of(path) : throw new FormatException($"there is no template '{path}'");
    }

    IEnumerator Show(Gallery.State page, Answer answer)
    {
        Renew();
        var stage = Stage.Show(page);
        for (double end = World.Clock.RealTime + Stage.TimeoutSeconds; !stage.IsReady && World.Clock.RealTime < end;)
            yield return null;
        if (!stage.IsReady)
            answer.Refuse($"'{page}' was not reached within {Stage.TimeoutSeconds} seconds");
        yield return null;
    }

    /// <summary>Opens an address as if a page had asked for it.</summary>
    IEnumerator Visit(string address)
    {
        if (!Controller.IsAvailable)
        {
            Renew();
            host.Begin();
            yield return null; // else the first scene would take the place of what is asked for
            yield return null;
        }

        if (address.StartsWith("vazidav:", StringComparison.OrdinalIgnoreCase))
            CustomSchemeEventHandler.OnReceivedMessage(address);
        else
            Controller.LoadUrl(address.Contains("://", StringComparison.Ordinal) ? address : NetworkManager.GetUri(address.TrimStart('/')));
        yield return null;
    }

    void Renew() => Watch(host.Renew());

    /// <summary>Finds the store of a setting. Keys that begin with "native:" belong to this installation, the others to the game.</summary>
    static Preferences StoreOf(ref string key)
    {
        const string device = "native:";
        if (!key.StartsWith(device, StringComparison.Ordinal))
            return World.The<Preferences>();
        key = key[device.Length..];
        return key == "Token" ? throw new FormatException("the token is secret") : World.The<DeviceStore>();
    }

    /// <summary>
    /// Stores a setting, as a number only where nothing is lost by that: "007" and long ids stay texts, and so does what is stored
    /// as a text.
    /// </summary>
    static void Set(string key, string value)
    {
        var store = StoreOf(ref key);
        SystemData.Forget(key);
        bool mayBeNumber = store[key] is not string && Number().IsMatch(value);
        if (mayBeNumber && int.TryParse(value, CultureInfo.InvariantCulture, out int whole))
            store.Set(key, whole);
        else if (mayBeNumber && value.Contains('.'))
            store.Set(key, float.Parse(value, CultureInfo.InvariantCulture));
        else
            store.Set(key, value);
    }

    [GeneratedRegex(@"^-?(0|[1-9][0-9]{0,9})(\.[0-9]+)?$")]
    private static partial Regex Number();

    static object? Get(string key) => StoreOf(ref key)[key];

    void Reply(Command command)
    {
        if (host.Server is not { } server)
            throw new FormatException("the built-in server is not running");
        string path = command.Word(0);
        server.Force(path, command.Word(1) switch
        {
            "late" => new ForcedReply { Delay = TimeSpan.FromSeconds(command.Number(2)) },
            "status" => new ForcedReply { Status = (int)command.Number(2) },
            "broken" => new ForcedReply { Broken = true },
            _ => new ForcedReply { Body = File.ReadAllBytes(command.Text(1, command.Words.Count)) },
        });
    }
}
