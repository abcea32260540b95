namespace Orvo.Quest;

using System.Globalization;
using Orvo.Formation;

/// <summary>Reads the set-up, and writes the flat JSON objects of texts in which snapshot, report and log are kept.</summary>
public static class QuestUtil
{
    /// <inheritdoc cref="PropertyBinder.SetProperties"/>
    public static void SetProperties(object? target, Json values)
    {
        if (target != null)
            PropertyBinder.SetProperties(target, values);
    }

    public static int CalcStackCost(int stackNum) => FormationManager.CalcStackCost(stackNum);

    public static int CalcStackAcc(int baseAcc, int stackNum) => FormationManager.CalcStackAcc(baseAcc, stackNum);

    /// <returns>The members of a JSON object as texts. Null when the text is none.</returns>
    public static OrderedDictionary<string, string>? ConvertJson2Dictionary(string? json) => Json.TryRead(json ?? "", out var read) && read.IsObject
        ? new(read.Members.Select(static member => KeyValuePair.Create(member.Key, member.Value.Text ?? "")))
        : null;

    /// <returns>The JSON object; the empty text for an empty dictionary.</returns>
    public static string ConvertDictionary2Json(OrderedDictionary<string, string>? dictionary) => dictionary is not { Count: > 0 }
        ? ""
        : Json.Write(new OrderedDictionary<string, object?>(dictionary.Select(static pair => KeyValuePair.Create(pair.Key, (object?)pair.Value))));

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static string Text(bool flag) => flag ? "1" : "0";

    public static string OneDecimal(float number) => number.ToString("F1", CultureInfo.InvariantCulture);

    public static string TwoDecimals(float number) => number.ToString("F2", CultureInfo.InvariantCulture);

    /// <exception cref="FormatException">The text is no integer.</exception>
    public static int Int(string text) => text.ParseInt() ?? throw new FormatException($"'{text}' is no integer");

    /// <summary>A card's serial in its plain decimal form; null when the text is no integer.</summary>
    public static string? Serial(string text) => text.ParseInt64()?.ToString(CultureInfo.InvariantCulture);

    /// <exception cref="FormatException">The text is no number.</exception>
    public static float Float(string text) => text.ParseFloat() ?? throw new FormatException($"'{text}' is no number");
}
