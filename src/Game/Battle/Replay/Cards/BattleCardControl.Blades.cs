namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>When weapons are drawn: staffs at once, blades with the first step towards the enemy, their trails when the lines meet.</summary>
public partial class BattleCardControl
{
    /// <summary>Seconds in which a blade goes out after the fight.</summary>
    const float BladeFade = 0.3f;

    /// <summary>Cards whose blade is lit.</summary>
    readonly List<BattleCard> VosselCardList = [];

    /// <summary>Reinforcements whose blade is still dark.</summary>
    readonly List<BattleCard> EntryVosselCardList = [];

    void LightBlades(BattleBoard board)
    {
        foreach (var card in board)
        {
            if (card.Weapon.IsDrawnForFight)
                LightBlade(card);
            if (StaffOf(card) is { } staff)
                LightParts(staff);
        }

        if (VosselCardList.Count > 0)
            PlaySound("se_battle_boss_vossel_on", SOUND_TYPE.OTHER, manageFlag: true);
    }

    void LightArrivedBlades()
    {
        if (EntryVosselCardList.Count == 0)
            return;
        PlaySound("se_battle_boss_vossel_on", SOUND_TYPE.OTHER);
        EntryVosselCardList.ForEach(LightBlade);
        EntryVosselCardList.Clear();
    }

    /// <summary>Nobody needs them any more, and those of one row would hang over the row in front of it.</summary>
    public void PutOutBlades()
    {
        foreach (var card in bMgr.Deck.OfType<BattleCard>().Where(IsBladeLit))
        {
            card.ShowTrails(false);
            card.effect_weapon_anim.CrossFade("Invisible", BladeFade);
        }
    }

    /// <summary>Blades that can be thrown are lit by the first blow, and all others with the first step towards the enemy.</summary>
    static bool IsBladeLit(BattleCard card) => card.weapon_trail_obj.Length > 0 && !card.effect_weapon_anim.Is("Invisible");

    void LightBlade(BattleCard card)
    {
        VosselCardList.Add(card);
        card.weapon_obj.IsActive = true;
        card.effect_weapon_anim.Restart("Set");
    }

    void KeepDark(BattleCard card)
    {
        EntryVosselCardList.Add(card);
        card.effect_weapon_anim.Restart("Invisible");
    }

    static Animator? StaffOf(BattleCard card)
    {
        if (card.Weapon.Holds != HeldWeapon.Koltren)
            return null;
        return card.Weapon.IsBlade ? card.effect_weapon_anim_add.Live : card.effect_weapon_anim;
    }

    static void ShowStaff(BattleCard card, bool isLit)
    {
        if (StaffOf(card) is not { } staff)
            return;
        SetAlpha(staff.Object.Get<SurfaceRenderer>(), 1);
        staff.Restart("Set");
        if (isLit)
            LightParts(staff);
    }

    static void LightParts(Animator weapon)
    {
        foreach (var part in weapon.Object.All<Animator>())
        {
            if (part.Object.Name != "Body" && part.Has("On"))
                part.Play("On");
        }
    }
}
