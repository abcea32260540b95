namespace Orvo.Engine;

/// <summary>Numbers and texts that outlive the program. Each write is on disk when it returns.</summary>
public class Preferences
{
    readonly string _path;
    readonly Log _log;
    readonly OrderedDictionary<string, object?> _values;

    public Preferences(string path, Log log)
    {
        (_path, _log) = (path, log);
        _values = Read(path, log) ?? Read(Last, log) ?? [];
    }

    /// <summary>The file as it was before the latest write, in case that one is damaged from outside.</summary>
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

    /// <summary>What is no number can't be written, and would keep all other values from being written, too.</summary>
    public void Set(string key, float value)
    {
        if (float.IsFinite(value))
            Save(key, (double)value);
        else
            _log.Warning($"{key} is not stored: {value} is no number");
    }

    public void Set(string key, string value) => Save(key, value);

    /// <summary>Texts that only make sense together: all are stored, or none.</summary>
    public void Set(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var (key, text) in texts)
            _values[key] = text;
        Write();
    }

    public void Remove(string key)
    {
        if (_values.Remove(key))
            Write();
    }

    public void Clear()
    {
        _values.Clear();
        Write();
    }

    void Save(string key, object value)
    {
        if (value.Equals(_values.GetValueOrDefault(key)))
            return;
        _values[key] = value;
        Write();
    }

    void Write()
    {
        try
        {
            if (File.Exists(_path))
                File.Copy(_path, Last, overwrite: true);
            SafeFile.Write(_path, Json.Write(_values));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _log.Error($"{_path} can't be written, and the values last only until the program ends: {e.Message}");
        }
    }

    static OrderedDictionary<string, object?>? Read(string path, Log log)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (Json.Read(File.ReadAllText(path)).Value is OrderedDictionary<string, object?> values)
                return values;
        }
        catch (FormatException)
        {
        }

        log.Error($"{path} is damaged: it is kept as {path}.damaged, and the last good one is used");
        SafeFile.SetAside(path);
        return null;
    }
}
