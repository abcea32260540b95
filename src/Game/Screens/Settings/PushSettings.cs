namespace Orvo.Settings;

using System.Globalization;
using Orvo.Engine;

/// <summary>When the server may notify the player: from the first hour's beginning to the last hour's end.</summary>
/// <param name="enablable">The server can notify this player at all.</param>
/// <param name="isDST">Summer time; it goes back as it came.</param>
/// <param name="hour">With the minute: the time now, where the window counts.</param>
readonly record struct PushSettings(bool enablable, bool enable, bool isDST, int hour, int minute, int timeStart, int timeEnd)
{
    /// <returns>False when anything is missing or can't be read.</returns>
    public static bool isAppropriateLoadData(Json reply, out PushSettings settings)
    {
        settings = default;
        if (ToFlag(reply["enablable"]) is not { } enablable || ToFlag(reply["enable"]) is not { } enable || ToFlag(reply["is_DST"]) is not { } isDST
            || ToInt(reply["timestamp_h"]) is not { } hour || ToInt(reply["timestamp_m"]) is not { } minute
            || ToInt(reply["time_start"]) is not { } start || ToInt(reply["time_end"]) is not { } end)
            return false;
        settings = new PushSettings(enablable, enable, isDST, hour, minute, start, end);
        return true;
    }

    /// <summary>Whether the server says that it has stored them.</summary>
    public static bool IsSaved(Json reply) => ToFlag(reply["result"]) == true;

    public OrderedDictionary<string, string> ToQuery() => new()
    {
        ["ajax"] = "1",
        ["enable"] = enable ? "1" : "0",
        ["start_time"] = timeStart.ToString(CultureInfo.InvariantCulture),
        ["end_time"] = timeEnd.ToString(CultureInfo.InvariantCulture),
        ["is_dst"] = isDST ? "1" : "0",
    };

    /// <summary>Numbers are no flags here.</summary>
    static bool? ToFlag(Json value) => bool.TryParse(value.Text, out bool flag) ? flag : null;

    static int? ToInt(Json value) => int.TryParse(value.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}
