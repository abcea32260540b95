namespace Orvo.Presentation;

using System.Globalization;

/// <summary>The variables of a presentation. Pages send numbers as texts and flags as numbers, so every value is read through its text.</summary>
sealed class TweenVariables
{
    readonly Dictionary<string, object?> _values = [];

    public object? this[string key]
    {
        get => _values.GetValueOrDefault(key);
        set => _values[key] = value;
    }

    /// <returns>Null when this is no JSON object.</returns>
    public static TweenVariables? From(Json table)
    {
        if (!table.IsObject)
            return null;
        var variables = new TweenVariables();
        foreach (var (key, value) in table.Members)
            variables[key] = value.Value;
        return variables;
    }

    public static string? ToText(object? value) => value switch
    {
        null => null,
        IConvertible plain => plain.ToString(CultureInfo.InvariantCulture),
        _ => Json.Write(value),
    };

    public static int ToInt(object? value) => ToText(value).ParseInt() ?? 0;

    public static float ToFloat(object? value) => ToText(value).ParseFloat() ?? 0;

    public static bool ToBool(object? value) => ToFloat(value) != 0 || ToText(value).ParseFlag() == true;
}

/// <summary>The kinds of variables, for tools that write presentations.</summary>
[Flags]
public enum TweenVariableType
{
    Bool = 1,
    Int = 2,
    Float = 4,
    String = 8,
}
