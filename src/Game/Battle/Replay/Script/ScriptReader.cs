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

    /// <summary>For values that need no check.</summary>
    public Json this[string name] => record[name];

    public int Int(string name, int or = 0, int min = int.MinValue, int max = int.MaxValue) => (int)Int64(name, or, min, max);

    public long Int64(string name, long or = 0, long min = long.MinValue, long max = long.MaxValue)
    {
        if (Find(name, min, max) is { } number)
            return number;
        ReportWrong(name);
        return or;
    }

    /// <summary>A whole number for which nothing can stand in.</summary>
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

    /// <summary>A list of numbers, without what is none.</summary>
    public int[] Ints(string name) => [.. record[name].Items.Where(static item => item.Exists).Select(static item => item.AsInt()).OfType<int>()];

    /// <summary>A record within this one. All of its values have something that stands in for them.</summary>
    public ScriptReader Part(string name) => new(record[name], $"{place}.{name}", log);

    /// <summary>A list of records. Those that are of no use are left out.</summary>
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

    /// <summary>A list whose records are known by their place in it: none may be left out.</summary>
    /// <param name="count">So many are needed. Null: as many as there are.</param>
    public T[] NumberedList<T>(string name, Func<ScriptReader, T> read, int? count = null)
    {
        var all = new T[count ?? record[name].Items.Count()];
        for (int i = 0; i < all.Length; i++)
            all[i] = read(new ScriptReader(record[name][i], $"{name} {i}", log));
        return all;
    }

    /// <summary>A number that is written as null is 0.</summary>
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
