namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>One member of a script's record: how it must be, and what stands in for it when it is missing or wrong.</summary>
/// <param name="Read">The sound value; null when there is none.</param>
/// <param name="Other">Null: without it the whole record is of no use.</param>
sealed record ScriptField(string Name, Func<Json, object?> Read, object? Other)
{
    public static ScriptField Whole(string name, long? or = 0, long min = int.MinValue, long max = int.MaxValue) =>
        new(name, value => value.Exists && TryRead(value, out long number) && number >= min && number <= max ? number : null, or);

    public static ScriptField Id(string name) => Whole(name, 0, long.MinValue, long.MaxValue);

    public static ScriptField Text(string name, string or = "") => new(name, static value => value.Text, or);

    public static ScriptField Number(string name, double or = 0) => new(name, static value => value.Number is { } number && double.IsFinite(number) ? number : null, or);

    /// <summary>A list of numbers, without what is none.</summary>
    public static ScriptField Wholes(string name) => new(name, static value => value.Value is List<object?> items
        ? items.Select(static item => TryRead(new Json(item), out long number) ? (object?)number : null).Where(static number => number != null).ToList()
        : null, new List<object?>());

    public static bool TryRead(Json value, out long number)
    {
        try
        {
            number = BattleDefine.ToInt64(value);
            return true;
        }
        catch (FormatException)
        {
            number = 0;
            return false;
        }
    }
}
