namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>What cards do when something hits them, or misses. Here: damage, dodging, and shots that are turned away.</summary>
public sealed partial class BattleCardAction : Component
{
    /// <summary>Seconds for which the next turn waits after a hit.</summary>
    const float ReactionTime = 0.3f;

    /// <summary>Seconds in which a weapon is raised to parry.</summary>
    const float GuardBlend = 0.4f;

    BattleManager bMgr = null!;
    BattleEffectManager beMgr = null!;

    /// <summary>Reactions that the next turn waits for.</summary>
    public Running CoroutineCount { get; } = new();

    public void Initialize(BattleManager manager, BattleEffectManager effects)
    {
        bMgr = manager;
        beMgr = effects;
    }

    /// <param name="lives">The hit points that the card has left; 0 is its end.</param>
    public IEnumerator<Wait> Damage(BattleCard card, int lives)
    {
        if (card.death_flag)
            yield break;
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
        {
            yield return Wait.All(DamageVehicle(card));
            yield break;
        }

        using var _ = CoroutineCount.Enter();
        card.obj_card_anim.Restart(lives == 0 ? "Hide" : "Damage");
        yield return Wait.Seconds(ReactionTime);
    }

    /// <summary>The card escapes: blades knock shots away, vehicles dive, all others jump aside.</summary>
    /// <param name="shot">The one that a blade knocks away.</param>
    public IEnumerator<Wait> Avoid(BattleCard card, BattleCard attacker, BattleCollisionBullet? shot)
    {
        if (card.death_flag)
            yield break;
        if (ShotRules.IsParried(attacker, card))
        {
            Parry(card);
            float x = World.Random.NextSingle() * 6 - 3, z = World.Random.NextSingle() * 6 - 3;
            Throw(shot, new Vector3(x, 0, z) - card.obj.Position);
            yield break;
        }

        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE || card.Weapon.Has(WeaponTrait.Shield))
        {
            card.effect_obj.IsActive = true;
            card.effect_anim.Rebind();
            beMgr.PlayEffect(card, EFFECT_TYPE.VEHICLE_AVOID);
            yield break;
        }

        using var _ = CoroutineCount.Enter();
        var face = card.obj_card_anim;
        bool isSecond = face.Is("Avoid1") || !face.Is("Avoid2") && World.Random.Next(2) == 1;
        face.Restart(isSecond ? "Avoid2" : "Avoid1");
        yield return Wait.Seconds(ReactionTime);
    }

    /// <summary>The card sends an attack back to where it came from.</summary>
    /// <param name="shot">Null: it was a blow, and nothing flies.</param>
    public void Reflect(BattleCard card, BattleCard attacker, BattleCollisionBullet? shot)
    {
        shot?.Object.Tag = card.obj.Tag;
        Parry(card);
        Throw(shot, attacker.obj.Position - card.obj.Position, attacker);
    }

    void Parry(BattleCard card)
    {
        beMgr.PlayEffect(card, EFFECT_TYPE.PARRY);
        PlaySound("se_battle_vossel_swing", SOUND_TYPE.DAMAGE);
        if (!card.effect_weapon_anim.Has("Guard"))
            return;
        card.effect_weapon_anim.Rebind();
        card.effect_weapon_anim.CrossFade("Guard", GuardBlend);
    }

    /// <param name="goal">Whom it must reach, if anybody.</param>
    void Throw(BattleCollisionBullet? shot, Vector3 way, BattleCard? goal = null)
    {
        if (!shot.Exists || way == Vector3.Zero)
            return;
        var step = Vector3.Normalize(way) * BLASTER_SPEED[bMgr.BattleSpeed];
        StartRoutine(MoveBlaster(shot, goal == null ? step : shot.InTimeFor(goal.obj.Position.Z, step)));
    }

    /// <summary>Flies a shot that has been turned away until it is gone.</summary>
    static IEnumerator<Wait> MoveBlaster(BattleCollisionBullet shot, Vector3 step)
    {
        // Bolts are drawn upright: they lie down along their way.
        shot.Object.Rotation = Rotations.Towards(step, Vector3.UnitY) * Rotations.FromDegrees(90, 0, 0);
        for (int number = shot.bulletid; shot.Exists && shot.bulletid == number;)
        {
            shot.Object.Position += step;
            yield return Wait.Step;
        }
    }
}
