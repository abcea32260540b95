/*
 * Turns rows of the banners table into the JSON that the home screen shows. Of picks the rows of
 * one kind and has Record write each, with the text from Message. The dates come from the world's
 * clock and not from the table, so a row stays in use week after week with new dates.
 */
namespace Orvo.Server;

/// <summary>The banners of the home screen. They run for a week, from Monday to Sunday.</summary>
static class Banners
{
    /// <summary>When this week's banners have begun.</summary>
    public static DateTimeOffset Monday(Call call)
    {
        var now = call.World.Clock.GetLocalNow();
        // DayOfWeek counts from Sunday as 0, so adding 6 modulo 7 gives the days since Monday:
        // Monday 1 gives 0, Wednesday 3 gives 2, Sunday 0 gives 6. Taking off the time of day
        // first makes the result midnight.
        return (now - now.TimeOfDay).AddDays(-(((int)now.DayOfWeek + 6) % 7));
    }

    /// <param name="kind">The word for the place where the banners are shown.</param>
    public static JsonArray Of(Call call, string kind) =>
        [.. call.World.Read("banners").Rows.Where(row => row["kind"] == kind).Select(row => Record(call, row))];

    static JsonObject Record(Call call, Table.Row row)
    {
        string Day(DateTimeOffset at) => Languages.Day(at, call.Language);
        string first = Day(Monday(call));
        string last = Day(Monday(call).AddDays(6));
        var banner = new JsonObject { ["thumb"] = row["picture"], ["message"] = Message(call, row), ["uri"] = row["page"] };
        if (row["kind"] == "event")
            banner["date_text"] = $"{first} – {last}";
        if (row["kind"] == "square")
        {
            // Any other word in the column gives 0. The labels below are sent whatever the type
            // is.
            banner["type"] = row["dates"] switch { "start" => 1, "end" => 2, "next" => 3, "both" => 4, _ => 0 };
            banner["label_start"] = first;
            banner["label_end"] = last;
            banner["label_next"] = Day(call.World.Clock.GetLocalNow().AddDays(1));
        }
        return banner;
    }

    static string Message(Call call, Table.Row row)
    {
        string title = call.Say(row["title"]);
        string line = call.Say(row["line"]);
        return row["kind"] switch
        {
            "square" => title,
            "carousel" => $"<b><size=15>{title}</size></b>\n{line}",
            _ => $"<b><size=14>{title}</size></b>\n{line}",
        };
    }
}
