namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>How cards fall. Vehicles burst in small explosions and a last great one.</summary>
public partial class BattleCardAction
{
    /// <summary>Rounds of small explosions before the great one.</summary>
    const int VEHICLE_DEATH_EXPLOSION_COUNT = 2;

    /// <summary>The least size of a small explosion.</summary>
    const float EXPLOSION_VEHICLE_MIN = 0.5f;

    /// <summary>The greatest size of a small explosion.</summary>
    const float EXPLOSION_VEHICLE_MAX = 0.9f;

    /// <summary>The size of the last explosion.</summary>
    const float EXPLOSION_VEHICLE_DESTROY = 3;

    /// <summary>How fast small explosions play.</summary>
    const float VEHICLE_DAMAGE_ANIM_SPEED = 1;

    /// <summary>Seconds from one small explosion to the next.</summary>
    const float VEHICLE_DAMAGE_WAIT = 0.1f;

    /// <summary>Seconds from the last explosion until the vehicle is gone.</summary>
    const float CARD_VEHICLE_DEATH_TIME = 0.8f;

    /// <summary>Two corners of the room before a card's face in which small explosions happen.</summary>
    static readonly (Vector3 From, Vector3 To) VEHICLE_DAMAGE_EXPLOSION_RANGE = (new(-0.5f, -0.3f, -0.1f), new(0.5f, 0.3f, -0.3f));

    /// <param name="leader">The unit that leads the card's side.</param>
    /// <param name="explosion">Size of an explosion; 0 is none.</param>
    public IEnumerator<Wait> Death(BattleCard card, int leader, float explosion)
    {
        card.ShowTrails(false);
        card.hp_bar.Parent!.IsActive = false;
        if (card.unitID == leader)
            ShowFallenLeader(card);

        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
        {
            yield return Wait.All(DeathVehicle(card));
        }
        else
        {
            if (explosion > 0)
            {
                beMgr.PlayEffect(card, EFFECT_TYPE.EXPLOSION, newObject: true)?.LocalScale = new Vector3(explosion, explosion, 1);
                PlaySound("se_battle_explosion", SOUND_TYPE.OTHER);
            }

            card.obj_card_anim.Play("Hide");
            card.stack_icon_anim?.Restart("Hide");
        }

        card.weapon_obj.IsActive = false;
        card.shadow_obj.Live?.IsActive = false;
        yield return Wait.All(AutoDeath(card));
    }

    /// <summary>Lets the marks fade with the card, and then takes it away.</summary>
    static IEnumerator<Wait> AutoDeath(BattleCard card)
    {
        yield return Wait.Step;
        while (card.obj_card_anim.Progress <= 1 && card.obj_card.IsOn)
        {
            float alpha = 1 - card.obj_card_anim.Progress;
            Fade(card.effect_anim, alpha);
            Fade(card.powerUpAnim, alpha);
            Fade(card.powerDownAnim, alpha);
            Fade(card.minus_status.anim, alpha);
            yield return Wait.Step;
        }

        card.obj_card.IsActive = false;
    }

    static void Fade(Animator? mark, float alpha)
    {
        if (mark.Exists)
            SetAlpha(mark.Object.Get<SurfaceRenderer>(), alpha);
    }

    void ShowFallenLeader(BattleCard card)
    {
        beMgr.PlayEffect(card, EFFECT_TYPE.DIE_LEADER);
        beMgr.ShowLeaderMark(card.Side, "Down");
        PlaySound("se_battle_param_down", SOUND_TYPE.OTHER);
    }

    IEnumerator<Wait> DamageVehicle(BattleCard card)
    {
        card.obj_card_anim.Restart("Shake");
        PlaySound("se_battle_explosion", SOUND_TYPE.DAMAGE, manageFlag: true);
        return SmallBlasts(card);
    }

    IEnumerator<Wait> SmallBlasts(BattleCard card)
    {
        var chance = World.Random;
        var (from, to) = VEHICLE_DAMAGE_EXPLOSION_RANGE;
        foreach (var blast in card.vehicle_effect_anim)
        {
            var place = from + (to - from) * new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle());
            blast.Object.IsActive = true;
            Place(card, blast, place, float.Lerp(EXPLOSION_VEHICLE_MIN, EXPLOSION_VEHICLE_MAX, chance.NextSingle()));
            blast.Rebind();
            blast.speed = VEHICLE_DAMAGE_ANIM_SPEED;
            blast.Play("Explosion");
            yield return Wait.Seconds(VEHICLE_DAMAGE_WAIT);
        }
    }

    IEnumerator<Wait> DeathVehicle(BattleCard card)
    {
        using var _ = CoroutineCount.Enter();
        for (int round = 0; round < VEHICLE_DEATH_EXPLOSION_COUNT; round++)
        {
            yield return Wait.All(SmallBlasts(card));
            if (card.vehicle_effect_anim is [.., var last])
                yield return Wait.Seconds(Math.Max(0, last.Length * 0.8f - VEHICLE_DAMAGE_WAIT));
            PlaySound("se_battle_explosion", SOUND_TYPE.OTHER);
        }

        bMgr.bCamera.TargetObj.Shake(new Vector3(-0.5f, 0, 0), 1);
        if (card.vehicle_effect_anim is [var first, ..])
        {
            Place(card, first, new Vector3(0, 0, -0.1f), EXPLOSION_VEHICLE_DESTROY);
            beMgr.PlayEffectFree(first, EFFECT_TYPE.EXPLOSION);
        }

        card.obj_card_anim.Restart("Hide");
        card.shadow_obj.Live?.IsActive = false;
        yield return Wait.Seconds(CARD_VEHICLE_DEATH_TIME);
        card.obj_card.IsActive = false;
    }

    /// <summary>Places an explosion and keeps it round, although the card is stretched.</summary>
    static void Place(BattleCard card, Animator blast, Vector3 place, float size)
    {
        var stretch = card.obj_card.WorldScale;
        blast.Object.LocalPosition = place;
        blast.Object.LocalScale = stretch.X < stretch.Y
            ? new Vector3(size, size * stretch.X / stretch.Y, 1)
            : new Vector3(size * stretch.Y / stretch.X, size, 1);
    }
}
