namespace Orvo.Drive;

using System.Collections.Concurrent;
using Orvo.Engine;
using Orvo.Host;

/// <summary>Plays by commands: one a line on standard input, and for each one line of JSON on standard output.</summary>
sealed class Driver
{
    readonly GameHost _host;
    readonly Commands _commands;
    readonly Options _options;
    readonly TextWriter _answers;
    readonly BlockingCollection<string> _lines = [];

    public Driver(GameHost host, Options options, TextReader commands, TextWriter answers)
    {
        (_host, _options, _answers) = (host, options, answers);
        _commands = new Commands(host);
        _commands.Watch(host.World);
        host.Begin();
        new Thread(() => Read(commands)) { IsBackground = true, Name = "Commands" }.Start();
    }

    /// <summary>Until "quit", the end of the commands, or the end of the game.</summary>
    public void Run()
    {
        var clock = new Pace();
        while (!World.The<Application>().IsOver)
        {
            // On the virtual clock time stands still between two commands.
            if (!_lines.TryTake(out string? line, _options.IsFast ? Timeout.Infinite : 0))
            {
                if (_lines.IsCompleted)
                    return;
                _host.Advance(clock.Next());
                continue;
            }

            var answer = new Answer();
            var work = _commands.Run(new Command(line), answer);
            while (MoveNext(work, answer) && !World.The<Application>().IsOver)
                _host.Advance(_options.IsFast ? 0 : clock.Next());
            _answers.WriteLine(answer);
            _answers.Flush();
        }
    }

    static bool MoveNext(IEnumerator<bool> work, Answer answer)
    {
        try
        {
            return work.MoveNext();
        }
        catch (Exception e) when (e is FormatException or IOException or ArgumentException or UnauthorizedAccessException)
        {
            answer.Refuse(e.Message);
            return false;
        }
    }

    void Read(TextReader commands)
    {
        while (commands.ReadLine() is { } line)
        {
            if (line.Trim().Length > 0)
                _lines.Add(line);
        }

        _lines.CompleteAdding();
    }
}
