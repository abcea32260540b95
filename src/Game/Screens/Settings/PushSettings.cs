namespace Orvo.Settings;

using System.Globalization;
using Orvo.Engine;

/// <summary>When the server may notify the player: from the first hour's beginning to the last hour's end.</summary>
record struct PushSettings
{
    /// <summary>The server can notify this player at all.</summary>
    public bool Enablable { get; set; }

    public bool Enable { get; set; }

    /// <summary>Goes back as it came.</summary>
    public bool IsSummerTime { get; set; }

    /// <summary>The time now, where the window counts.</summary>
    public int Hour { get; set; }

    public int Minute { get; set; }

    public int TimeStart { get; set; }

    public int TimeEnd { get; set; }

    /// <returns>False when anything is missing or can't be read.</returns>
    public static bool TryRead(Json reply, out PushSettings settings)
    {
        settings = default;
        if (ToFlag(reply["enablable"]) is not { } enablable || ToFlag(reply["enable"]) is not { } enable || ToFlag(reply["is_DST"]) is not { } summer
            || ToWhole(reply["timestamp_h"]) is not { } hour || ToWhole(reply["timestamp_m"]) is not { } minute
            || ToWhole(reply["time_start"]) is not { } start || ToWhole(reply["time_end"]) is not { } end)
            return false;
        settings = new PushSettings
        {
            Enablable = enablable,
            Enable = enable,
            IsSummerTime = summer,
            Hour = hour,
            Minute = minute,
            TimeStart = start,
            TimeEnd = end,
        };
        return true;
    }

    /// <summary>Numbers are no flags.</summary>
    public static bool? ToFlag(Json value) => bool.TryParse(value.Text, out bool flag) ? flag : null;

    public readonly OrderedDictionary<string, string> ToQuery() => new()
    {
        ["ajax"] = "1",
        ["enable"] = Enable ? "1" : "0",
        ["start_time"] = TimeStart.ToString(CultureInfo.InvariantCulture),
        ["end_time"] = TimeEnd.ToString(CultureInfo.InvariantCulture),
        ["is_dst"] = IsSummerTime ? "1" : "0",
    };

    static int? ToWhole(Json value) => int.TryParse(value.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}
