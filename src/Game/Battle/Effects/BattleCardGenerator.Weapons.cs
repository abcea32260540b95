/*
 * Replaces a card's weapon object with the model that its weapon calls for, once for each card.
 * SetWeapon chooses between a sword, an energy blade and a staff. Swords and blades go through
 * Arm, which swaps the object, and then fill the card's animator and trail fields, which StayDark
 * reads and so must find already set. The staff comes last, since beside a blade it shifts the
 * blade that was just made.
 */
namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;

/// <summary>Gives cards their weapons: models that their attacks swing, with a trail for each blade.</summary>
public sealed partial class BattleCardGenerator
{
    const string TrailName = "WeaponTrail";

    /// <summary>Cards whose weapon is made: reinforcements come to <see cref="SetWeapon"/> again after a replay.</summary>
    readonly HashSet<BattleCard> _armed = [];

    /// <summary>Where swords of a fixed look are on cards of the viewer's side and of the other one.</summary>
    static readonly FrozenDictionary<HeldWeapon, Vector3[]> Swords = new Dictionary<HeldWeapon, Vector3[]>
    {
        [HeldWeapon.Tressik] = [new(-0.325f, 0.155f, 0.15f), new(0.25f, -0.55f, -0.1f)],
        [HeldWeapon.RiotControlBaton] = [new(-0.01f, -0.235f, 0.36f), new(0, -0.585f, -0.1f)],
        [HeldWeapon.Tonfa] = [new(-0.5f, 0, 0.1f), new(-0.5f, 0, -0.1f)],
        [HeldWeapon.WoodenStaff] = [new(-0.167f, 0.34f, 0.1f), new(0.236f, -0.585f, -0.1f)],
        [HeldWeapon.Obrelle] = VOSSEL_POS,
    }.ToFrozenDictionary();

    /// <summary>Gives the card in this cell its weapon.</summary>
    public void SetWeapon(int side, int row, int column)
    {
        // An empty cell ends the test before Add runs. Add returns false for a card seen before,
        // so that card keeps the model it has.
        if (Deck[side, row, column] is not { } card || !_armed.Add(card))
            return;
        Object.Get<BattleWeaponEffectManager>()?.FindWeapon(card);
        var weapon = card.Weapon;
        // The table wins over IsBlade: a weapon listed there gets its fixed model even if it also
        // counts as a blade. Koltren isn't listed, so it can still get a blade here and its staff
        // below.
        if (weapon.Holds is { } held && Swords.TryGetValue(held, out var places))
            SetSword(card, held, places);
        else if (weapon.IsBlade)
            CreateVossel(card);
        if (weapon.Holds == HeldWeapon.Koltren)
            SetStaff(card);
    }

    void CreateVossel(BattleCard card)
    {
        var model = BladeModel.Of(card.weaponCategory);
        var weapon = Arm(card, GetVosselPath(card.weaponCategory), model.Places);
        weapon.Name = model.Name;
        // Only the viewer's side leans; the other side is turned to face it, except for
        // double-ended models.
        weapon.LocalAngles = card.ally_enemy_flag ? new Vector3(model.Tilt, 0, 0) : new Vector3(0, model.TurnsRound ? 180 : 0, 0);
        weapon.LocalScale = model.Scale ?? weapon.LocalScale;
        SetVosselParams(card, model);
    }

    static string GetVosselPath(WEAPON_CATEGORY category) => BladeModel.Of(category).Template;

    static void SetVosselParams(BattleCard card, BladeModel model) =>
        SetVosselMaterial(card, model, model.HuesOf(card.Weapon));

    /// <param name="colors">The colours, one for each blade of the model.</param>
    static void SetVosselMaterial(BattleCard card, BladeModel model, Hue[] colors)
    {
        // Parts, colours, trails and trail pictures share the order of model.Blades, so index i
        // means the same blade in each. With Four, blades 0 and 3 take the weapon's first colour,
        // 1 and 2 green.
        var parts = Array.ConvertAll(model.Blades, blade => card.weapon_obj.Find(blade.Path)!);
        for (int i = 0; i < parts.Length; i++)
            parts[i].Get<Quad>()!.texture = BladePicture($"{colors[i]}");
        card.weapon_trail_obj = Array.ConvertAll(parts, static part => part.Find<Trail>(TrailName)!);
        // Green, for example, gives VosselGreen for the blade and VosselGreenEffect for its trail.
        card.trail_texture = Array.ConvertAll(colors, static color => BladePicture($"{color}Effect"));
        card.effect_weapon_anim = card.weapon_obj.Find<Animator>(model.Animated)!;
        card.effect_weapon_anim.speed = VOSSEL_SPEED;
        StayDark(card);
    }

    void SetSword(BattleCard card, HeldWeapon held, Vector3[] places)
    {
        var weapon = Arm(card, $"Prefab/Battle/{held}", places);
        weapon.LocalAngles = card.ally_enemy_flag ? new Vector3(330, 0, 0) : new Vector3(0, 180, 0);
        card.effect_weapon_anim = weapon.Find<Animator>("Body")!;
        card.weapon_trail_obj = [weapon.Find<Trail>($"Body/{TrailName}")!];
        // With no pictures here, the pairing in InitVosselTrail yields nothing, and the trail
        // keeps its template's texture.
        card.trail_texture = [];
        StayDark(card);
    }

    /// <summary>Puts a model in place of the one that the card has.</summary>
    SceneObject Arm(BattleCard card, string template, Vector3[] places)
    {
        // The old object goes first, so references to it or its parts must be fetched anew from
        // the returned one.
        card.weapon_obj.Destroy();
        var weapon = card.weapon_obj = World.Templates.Copy(template, card.obj_card);
        weapon.LocalPosition = places[card.Side];
        weapon.Tag = card.ally_enemy_flag ? "Player" : "Enemy";
        return weapon;
    }

    /// <summary>Alone, or beside a blade.</summary>
    void SetStaff(BattleCard card)
    {
        if (card.Weapon.IsBlade)
        {
            card.weapon_obj.LocalPosition = card.ally_enemy_flag ? new Vector3(0.3f, 0.3f, 0.2f) : VOSSEL_POS[1];
            // The staff's animator goes into the additional field, so the blade's stays in
            // effect_weapon_anim, and weapon_obj still refers to the blade.
            var second = AddStaff(card, out card.effect_weapon_anim_add);
            second.Name = "WeaponKoltren";
            second.LocalAngles = new Vector3(0, card.ally_enemy_flag ? 180 : 45, 0);
            return;
        }

        card.weapon_obj.Destroy();
        var staff = card.weapon_obj = AddStaff(card, out card.effect_weapon_anim);
        staff.LocalAngles = new Vector3(0, 180, 0);
        if (card.ally_enemy_flag)
            return;
        // Overrides the depth of 0.25 set by AddStaff, which the viewer's side keeps.
        staff.LocalPosition = new Vector3(0, 0, -0.25f);
        staff.LocalScale *= 0.8f;
    }

    SceneObject AddStaff(BattleCard card, out Animator animator)
    {
        var staff = World.Templates.Copy(KOLTREN_WEAPON_PATH, card.obj_card);
        staff.LocalPosition = new Vector3(0, 0, 0.25f);
        var body = staff.Find("Body")!;
        animator = body.Get<Animator>()!;
        // The staff is hidden by zero opacity, not by the Invisible state that StayDark uses.
        BattleUtil.SetAlpha(body.Get<Quad>(), 0);
        return staff;
    }

    /// <summary>Blades are lit when the battle begins, their trails when the lines meet.</summary>
    static void StayDark(BattleCard card)
    {
        card.effect_weapon_anim.Restart("Invisible");
        InitVosselTrail(card);
    }

    static void InitVosselTrail(BattleCard card)
    {
        card.trail_obj = Array.ConvertAll(card.weapon_trail_obj, static trail => trail.Object);
        card.ShowTrails(false);
        // Zip stops at the shorter array, so fewer pictures than trails leave the remaining trails
        // unchanged.
        foreach (var (trail, picture) in card.weapon_trail_obj.Zip(card.trail_texture))
            trail.texture = picture;
    }

    static Picture BladePicture(string name) => World.The<Pictures>()[$"2DImage/Battle/Effect/Vossel{name}"];
}
