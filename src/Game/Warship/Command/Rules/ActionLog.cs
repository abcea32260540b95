namespace Orvo.WarshipCombat;

/// <summary>What the guild's members have done lately.</summary>
/// <param name="isNewestLog">Whether the log's button wears a badge, since there is something new.</param>
sealed record ActionLog(IReadOnlyList<ActionLog.Entry> Entries, bool isNewestLog)
{
    public static ActionLog Of(Json reply)
    {
        Entry[] entries =
        [
            .. reply["history"].Items.Where(entry => entry.IsObject)
                .Select(entry => new Entry(entry.TextAt("action"), entry.TextAt("date"), entry.TextAt("role_img"))),
        ];
        return new ActionLog(entries, reply.FlagAt("is_newest_log") == true && entries.Any(entry => entry.Action != null));
    }

    /// <param name="Role">The name of the actor's role picture.</param>
    public sealed record Entry(string? Action, string? Date, string? Role);
}
