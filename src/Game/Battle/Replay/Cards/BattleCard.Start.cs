namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Takes a card back to the start of the battle, which can be watched again.</summary>
public partial class BattleCard
{
    /// <summary>The latest blow that has landed on this card, by its place among all blows of the battle.</summary>
    internal int LastBlow { get; set; }

    /// <summary>The life and stacks that this blow has left to the card.</summary>
    internal LifeGauge LastTold { get; set; }

    /// <summary>The place where the card stood before the battle.</summary>
    internal Vector3 StartPlace { get; set; }

    /// <summary>How far pushes have thrown the card from its place in depth. It comes back by itself.</summary>
    internal float Pushed { get; set; }

    internal void ShowTrails(bool areShown)
    {
        foreach (var trail in weapon_trail_obj)
            trail.Object.IsActive = trail.IsDrawing = areShown;
    }

    internal void ResetForReplay()
    {
        death_flag = false;
        LastBlow = 0;
        Pushed = 0;
        stackNum = initStackNum;
        powerUpParams = powerDownParams = shader_changed = ContinuousEffectParams.None;
        stackCoroutine = shaderCoroutine = null;
        bulletList.Clear();

        obj.IsActive = false; // ends what still plays on the card: emblems, the lights of a staff
        obj.IsActive = obj_card.IsActive = true;
        obj_card_anim.Restart("Invisible");
        if (obj_card.Get<SurfaceRenderer>() is { } face)
        {
            face.material = CardMaterials.Face;
            face.Set("_Alpha", 1);
            BattleUtil.SetAlpha(face, 1);
        }

        ResetGauge();
        if (stackable)
        {
            stack_icon_anim?.Restart("Hide");
            if (obj_card.Find<Text3D>("IconStack/Text") is { } text)
                text.text = $"{initStackNum}";
        }

        ResetWeapon();
        ResetMarks();
    }

    /// <summary>Fills the life bar as at the start. It comes with its card, and only on cards that begin hurt.</summary>
    internal void ResetGauge()
    {
        Life = initHp;
        hp_bar_red.LocalScale = hp_bar.LocalScale;
        hp_bar.Parent!.IsActive = false;
    }

    void ResetWeapon()
    {
        // A model stays in the hand, unseen until it is drawn; the object for effects is switched on by each attack.
        weapon_obj.IsActive = weapon_trail_obj.Length > 0 || Weapon.Holds == HeldWeapon.Koltren;
        if (weapon_obj.IsActive)
            effect_weapon_anim.Restart("Invisible");
        effect_weapon_anim_add?.Restart("Invisible");
        ShowTrails(false);
        mervolk_rizizovo_count = -1;
        obj_card.Find(BattleEffectManager.StationSky)?.IsActive = false;
    }

    void ResetMarks()
    {
        leader_effect_obj?.Get<Animator>()?.Play(leader_effect_obj.Name, start: 1); // it went out with a leader who fell
        BattleUtil.SetAlpha(leader_effect_obj?.Get<SurfaceRenderer>(), 0);
        if (shadow_obj.Exists)
        {
            shadow_obj.IsActive = true;
            shadow_obj.Get<Animator>()?.Restart("Invisible");
        }

        effect_anim.Rebind();
        effect_anim.speed = 1; // skills play faster than hits,
        effect_obj.Get<SurfaceRenderer>()?.material = ""; // and shots leave their own material
        BattleUtil.SetAlpha(effect_obj.Get<SurfaceRenderer>(), 1);
        effect_obj.IsActive = false;
        foreach (var mark in (Animator?[])[powerUpAnim, powerDownAnim, plus_status.anim, minus_status.anim, .. icon_anim, .. vehicle_effect_anim])
        {
            if (!mark.Exists)
                continue;
            BattleUtil.SetAlpha(mark.Object.Get<SurfaceRenderer>(), mark == powerUpAnim || mark == powerDownAnim ? POWER_UP_ALPHA : 1);
            mark.Object.IsActive = false;
        }

        minus_status.name = "";
        minus_status.count = -1;
    }
}
