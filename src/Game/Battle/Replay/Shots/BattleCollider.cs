namespace Orvo.Battle;

/// <summary>
/// A trigger that is a sphere: it delivers the result of an attack when a sphere of the other side touches it. Until then the turn
/// waits for it, as for any shot.
/// </summary>
public sealed class BattleCollider : Component
{
    public float radius = 0.25f;

    BattleManager bMgr = null!;
    Blow resultDic = null!;
    BattleCard? _attacker, _target;
    Running.Ticket _ticket;

    /// <summary>Whether the sphere carries a result, and nothing has touched it yet.</summary>
    bool enterFlag;

    /// <summary>Gives the sphere its result. Without one it is only there to be touched.</summary>
    public void SetBattleCard(BattleManager manager, Blow result, BattleCard attacker, BattleCard target)
    {
        bMgr = manager;
        resultDic = result;
        _attacker = attacker;
        _target = target;
        _ticket = manager.Weapons.CoroutineCount.Enter();
        enterFlag = true;
    }

    protected override void OnUpdate()
    {
        if (!enterFlag || !World.All<BattleCollider>().Any(IsEnteredBy))
            return;
        enterFlag = false;
        Object.Destroy();
        bMgr.ReceiveDamage(resultDic, _attacker, _target);
    }

    protected override void OnDestroyed() => _ticket.Dispose();

    bool IsEnteredBy(BattleCollider other) =>
        other.Object.IsOn && other.Object.Tag != Object.Tag && Vector3.Distance(other.Object.Position, Object.Position) <= radius + other.radius;
}
