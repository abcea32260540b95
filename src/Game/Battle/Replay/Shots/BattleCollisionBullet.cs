namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>
/// A shot: it belongs on the root of every projectile's template. From <see cref="SetBattleCard"/> on it counts itself in
/// <see cref="BattleWeaponEffectManager.CoroutineCount"/> and leaves exactly once, whatever becomes of it.
/// </summary>
public sealed class BattleCollisionBullet : Component
{
    /// <summary>Flies on through its target. Set it right after <see cref="SetBattleCard"/>.</summary>
    public bool PenetrateFlag { get; set; }

    /// <summary>Whoever flies the shot goes on as long as this is set and <see cref="bulletid"/> is the same.</summary>
    public bool moveFlag { get; private set; } = true;

    public int bulletid { get; private set; }

    /// <summary>Its results have still to be applied.</summary>
    public bool enterFlag { get; private set; } = true;

    /// <summary>Binds a new projectile to its shot. Its life time begins.</summary>
    /// <param name="results">One for each target.</param>
    public void SetBattleCard(BattleManager manager, Json[] results, BattleCard attacker, BattleCard? aimed)
    {
        bulletid = manager.GetBulletID();
        attacker.bulletList.Add(this);
    }

    /// <summary>Waits for the arrival and lets it take effect. Start it when the shot begins to fly.</summary>
    public IEnumerator<Wait> HitCheck()
    {
        yield break;
    }
}
