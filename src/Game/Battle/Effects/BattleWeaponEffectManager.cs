namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Starts the attack that belongs to a card's weapon.</summary>
public sealed class BattleWeaponEffectManager : Component
{
    /// <summary>Attacks under way: no turn begins before they are over. Shots count themselves, see <see cref="BattleCollisionBullet"/>.</summary>
    public Running CoroutineCount { get; } = new();

    BattleManager _battle = null!;

    public void Initialize(BattleManager manager) => _battle = manager;

    /// <param name="records">The action, then its results.</param>
    public void EffectUpdate(Json[] records)
    {
        if (_battle.GetCard(BattleDefine.ToInt(records[0]["unid"])) is { } attacker)
            ReceiveDamage(records, attacker, 1);
    }

    /// <summary>Applies the results from this index on.</summary>
    public void ReceiveDamage(Json[] records, BattleCard attacker, int start)
    {
        for (int i = start; i < records.Length; i++)
            _battle.ReceiveDamage(records[i], attacker, _battle.GetCard(BattleDefine.ToInt(records[i]["tunid"])));
    }
}
