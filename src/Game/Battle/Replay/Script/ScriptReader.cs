namespace Orvo.Battle;

/// <summary>
/// Reads one record of a battle script, which comes from outside. Something sensible stands in for a value that is missing or
/// wrong, so whoever gets the finished record may rely on it.
/// </summary>
/// <param name="place">Where the record stands, for messages.</param>
public sealed class ScriptReader(Json record, string place, Log log)
{
    /// <summary>False when the record lacks something for which nothing can stand in.</summary>
    public bool IsUsable { get; private set; } = record.IsObject;

    /// <summary>Gives a value as it is, for those that need no check.</summary>
    public Json this[string name] => record[name];

    public int Int(string name, int or = 0, int min = int.MinValue, int max = int.MaxValue) => (int)Int64(name, or, min, max);

    public long Int64(string name, long or = 0, long min = long.MinValue, long max = long.MaxValue)
    {
        if (Find(name, min, max) is { } number)
            return number;
        ReportWrong(name);
        return or;
    }

    /// <summary>Reads a whole number for which nothing can stand in.</summary>
    public int Needed(string name, int min = int.MinValue, int max = int.MaxValue)
    {
        if (Find(name, min, max) is { } number)
            return (int)number;
        IsUsable = false;
        Report(name);
        return 0;
    }

    public double Number(string name)
    {
        if (record[name].Number is { } number && double.IsFinite(number))
            return number;
        ReportWrong(name);
        return 0;
    }

    public string Text(string name, string or = "")
    {
        if (record[name].Text is { } text)
            return text;
        ReportWrong(name);
        return or;
    }

    /// <summary>Reads a list of numbers, and leaves out what is none.</summary>
    public int[] Ints(string name) => [.. record[name].Items.Where(static item => item.Exists).Select(static item => item.AsInt()).OfType<int>()];

    /// <summary>Goes into a record within this one. If there is none, all of its values are missing.</summary>
    public ScriptReader Part(string name) => new(record[name], $"{place}.{name}", log);

    /// <summary>Reads a list of records, and leaves out those that are of no use.</summary>
    public T[] List<T>(string name, Func<ScriptReader, T> read)
    {
        var all = new List<T>();
        foreach (var (i, item) in record[name].Items.Index())
        {
            var reader = new ScriptReader(item, $"{place}, {name} {i}", log);
            var found = read(reader);
            if (reader.IsUsable)
                all.Add(found);
        }

        return [.. all];
    }

    /// <summary>Reads a list whose records are known by their place in it, so that none may be left out.</summary>
    /// <param name="count">The number of records that are needed. Null: as many as there are.</param>
    public T[] NumberedList<T>(string name, Func<ScriptReader, T> read, int? count = null)
    {
        var all = new T[count ?? record[name].Items.Count()];
        for (int i = 0; i < all.Length; i++)
            all[i] = read(new ScriptReader(record[name][i], $"{name} {i}", log));
        return all;
    }

    /// <summary>Reads a whole number between two others. One that is written as null is 0.</summary>
    long? Find(string name, long min, long max)
    {
        if (!record.Has(name))
            return null;
        long? number = record[name].AsInt64();
        return number >= min && number <= max ? number : null;
    }

    void ReportWrong(string name)
    {
        if (record[name].Exists)
            Report(name);
    }

    void Report(string name) => log.Warning($"Battle script: {place} has no usable {name}");
}
