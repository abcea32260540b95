namespace Orvo.Engine;

/// <summary>What happened, for developers, tests and the driver. Nothing that a player typed or a server keeps secret belongs here.</summary>
public sealed class Log
{
    readonly Queue<Entry> _entries = new();

    /// <summary>Told of every entry as it comes.</summary>
    public event Action<Entry>? Written;

    public int Errors { get; private set; }

    /// <summary>The latest entries, oldest first.</summary>
    public IReadOnlyCollection<Entry> Entries => _entries;

    public void Error(string message, Exception? cause = null)
    {
        Errors++;
        Add("error", cause == null ? message : $"{message}: {cause.GetType().Name}: {cause.Message}");
        if (cause?.StackTrace is { } trace)
            Console.Error.WriteLine(trace);
    }

    public void Warning(string message) => Add("warning", message);

    /// <param name="kind">Such as "sound", "request", "page" or "dialog".</param>
    /// <param name="fields">What belongs to it, such as those of a request.</param>
    public void Note(string kind, string message, IReadOnlyDictionary<string, string>? fields = null) => Add(kind, message, fields);

    void Add(string kind, string message, IReadOnlyDictionary<string, string>? fields = null)
    {
        const int most = 1000;
        var entry = new Entry(kind, message, fields);
        if (_entries.Count == most)
            _entries.Dequeue();
        _entries.Enqueue(entry);
        if (kind is "error" or "warning")
            Console.Error.WriteLine($"{kind}: {message}");
        Written?.Invoke(entry);
    }

    public readonly record struct Entry(string Kind, string Message, IReadOnlyDictionary<string, string>? Fields = null);
}
