namespace Orvo.Battle;

/// <summary>One member of a script's record: how it must be, and what stands in for it when it is missing or wrong.</summary>
/// <param name="Read">The sound value; null when there is none.</param>
/// <param name="Other">Null: without it the whole record is of no use.</param>
sealed record ScriptField(string Name, Func<Json, object?> Read, object? Other)
{
    public static ScriptField Int(string name, long or = 0, long min = int.MinValue, long max = int.MaxValue) => Needed(name, min, max) with { Other = or };

    /// <summary>A whole number for which nothing can stand in.</summary>
    public static ScriptField Needed(string name, long min = int.MinValue, long max = int.MaxValue) =>
        new(name, value => value.GivenInt64() is var number && number >= min && number <= max ? number : null, null);

    public static ScriptField Id(string name) => Int(name, 0, long.MinValue, long.MaxValue);

    public static ScriptField Text(string name, string or = "") => new(name, static value => value.Text, or);

    public static ScriptField Number(string name, double or = 0) =>
        new(name, static value => value.Number is { } number && double.IsFinite(number) ? number : null, or);

    /// <summary>A list of numbers, without what is none.</summary>
    public static ScriptField Ints(string name) => new(name, static value => IntsOf(value).ToList(), null);

    static IEnumerable<object?> IntsOf(Json list) =>
        list.Items.Select(static item => item.GivenInt64()).Where(static number => number is >= int.MinValue and <= int.MaxValue).Cast<object?>();
}
