namespace Orvo.WarshipCombat;

/// <summary>What the guild's members have done lately.</summary>
/// <param name="isNewestLog">Whether the log's button wears a badge, since there is something new.</param>
sealed record ActionLog(IReadOnlyList<ActionLog.Entry> Entries, bool isNewestLog)
{
    /// <param name="now">The time on the wall at which the reply came.</param>
    public static ActionLog Of(Json reply, double now)
    {
        Entry[] entries =
        [
            .. reply["history"].Items.Where(entry => entry.IsObject)
                .Select(entry => new Entry(entry.TextAt("action"), entry.TextAt("date"), now - entry["date_sec"].Number, entry.TextAt("role_img"))),
        ];
        return new ActionLog(entries, reply.FlagAt("is_newest_log") == true && entries.Any(entry => entry.Action != null));
    }

    /// <param name="Date">How long ago it was when the reply came.</param>
    /// <param name="Moment">The time on the wall at which it was, of things that are so new that their seconds count.</param>
    /// <param name="Role">The name of the actor's role picture.</param>
    public sealed record Entry(string? Action, string? Date, double? Moment, string? Role);
}
