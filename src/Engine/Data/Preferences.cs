namespace Orvo.Engine;

using Orvo.Shared;

/// <summary>Numbers and texts that outlive the program. A write that has returned outlives it, however it ends.</summary>
public class Preferences : IDisposable
{
    readonly string _path;
    readonly Log _log;
    readonly OrderedDictionary<string, object?> _values;

    /// <summary>Held while the files are written, so that older values never overtake newer ones.</summary>
    readonly Lock _disk = new();

    /// <summary>The newest text of the file, until a thread takes it to the disk.</summary>
    string? _unwritten;

    /// <exception cref="ForeignFileException">There are values, but they can't be read.</exception>
    public Preferences(string path, Log log)
    {
        _path = path;
        _log = log;
        if (Read(path, log) is { } values)
        {
            _values = values;
            return;
        }

        _values = Read(Last, log) ?? [];
        if (_values.Count > 0)
            Write();
    }

    /// <summary>A second copy, in case the file is damaged or lost from outside.</summary>
    string Last => $"{_path}.last";

    /// <summary>The value as it is stored; null when there is none.</summary>
    public object? this[string key] => _values.GetValueOrDefault(key);

    public bool Has(string key) => _values.ContainsKey(key);

    public int Get(string key, int otherwise) => _values.GetValueOrDefault(key) is long number ? (int)number : otherwise;

    public float Get(string key, float otherwise) => _values.GetValueOrDefault(key) switch
    {
        double number => (float)number,
        long number => number,
        _ => otherwise,
    };

    public string Get(string key, string otherwise) => _values.GetValueOrDefault(key) as string ?? otherwise;

    public void Set(string key, int value) => Save(key, (long)value);

    /// <summary>Stores a number. Infinity is refused: JSON can't hold it, and none of the other values could be written either.</summary>
    public void Set(string key, float value)
    {
        if (float.IsFinite(value))
            Save(key, Json.Widen(value));
        else
            _log.Warning($"{key} is not stored: {value} is no number");
    }

    public void Set(string key, string value) => Save(key, value);

    /// <summary>Stores a text in the middle of play: no step waits for the disk, and a kill right afterwards may leave the value before.</summary>
    public void SetInBackground(string key, string value, Jobs jobs)
    {
        _values[key] = value;
        Volatile.Write(ref _unwritten, Json.Write(_values));
        jobs.Run(WriteUnwritten, Report);
    }

    /// <summary>Stores texts that only make sense together: all of them, or none.</summary>
    /// <returns>Whether they have reached the disk.</returns>
    public bool Set(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var (key, text) in texts)
            _values[key] = text;
        return Write();
    }

    public void Remove(string key)
    {
        if (_values.Remove(key))
            Write();
    }

    /// <summary>Waits for what is still being written in the background.</summary>
    public void Dispose()
    {
        Report(WriteUnwritten());
        GC.SuppressFinalize(this);
    }

    void Save(string key, object value)
    {
        if (value.Equals(_values.GetValueOrDefault(key)))
            return;
        _values[key] = value;
        Write();
    }

    bool Write()
    {
        Volatile.Write(ref _unwritten, Json.Write(_values));
        string? failure = WriteUnwritten();
        Report(failure);
        return failure == null;
    }

    /// <returns>The reason why writing has failed, or null. Only the game's own thread may put that into the log.</returns>
    string? WriteUnwritten()
    {
        lock (_disk)
        {
            if (Interlocked.Exchange(ref _unwritten, null) is not { } text)
                return null;
            try
            {
                SafeFile.Write(_path, text);
                SafeFile.Write(Last, text, flush: false);
                return null;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return e.Message;
            }
        }
    }

    void Report(string? failure)
    {
        if (failure != null)
            _log.Error($"{_path} can't be written, and the values last only until the program ends: {failure}");
    }

    /// <returns>The values. Null when there is no such file, or when it is damaged and now kept aside.</returns>
    static OrderedDictionary<string, object?>? Read(string path, Log log)
    {
        if (!File.Exists(path))
            return null;
        if (Json.TryRead(ReadText(path), out var json) && json.Value is OrderedDictionary<string, object?> values)
            return values;
        try
        {
            File.Move(path, $"{path}.damaged", overwrite: true); // needs no room on the disk, as a copy would
            log.Error($"{path} is damaged: it is kept as {path}.damaged, and the last good one is used");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log.Error($"{path} is damaged, and the last good one is used: {e.Message}");
        }

        return null;
    }

    static string ReadText(string path)
    {
        try
        {
            return WholeFile.WaitForScan(() => File.ReadAllText(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new ForeignFileException(path, e);
        }
    }
}
