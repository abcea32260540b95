namespace Orvo.Drive;

using System.Globalization;
using Orvo.Apps;
using Orvo.Art;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Gallery;
using Orvo.Loader;
using Orvo.Server;
using Orvo.Shell;

/// <summary>What the game says of itself, its settings, and what its server answers.</summary>
partial class Commands
{
    readonly List<object?> _journal = [];
    readonly List<float> _heard = [];
    int _errors;

    /// <summary>Nothing loads, and nothing is on the move.</summary>
    static bool IsIdle => World.Jobs.IsIdle && !World.Scenes.IsChanging && !Controller.IsMoving
        && !World.All<LoaderManager>().Any(static loader => loader.IsLoading)
        && !Things.Any(static thing => thing.Object?.Get<Spin>() != null)
        && !World.All<Animator>().Any(static animator => animator.IsOnTheMove);

    /// <summary>Begins to follow a new world.</summary>
    public void Watch(World world)
    {
        _errors = 0;
        foreach (var entry in world.Log.Entries)
            Keep(entry);
        world.Log.Written += Keep;

        void Keep(Log.Entry entry)
        {
            var line = new OrderedDictionary<string, object?> { ["kind"] = entry.Kind, ["text"] = entry.Message };
            if (entry.Fields is { Count: > 0 } fields)
                line["fields"] = new OrderedDictionary<string, object?>(fields.Select(static field => KeyValuePair.Create(field.Key, (object?)field.Value)));
            _journal.Add(line);
        }
    }

    void State(Answer answer)
    {
        answer["scene"] = World.Scenes.Current;
        answer["content"] = Controller.Content.ToString().ToLowerInvariant();
        answer["url"] = Controller.Url;
        answer["busy"] = Controller.ProcessingState != Dialog.StateType.Idle;
        answer["dialogs"] = Controller.Dialogs.Where(static dialog => dialog is not SpinnerDialog).Select(static object? (dialog) => dialog.Caption).ToArray();
        answer["step"] = World.Clock.Step;
        answer["errors"] = World.Log.Errors - _errors;
        _errors = World.Log.Errors;
    }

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

    IEnumerator<bool> Open(string address, Answer answer)
    {
        if (address.StartsWith("gallery:", StringComparison.Ordinal))
        {
            string name = address["gallery:".Length..];
            if (Orvo.Gallery.State.All.FirstOrDefault(state => state.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } state)
            {
                answer.Refuse($"the gallery has no '{name}'");
                yield break;
            }

            Watch(host.Renew());
            var stage = Stage.Show(state);
            for (double end = World.Clock.RealTime + Stage.Patience; !stage.IsReady && World.Clock.RealTime < end;)
                yield return true;
            if (!stage.IsReady)
                answer.Refuse($"'{name}' was not reached within {Stage.Patience} seconds");
            yield return true;
        }
        else if (address.StartsWith("template:", StringComparison.Ordinal))
        {
            Watch(host.Renew());
            string path = address["template:".Length..];
            if (!World.Templates.Has(path))
                answer.Refuse($"there is no template '{path}'");
            else
                Show(path);
            yield return true;
        }
        else
        {
            if (!Controller.IsAvailable)
            {
                Watch(host.Renew());
                host.Begin();
            }

            if (address.StartsWith("vazidav:", StringComparison.OrdinalIgnoreCase))
                CustomSchemeEventHandler.OnReceivedMessage(address);
            else
                Controller.LoadUrl(address.Contains("://", StringComparison.Ordinal) ? address : NetworkManager.GetUri(address));
            yield return true;
        }
    }

    /// <summary>A template on a canvas of its own or, with a camera, as a world. When its file is saved it is shown anew.</summary>
    static void Show(string path)
    {
        var stage = new SceneObject("Stage").Add<Stage>();
        SceneObject? shown = null;
        Copy();
        World.Templates.Changed += _ => Copy();

        void Copy()
        {
            shown?.Destroy();
            shown = World.Templates.Has<Camera>(path) ? World.Templates.Copy(path) : stage.Copy(path);
        }
    }

    /// <summary>Keys that begin with "native:" belong to this installation, the others to the game.</summary>
    static Preferences StoreOf(ref string key)
    {
        const string device = "native:";
        if (!key.StartsWith(device, StringComparison.Ordinal))
            return World.The<Preferences>();
        key = key[device.Length..];
        return key == "Token" ? throw new FormatException("the token is secret") : World.The<DeviceStore>();
    }

    static void Set(string key, string value)
    {
        var store = StoreOf(ref key);
        if (int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole))
            store.Set(key, whole);
        else if (float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            store.Set(key, number);
        else
            store.Set(key, value);
    }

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
            var file => new ForcedReply { Body = File.ReadAllBytes(file) },
        });
    }
}
