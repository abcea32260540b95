namespace Orvo.Drive;

using System.Collections;
using System.Collections.Concurrent;
using Orvo.Host;

/// <summary>Plays by commands: it reads one a line from standard input, and writes one line of JSON for each to standard output.</summary>
sealed class Driver
{
    readonly GameHost _host;
    readonly Commands _commands;
    readonly Options _options;
    readonly TextWriter _answers;
    readonly BlockingCollection<string> _lines = [];

    public Driver(GameHost host, Options options, TextReader commands, TextWriter answers)
    {
        _host = host;
        _options = options;
        _answers = answers;
        _commands = new Commands(host);
        _commands.Watch(host.World);
        host.Begin();
        new Thread(() => Read(commands)) { IsBackground = true, Name = "Commands" }.Start();
    }

    /// <summary>Runs until "quit", the end of the commands, or the end of the game.</summary>
    public void Run()
    {
        var pace = new Pace();
        while (!World.The<Application>().IsOver)
        {
            // On the virtual clock time stands still between two commands.
            if (!_lines.TryTake(out string? line, _options.IsFast ? Timeout.Infinite : 0))
            {
                if (_lines.IsCompleted)
                    return;
                _host.Advance(pace.Next());
                continue;
            }

            _host.NoticeSavedTemplates(); // whoever gives the command may have saved a file just before
            var answer = new Answer();
            IEnumerator? work = null;
            while (Continue(line, ref work, answer) && !World.The<Application>().IsOver)
                _host.Advance(_options.IsFast ? 0 : pace.Next());
            _answers.WriteLine(answer);
            _answers.Flush();
        }
    }

    /// <summary>Goes on with a command. Whatever goes wrong with it is its answer; the game goes on.</summary>
    /// <returns>Whether the command needs more time.</returns>
    bool Continue(string line, ref IEnumerator? work, Answer answer)
    {
        try
        {
            work ??= _commands.Run(new Command(line), answer);
            return work.MoveNext();
        }
        catch (Exception e)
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
