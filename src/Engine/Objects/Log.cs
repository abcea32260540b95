namespace Orvo.Engine;

/// <summary>Keeps what happened, for developers, tests and the driver. Nothing that a player typed or a server keeps secret belongs here.</summary>
public sealed class Log
{
    const int MostEntries = 1000, LongestText = 2000;

    /// <summary>The letters of the shortest secret that is left out. Shorter ones would be found in harmless words.</summary>
    const int ShortestSecret = 6;

    readonly Queue<Entry> _entries = new();
    readonly HashSet<string> _secrets = [];

    /// <summary>Raised for every entry as it comes.</summary>
    public event Action<Entry>? Written;

    /// <summary>The stream on which errors and warnings are printed.</summary>
    public TextWriter Output { get; set; } = Console.Error;

    public int Errors { get; private set; }

    /// <summary>The latest entries, oldest first.</summary>
    public IReadOnlyCollection<Entry> Entries => _entries;

    /// <summary>Prints a line. If that can't be done, as on a full disk, the program goes on.</summary>
    public static void Print(TextWriter output, string text)
    {
        try
        {
            output.WriteLine(text);
        }
        catch (IOException)
        {
            // There is nobody left to tell.
        }
    }

    public void Error(string message, Exception? cause = null)
    {
        Errors++;
        Add("error", cause == null ? message : $"{message}: {cause.GetType().Name}: {cause.Message}");
        if (cause?.StackTrace is { } trace)
            Print(Output, trace);
    }

    public void Warning(string message) => Add("warning", message);

    /// <param name="kind">The kind of event, such as "sound" (a label that is asked for), "request", "page" or "dialog".</param>
    /// <param name="fields">The values that belong to the event, such as the fields of a request.</param>
    public void Note(string kind, string message, IReadOnlyDictionary<string, string>? fields = null) => Add(kind, message, fields);

    /// <summary>Leaves out this text from now on, wherever it turns up: a server can put it into any name or address.</summary>
    public void KeepSecret(string? secret)
    {
        if (secret is { Length: >= ShortestSecret and <= LongestText })
            _secrets.Add(secret);
    }

    void Add(string kind, string message, IReadOnlyDictionary<string, string>? fields = null)
    {
        var entry = new Entry(kind, Clean(message), fields == null ? null : Clean(fields));
        if (_entries.Count == MostEntries)
            _entries.Dequeue();
        _entries.Enqueue(entry);
        if (kind is "error" or "warning")
            Print(Output, $"{kind}: {string.Concat(entry.Message.Select(static letter => char.IsControl(letter) ? ' ' : letter))}");
        Written?.Invoke(entry);
    }

    OrderedDictionary<string, string> Clean(IReadOnlyDictionary<string, string> fields)
    {
        var clean = new OrderedDictionary<string, string>();
        foreach (var (name, value) in fields)
            clean[Clean(name)] = Clean(value);
        return clean;
    }

    string Clean(string text)
    {
        foreach (string secret in _secrets)
            text = text.Replace(secret, "…", StringComparison.OrdinalIgnoreCase);
        return text.Shortened(LongestText);
    }

    public readonly record struct Entry(string Kind, string Message, IReadOnlyDictionary<string, string>? Fields = null);
}
