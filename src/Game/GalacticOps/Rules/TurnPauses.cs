namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The seconds that the steps of a turn script are given.</summary>
/// <param name="MoveRunningWait">The time between two moves of the same card, in place of <paramref name="MoveWait"/>.</param>
sealed record TurnPauses(
    float TurnWait, float AppearWait, float ItemAppearWait, float MoveWait, float MoveRunningWait,
    float RecoverWait, float AttackWait, float DamageWait, float ResultWait)
{
    /// <summary>The most seconds for a step: the turn must come back, whatever a page asks for.</summary>
    const float Longest = 10;

    public static TurnPauses Read(MapValues page)
    {
        return new TurnPauses(
            Seconds("wait_time", 0.5f), Seconds("appear_wait", 0.5f), Seconds("item_appear_wait", 0.5f), Seconds("move_wait", 0.5f),
            Seconds("move_running_wait"), Seconds("recover_wait"), Seconds("attack_wait"), Seconds("damage_wait"), Seconds("result_wait"));

        float Seconds(string key, float fallback = 0) => Math.Clamp(page.Float(key) ?? fallback, 0, Longest);
    }
}
