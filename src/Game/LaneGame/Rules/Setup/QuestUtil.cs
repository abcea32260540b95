namespace Orvo.Quest;

using System.Globalization;
using Orvo.Engine;

/// <summary>The flat JSON objects of texts in which snapshot, report and log are written.</summary>
static class QuestUtil
{
    /// <returns>Null when the text is no JSON object.</returns>
    public static OrderedDictionary<string, string>? ConvertJson2Dictionary(string json) => Json.TryRead(json, out var read) && read.IsObject
        ? new(read.Members.Select(static member => KeyValuePair.Create(member.Key, member.Value.Text ?? "")))
        : null;

    /// <returns>The empty text for an empty dictionary.</returns>
    public static string ConvertDictionary2Json(OrderedDictionary<string, string> dictionary) => dictionary.Count == 0
        ? ""
        : Json.Write(new OrderedDictionary<string, object?>(dictionary.Select(static pair => KeyValuePair.Create(pair.Key, (object?)pair.Value))));

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static string Text(bool flag) => flag ? "1" : "0";

    public static string OneDecimal(float number) => number.ToString("F1", CultureInfo.InvariantCulture);

    public static string TwoDecimals(float number) => number.ToString("F2", CultureInfo.InvariantCulture);

    public static bool TryInt(string? text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    /// <exception cref="FormatException">It is none.</exception>
    public static int Int(string text) => TryInt(text, out int number) ? number : throw new FormatException($"'{text}' is no integer");

    /// <exception cref="FormatException">It is none.</exception>
    public static float Float(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
        ? number
        : throw new FormatException($"'{text}' is no number");
}
