namespace Orvo.Battle;

using static BattleDefine;

/// <summary>
/// A shot: it belongs on the root of every projectile's template. From <see cref="SetBattleCard"/> on it counts itself in
/// <see cref="BattleWeaponEffectManager.CoroutineCount"/> and leaves exactly once, whatever becomes of it.
/// </summary>
public sealed partial class BattleCollisionBullet : Component
{
    /// <summary>Frames in which a shot that has flown through its targets fades.</summary>
    const int FadeFrames = 9;

    BattleManager bMgr = null!;
    Blow[] resultDic = [];
    BattleCard _attacker = null!;
    BattleCard? _aimed;
    Running.Ticket _ticket;

    /// <summary>How the shot flies now.</summary>
    REFLECT_FLAG reflectFlag;

    /// <summary>How the shot will go on after its target.</summary>
    REFLECT_FLAG hitResultFlag;

    bool _hasArrived;

    /// <summary>The game's time at which the shot is gone.</summary>
    double _end = double.MaxValue;

    /// <summary>The shot flies on through its target. Set this right after <see cref="SetBattleCard"/>.</summary>
    public bool PenetrateFlag { get; set; }

    /// <summary>The routine that flies the shot goes on as long as this is set and <see cref="bulletid"/> is the same.</summary>
    public bool moveFlag { get; private set; } = true;

    public int bulletid { get; private set; }

    /// <summary>The shot is still under way: the next turn waits for it.</summary>
    public bool enterFlag { get; private set; }

    /// <summary>Binds a new projectile to its shot. Its life time begins.</summary>
    /// <param name="results">The results, one for each target.</param>
    public void SetBattleCard(BattleManager manager, Blow[] results, BattleCard attacker, BattleCard? aimed)
    {
        bMgr = manager;
        resultDic = results;
        _attacker = attacker;
        _aimed = aimed;
        _ticket = manager.Weapons.CoroutineCount.Enter();
        enterFlag = true;
        bulletid = manager.GetBulletID();
        attacker.bulletList.Add(this);
        Object.Tag = attacker.ally_enemy_flag ? "Player" : "Enemy";
        if (results.Length > 0)
            hitResultFlag = ShotRules.After(results[0].Result, attacker, aimed);
        reflectFlag = hitResultFlag == REFLECT_FLAG.NONE ? REFLECT_FLAG.NONE : REFLECT_FLAG.LAUNCH;
        hitEffectData = BattleHitEffect.GetHitEffectData(attacker, manager);
        StartRoutine(LifeTime(BLASTER_DIE_TIME));
    }

    /// <summary>The stage is deeper than slow shots fly in their life time: those take longer steps.</summary>
    /// <returns>The step that brings it to this depth in time.</returns>
    public Vector3 InTimeFor(float depth, Vector3 step)
    {
        // One that is turned back has half of its time for each way.
        double time = Math.Min(_end - Clock.Time, hitResultFlag == REFLECT_FLAG.NONE ? BLASTER_DIE_TIME : BLASTER_DIE_TIME / 2);
        double steps = Math.Max(1, Math.Floor(time / Clock.Delta) - 1);
        double needed = Math.Abs(depth - Object.Position.Z) / Math.Max(Math.Abs(step.Z), 1e-6f);
        return step * (float)Math.Max(1, needed / steps);
    }

    /// <summary>Waits for the arrival and lets it take effect. Start it when the shot begins to fly.</summary>
    public IEnumerator<Wait> HitCheck()
    {
        var target = reflectFlag is REFLECT_FLAG.DAMAGE or REFLECT_FLAG.AVOID_SHIELD ? _attacker : _aimed;
        while (this.Exists && !IsAt(target))
            yield return Wait.Step;
        if (this.Exists)
            Hit();
    }

    /// <summary>The shot flies on, or back, after this result. Only its first result can turn it.</summary>
    public bool IsTurnedBy(Blow result) => enterFlag && hitResultFlag != REFLECT_FLAG.NONE && resultDic[0] == result;

    protected override void OnDestroyed() => Finish();

    bool IsAt(BattleCard? target)
    {
        if (!target.Exists)
            return false;
        float distance = target.obj.Position.Z - Object.Position.Z;
        return target.ally_enemy_flag ? distance >= 0 : distance <= 0;
    }

    /// <summary>Takes effect on the card that the shot has flown towards.</summary>
    public void Hit()
    {
        switch (reflectFlag)
        {
            case REFLECT_FLAG.DAMAGE when enterFlag:
                bMgr.ReflectBlasterDamage(resultDic[0], _attacker);
                ShowOn(_attacker);
                End();
                break;

            case REFLECT_FLAG.AVOID_SHIELD:
                bMgr.Weapons.ShowHit(_attacker, "Miss");
                End();
                break;

            case REFLECT_FLAG.NONE or REFLECT_FLAG.LAUNCH when !_hasArrived:
                Arrive();
                break;
        }
    }

    void Arrive()
    {
        _hasArrived = true;
        moveFlag = PenetrateFlag;
        bMgr.Weapons.ReceiveDamage(resultDic, _attacker);
        ShowHit();
        reflectFlag = hitResultFlag;
        if (hitResultFlag == REFLECT_FLAG.NONE)
        {
            End();
            return;
        }

        StartRoutine(LifeTime(BLASTER_DIE_TIME / 2));
        if (hitResultFlag != REFLECT_FLAG.AVOID_VOSSEL)
            StartRoutine(HitCheck());
        else if (_aimed is { death_flag: true })
            Vanish(); // nobody is left to knock it away
    }

    /// <summary>Ends the shot when it has done what it had to. What still flies on is only to be seen.</summary>
    void End()
    {
        if (PenetrateFlag)
            StartRoutine(Fade());
        else
            Vanish();
        Finish();
    }

    /// <summary>Lets a shot fly on through its targets as long as it lives, and go out softly.</summary>
    IEnumerator<Wait> Fade()
    {
        while (_end - Clock.Time > FadeFrames * Clock.Delta)
            yield return Wait.Step;
        SurfaceRenderer[] parts = [.. Object.All<SurfaceRenderer>()];
        for (int frame = FadeFrames - 1; frame >= 0; frame--)
        {
            foreach (var part in parts)
                part.Set("_Alpha", frame / (float)FadeFrames);
            yield return Wait.Step;
        }
    }

    void Finish()
    {
        if (!enterFlag)
            return;
        enterFlag = false;
        _ticket.Dispose();
    }

    void Vanish()
    {
        if (Object.Get<SpriteRenderer>() is { } sprite)
        {
            sprite.enabled = false;
            return;
        }

        foreach (var part in Object.Children)
            part.IsActive = false;
    }

    /// <summary>The end of every shot. One that never came to its target takes effect now: no battle waits for it.</summary>
    IEnumerator<Wait> LifeTime(float seconds)
    {
        _end = Math.Min(_end, Clock.Time + seconds);
        yield return Wait.Seconds(seconds);
        if (enterFlag)
        {
            if (!_hasArrived)
                bMgr.Weapons.ReceiveDamage(resultDic, _attacker);
            if (hitResultFlag == REFLECT_FLAG.DAMAGE)
                bMgr.ReflectBlasterDamage(resultDic[0], _attacker);
        }

        Object.Destroy();
    }
}
