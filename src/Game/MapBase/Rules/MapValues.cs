namespace Orvo.MapBase;

/// <summary>The named values of a map's page or of a reply. What is missing, empty or unreadable is null, so callers keep their defaults.</summary>
/// <param name="warn">Takes a word on each value that is there, but is not what was asked for.</param>
sealed class MapValues(Json values, Action<string>? warn = null)
{
    public static readonly MapValues Empty = FromForm("");

    public int Count => values.Count;

    /// <summary>Reads "a=1&amp;b=2". Keys stay as they are, a plus sign is no blank, and a second equals sign ends the value.</summary>
    public static MapValues FromForm(string text, Action<string>? warn = null)
    {
        var pairs = new OrderedDictionary<string, object?>();
        foreach (string piece in text.Split('&'))
        {
            if (piece.Split('=') is [{ Length: > 0 } key, var value, ..])
                pairs[key] = Uri.UnescapeDataString(value);
        }

        return new MapValues(new Json(pairs), warn);
    }

    /// <summary>Tells whether the key is there, be its value null.</summary>
    public bool Contains(string key) => values.Has(key);

    public bool CheckKey(string key) => values[key].Exists;

    public bool CheckKeyNotEmpty(string key) => CheckKey(key) && Text(key) != "";

    /// <summary>Tests a switch as maps do: 1, "1" or "True" are on, but not "true".</summary>
    public bool GetKey(string key) => values[key].IsOneOrTrue();

    /// <summary>Tells whether a part of the HUD works. It does unless the page sends an empty text or "0" for it.</summary>
    public bool IsValidUi(string key) => Text(key) is not ("" or "0");

    /// <summary>Tells whether an object is hidden. The "…_visible" keys say the opposite of their name: every value hides, also "0".</summary>
    public bool Hides(string key) => CheckKey(key) && Text(key) is not ("" or "undefined");

    public string? Text(string key) => values[key].Text;

    /// <summary>Reads a name or a comment, in which quotation marks come escaped.</summary>
    public string? Quoted(string key) => Text(key)?.Replace("&quot;", "\"");

    public long? Int64(string key) => values[key].Int ?? Unfit<long>(key, "a whole number");

    public int? Int(string key) => values[key].ParseInt() ?? Unfit<int>(key, "a whole number");

    /// <summary>Reads a number that must be at least 1 to make sense.</summary>
    public int? Positive(string key) => values[key].ParseInt() is > 0 and var number ? number : Unfit<int>(key, "a number above 0");

    public float? Float(string key) => Finite(values[key]) ?? Unfit<float>(key, "a number");

    public Vector3? Vector(string key)
    {
        var list = values[key];
        return (Finite(list[0]), Finite(list[1]), Finite(list[2])) is ({ } x, { } y, { } z) ? new Vector3(x, y, z) : Unfit<Vector3>(key, "three numbers");
    }

    /// <summary>Reads a cell that is given as two keys.</summary>
    public MapUtil.Point? Point(string xKey, string yKey) => (Int(xKey), Int(yKey)) is ({ } x, { } y) ? new MapUtil.Point(x, y) : null;

    static float? Finite(Json value) => value.Number is { } number && float.IsFinite((float)number) ? (float)number : null;

    T? Unfit<T>(string key, string wanted) where T : struct
    {
        if (CheckKeyNotEmpty(key))
            warn?.Invoke($"The map's value '{key}' is not {wanted}.");
        return null;
    }
}
