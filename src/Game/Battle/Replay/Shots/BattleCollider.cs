namespace Orvo.Battle;

/// <summary>A ball that brings one result to its target when a ball of the other side touches it. Until then it holds the turn, like a shot.</summary>
public sealed class BattleCollider : Component
{
    public float radius = 0.25f;

    BattleManager bMgr = null!;
    Blow resultDic = null!;
    BattleCard? _attacker, _target;
    Running.Ticket _ticket;

    /// <summary>The ball carries a result, and nothing has touched it yet.</summary>
    bool enterFlag;

    /// <summary>Gives the ball its result. Without one it is only there to be touched.</summary>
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
