namespace Orvo.WarshipCombat;

/// <summary>What the two ships did in one turn that is past.</summary>
/// <param name="Next">The turn to page on to; 0 for none. The same holds for the previous one.</param>
sealed record CombatLog(string? Turn, int Previous, int Next, IReadOnlyList<CombatLog.Entry> Entries)
{
    public static CombatLog Of(Json reply) => new(
        reply.TextAt("target_combat_turn"),
        reply.IntAt("prev_combat_turn") ?? 0,
        reply.IntAt("next_combat_turn") ?? 0,
        [
            .. from entry in reply["combat_log"].Items
               let isOwn = entry.FlagAt("is_owner")
               where isOwn != null
               select new Entry(isOwn.Value, [.. entry["texts"].Items.Select(line => line.Value).OfType<string>()]),
        ]);

    public sealed record Entry(bool IsOwn, IReadOnlyList<string> Lines);
}
