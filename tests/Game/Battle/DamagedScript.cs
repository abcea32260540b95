namespace Orvo.Battle.Tests;

using System.Globalization;

/// <summary>Spoils some members of a script, as a broken server would.</summary>
static class DamagedScript
{
    public static string Spoil(string script, int seed)
    {
        var random = new Random(seed);
        object? root = Json.Read(script).Value;
        for (int i = 0; i < 1 + seed % 12; i++)
            Spoil(root, random);
        return Json.Write(root);
    }

    /// <summary>Walks down to a member at random, and breaks it.</summary>
    static void Spoil(object? item, Random random)
    {
        for (int depth = 0; ; depth++)
        {
            if (item is OrderedDictionary<string, object?> { Count: > 0 } members)
            {
                string key = members.GetAt(random.Next(members.Count)).Key;
                object? child = members[key];
                if (depth > 2 && (child is not (List<object?> or OrderedDictionary<string, object?>) || random.Next(6) == 0))
                {
                    if (random.Next(3) == 0)
                        members.Remove(key);
                    else
                        members[key] = Other(child, random);
                    return;
                }

                item = child;
            }
            else if (item is List<object?> { Count: > 0 } items)
            {
                int place = random.Next(items.Count);
                if (items[place] is not (List<object?> or OrderedDictionary<string, object?>) || random.Next(12) == 0)
                {
                    items[place] = Other(items[place], random);
                    return;
                }

                item = items[place];
            }
            else
            {
                return;
            }
        }
    }

    static object? Other(object? value, Random random) => random.Next(9) switch
    {
        0 => null,
        1 => "no number",
        2 => Convert.ToString(value, CultureInfo.InvariantCulture),
        3 => -7L,
        4 => 99999999999L,
        5 => 2.5,
        6 => new List<object?> { 1L, "x" },
        7 => (long)random.Next(40),
        _ => true,
    };
}
