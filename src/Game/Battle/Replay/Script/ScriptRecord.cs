namespace Orvo.Battle;

/// <summary>How one kind of record looks in a battle script. Members that it doesn't name stay as they are.</summary>
sealed class ScriptRecord(params ScriptField[] fields)
{
    /// <summary>A sound copy; null when a member without which it is of no use is missing or wrong.</summary>
    /// <param name="place">Where the record stands, for messages.</param>
    public OrderedDictionary<string, object?>? Sanitize(Json record, string place, Log log)
    {
        if (record.Value is not OrderedDictionary<string, object?> members)
        {
            log.Warning($"Battle script: {place} is no record");
            return null;
        }

        var copy = new OrderedDictionary<string, object?>(members);
        foreach (var field in fields)
        {
            // A number that is written as null is 0.
            bool isZero = field.Other is not string && record.Has(field.Name) && !record[field.Name].Exists;
            object? value = field.Read(isZero ? new Json(0L) : record[field.Name]);
            if (value == null && (record[field.Name].Exists || field.Other == null))
                log.Warning($"Battle script: {place} has no usable {field.Name}");
            if ((value ?? field.Other) is not { } found)
                return null;
            copy[field.Name] = found;
        }

        return copy;
    }

    /// <summary>The sound ones of a list.</summary>
    public List<object?> SanitizeAll(Json list, string place, Log log)
    {
        var all = new List<object?>();
        for (int i = 0; i < list.Count; i++)
        {
            if (Sanitize(list[i], $"{place} {i}", log) is { } record)
                all.Add(record);
        }

        return all;
    }
}
