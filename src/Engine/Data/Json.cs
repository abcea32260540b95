namespace Orvo.Engine;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>
/// A value of a JSON text: an ordered dictionary, a list, a text, a whole number, another number, true or false, or null.
/// Looking into something that isn't there gives nothing, and never fails: servers send what they like.
/// </summary>
public readonly partial struct Json(object? value)
{
    /// <summary>
    /// The value as it was read: <c>OrderedDictionary&lt;string, object?&gt;</c>, <c>List&lt;object?&gt;</c>, string, long, double,
    /// bool or null.
    /// </summary>
    public object? Value => value;

    /// <summary>Whether there is a value, and it isn't null.</summary>
    public bool Exists => value != null;

    public bool IsObject => value is OrderedDictionary<string, object?>;

    public bool IsList => value is List<object?>;

    /// <summary>The value as text: numbers, true and false as they are written, and null for anything else.</summary>
    public string? Text => value switch
    {
        string text => text,
        long or double or bool => Convert.ToString(value, CultureInfo.InvariantCulture),
        _ => null,
    };

    /// <summary>The value as a whole number, also when it is a text with one. Null for anything else.</summary>
    public long? Int => value switch
    {
        long number => number,
        double number when number == Math.Floor(number) && Math.Abs(number) < 9e18 => (long)number,
        string text when long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) => number,
        _ => null,
    };

    /// <summary>The value as a number, also when it is a text with one. Null for anything else.</summary>
    public double? Number => value switch
    {
        long number => number,
        double number => number,
        string text when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) => number,
        _ => null,
    };

    public bool? Flag => value as bool?;

    /// <summary>The members of a list; none for anything else.</summary>
    public IEnumerable<Json> Items => value is List<object?> list ? list.Select(static item => new Json(item)) : [];

    /// <summary>The members of an object in the order of the text; none for anything else.</summary>
    public IEnumerable<KeyValuePair<string, Json>> Members => value is OrderedDictionary<string, object?> members
        ? members.Select(static member => KeyValuePair.Create(member.Key, new Json(member.Value)))
        : [];

    public int Count => value switch
    {
        List<object?> list => list.Count,
        OrderedDictionary<string, object?> members => members.Count,
        _ => 0,
    };

    public Json this[string key] => value is OrderedDictionary<string, object?> members ? new Json(members.GetValueOrDefault(key)) : default;

    public Json this[int index] => value is List<object?> list && index >= 0 && index < list.Count ? new Json(list[index]) : default;

    public bool Has(string key) => value is OrderedDictionary<string, object?> members && members.ContainsKey(key);

    public override string ToString() => Write(value);

    public override bool Equals([NotNullWhen(true)] object? other) => other is Json json && Equals(json.Value, value);

    public override int GetHashCode() => value?.GetHashCode() ?? 0;
}
