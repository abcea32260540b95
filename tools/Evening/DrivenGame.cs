namespace Orvo.Evening;

using System.Diagnostics;
using System.Text.Json.Nodes;

/// <summary>The game in a process of its own, played through <c>--drive</c>.</summary>
sealed class DrivenGame : IDisposable
{
    static readonly string Pictures = Path.GetFullPath("build/evening");

    /// <summary>Far more than any command needs on a busy machine; the first start also builds the program.</summary>
    static readonly TimeSpan AnswerTimeout = TimeSpan.FromMinutes(5);

    readonly Process _process;
    readonly Queue<string> _lastCommands = [];
    int _errors;

    public DrivenGame(string[] program, string dataFolder)
    {
        string[] options = ["--drive", "--fast", "--headless", "--lang", "en", "--seed", "1", "--data", dataFolder];
        var start = new ProcessStartInfo(program[0], [.. program[1..], .. options]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        _process = Process.Start(start)!;
    }

    public long Megabytes
    {
        get
        {
            _process.Refresh();
            return _process.WorkingSet64 >> 20;
        }
    }

    public JsonNode Facts => Ask("facts");

    public string Scene => (string)State()["scene"]!;

    public bool ShowsPage => (string?)State()["content"] == "web";

    /// <summary>Each command must succeed.</summary>
    public void Do(params string[] commands)
    {
        foreach (string command in commands)
        {
            if (Ask(command)["reason"] is { } reason)
                throw Failure($"'{command}' was refused: {reason}");
        }
    }

    public bool Try(string command) => (bool)Ask(command)["ok"]!;

    /// <summary>Waits for a text, lets the screen come to rest, and clicks it.</summary>
    public void Click(params string[] texts)
    {
        foreach (string text in texts)
            Do($"until \"{text}\"", "until idle", $"click {text}");
    }

    public void Tap(Thing thing) => Do($"tap {thing.X} {thing.Y}");

    public void Await(string scene) => Do($"until scene {scene}", "until idle");

    public List<Thing> Find(string text = "") => [.. Ask($"tree {text}")["items"]!.AsArray().Select(Thing.Read)];

    public void Picture(string name) => Do($"shot {Path.Combine(Pictures, name)}.png");

    public void Expect(bool isSo, string what)
    {
        if (!isSo)
            throw Failure($"Expected that {what}.");
    }

    public void ExpectMusic(string label) => Expect(State()["music"]!.AsArray().Any(playing => (string?)playing == label), $"{label} plays");

    public void ExpectNoErrors()
    {
        State();
        Expect(_errors == 0, "the log has no error");
    }

    public void Dispose()
    {
        _process.StandardInput.Close();
        if (!_process.WaitForExit(TimeSpan.FromSeconds(30)))
            _process.Kill(entireProcessTree: true);
        _process.Dispose();
    }

    JsonNode State()
    {
        var state = Ask("state");
        _errors += (int)state["errors"]!;
        if (state["music"]!.AsArray().Count > 1)
            throw new EveningException($"\nTwo pieces of music play at once: {state.ToJsonString()}");
        return state;
    }

    JsonNode Ask(string command)
    {
        _lastCommands.Enqueue(command);
        if (_lastCommands.Count > 12)
            _lastCommands.Dequeue();
        _process.StandardInput.WriteLine(command);
        var answer = _process.StandardOutput.ReadLineAsync();
        if (answer.Wait(AnswerTimeout) && answer.Result is { } line)
            return JsonNode.Parse(line)!;
        string end = _process.WaitForExit(TimeSpan.FromSeconds(1)) ? $", but ended with {_process.ExitCode}" : "";
        throw new EveningException($"\nThe game has not answered '{command}'{end}.");
    }

    EveningException Failure(string what)
    {
        string story = string.Join("; ", _lastCommands);
        Try($"shot {Path.Combine(Pictures, "failure.png")}");
        var texts = Find().Where(thing => thing.Text.Length > 0).Select(thing => thing.IsButton ? $"[{thing.Path}: {thing.Text}]" : thing.Text);
        return new EveningException($"\n{what}\n  after: {story}\n  state: {State().ToJsonString()}\n  on the screen: {string.Join(" | ", texts)}");
    }
}
