namespace Orvo.Settings;

using System.Globalization;

/// <summary>The hours in which the server may notify the player: from the first hour's beginning to the last hour's end.</summary>
/// <param name="enablable">Whether the server can notify this player at all.</param>
/// <param name="isDST">Whether it is summer time. It goes back as it came.</param>
/// <param name="hour">The hour that it is now at the place where the window counts; <paramref name="minute"/> belongs to it.</param>
readonly record struct PushSettings(bool enablable, bool enable, bool isDST, int hour, int minute, int timeStart, int timeEnd)
{
    /// <returns>Whether the reply was whole, and could be read.</returns>
    public static bool isAppropriateLoadData(Json reply, out PushSettings settings)
    {
        settings = default;
        if (reply["enablable"].ParseFlag() is not { } enablable || reply["enable"].ParseFlag() is not { } enable || reply["is_DST"].ParseFlag() is not { } isDST
            || reply["timestamp_h"].ParseInt() is not { } hour || reply["timestamp_m"].ParseInt() is not { } minute
            || reply["time_start"].ParseInt() is not { } start || reply["time_end"].ParseInt() is not { } end)
            return false;
        settings = new PushSettings(enablable, enable, isDST, hour, minute, start, end);
        return true;
    }

    /// <summary>Tells whether the server says that it has stored them.</summary>
    public static bool IsSaved(Json reply) => reply["result"].ParseFlag() == true;

    public OrderedDictionary<string, string> ToQuery() => new()
    {
        ["ajax"] = "1",
        ["enable"] = enable ? "1" : "0",
        ["start_time"] = timeStart.ToString(CultureInfo.InvariantCulture),
        ["end_time"] = timeEnd.ToString(CultureInfo.InvariantCulture),
        ["is_dst"] = isDST ? "1" : "0",
    };
}
