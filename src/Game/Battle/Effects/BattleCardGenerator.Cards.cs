namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using SkiaSharp;
using static BattleDefine;

/// <summary>Single cards: what they are made of, how large they are and where they stand.</summary>
public sealed partial class BattleCardGenerator
{
    const float CARD_ANIMATION_SPEED = 2;

    /// <summary>A giant fills its whole side.</summary>
    static readonly Vector3 CreatureScale = new(6.21f, 2.1f, 1), CreaturePlace = new(0, 0.3f, -4.15f);

    BattleCard CreateCard(Json unit, int id)
    {
        var data = _battle.cardList[ToInt(unit["card_id"])];
        bool isVehicle = ToInt(data["type"]) == (int)CARD_TYPE.CARD_TYPE_VEHICLE;
        var root = World.Templates.Copy(isVehicle ? "Prefab/Battle/Vehicle" : "Prefab/Battle/Card", null);
        root.LocalTurn = new Vector3(45, 0, 0);
        root.Name = data["name"].Text ?? "";

        var card = root.Add<BattleCard>();
        Bind(card, root);
        card.unitID = id;
        card.cardID = ToInt64(data["card_id"]);
        card.thumb = data["thumb"].Text ?? "";
        card.size = new Vector2(Math.Max(1, ToInt(data["size_x"])), Math.Max(1, ToInt(data["size_y"])));
        card.cardType = (CARD_TYPE)ToInt(data["type"]);
        card.weaponType = (WEAPON_TYPE)ToInt(data["weapon_type"]);
        card.motionType = (MOTION_TYPE)ToInt(data["motion_type"]);
        card.attribute = (ATTRIBUTE)ToInt(data["attribute"]);
        card.stackable = ToInt(data["stackable"]) == 1;
        (card.maxHp, card.initHp) = (ToInt(data["max_hp"]), ToInt(unit["init_hp"]));
        card.stackNum = card.initStackNum = ToInt(unit["stack"]);
        card.dispmode = (ICON_DISP_MODE)ToInt(unit["disp_mode"]);
        card.texture = World.The<Pictures>()[IMAGE_DEFAULT_CARD];

        card.hp_bar.LocalScale = card.hp_bar_red.LocalScale = new Vector3(card.initHp / (float)Math.Max(1, card.maxHp), 1, 1);
        card.hp_bar.Parent!.IsActive = card.initHp < card.maxHp;
        return card;
    }

    static void Bind(BattleCard card, SceneObject root)
    {
        card.obj = root;
        card.obj_card = root.Find(CARD_PARENT_PATH)!;
        card.obj_card_anim = card.obj_card.Get<Animator>()!;
        card.obj_card_anim.speed = CARD_ANIMATION_SPEED;
        card.obj_card_anim.Play("Invisible");
        card.hp_bar = root.Find("HP/Controller")!;
        card.hp_bar_red = root.Find("HP/Controller_Red")!;
        card.effect_obj = card.obj_card.Find("EffectCard")!;
        card.effect_anim = card.effect_obj.Get<Animator>()!;
        card.weapon_obj = card.obj_card.Find("EffectWeapon")!;
        card.effect_weapon_anim = card.weapon_obj.Get<Animator>()!;
        card.effect_obj.IsActive = card.weapon_obj.IsActive = false;
        card.plus_status.anim = card.obj_card.Find<Animator>("PlusStatus")!;
        card.minus_status.anim = card.obj_card.Find<Animator>("MinusStatus")!;
    }

    /// <summary>Gives a vehicle the shape of its picture, and its life bar the shape that all have.</summary>
    void ShapeVehicle(BattleCard card)
    {
        float width = Math.Max(1, card.texture!.Size.Width), height = Math.Max(1, card.texture.Size.Height);
        var scale = width < height ? new Vector3(width / height, 0.7f, 1) : new Vector3(1, 0.7f * height / width, 1);
        var gauge = card.hp_bar.Parent!;
        gauge.LocalScale *= width < height
            ? new Vector3(height / width, CARD_RATIO, 1)
            : new Vector3(1, CARD_RATIO * width / height, 1);
        gauge.LocalScale /= VEHICLE_SCALE;
        card.obj.LocalScale = scale * VEHICLE_SCALE;
        if (!_isDisableVehicleScale && card.size.X == card.size.Y)
            card.obj.LocalScale *= card.size.X * _vehicleScale;

        card.vehicle_effect_anim = new Animator[(int)(card.size.X * card.size.Y)];
        for (int i = 0; i < card.vehicle_effect_anim.Length; i++)
        {
            var blast = World.Templates.Copy(EFFECT_CARD_PATH, card.obj_card);
            (blast.LocalPosition, blast.LocalRotation) = (new Vector3(0, 0, -0.1f), Quaternion.Identity);
            card.vehicle_effect_anim[i] = blast.Get<Animator>()!;
        }
    }

    /// <summary>A great creature that stands for its whole side fills it. Among others it is a card like them.</summary>
    bool IsGiant(BattleCard card, int side)
    {
        if (card.weaponType != WEAPON_TYPE.HUGE_CREATURE)
            return false;
        foreach (var other in Deck)
        {
            if (other != null && other != card && other.ally_enemy_flag == (side == 0))
                return false;
        }

        return true;
    }

    static void Grow(BattleCard card)
    {
        const float top = 0.14f;
        card.obj.LocalPosition = CreaturePlace;
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
            return;
        card.obj.LocalScale = CreatureScale;
        card.hp_bar.Parent!.LocalScale *= new Vector3(0.5f, 0.5f, 1);
        card.weapon_obj.LocalScale *= BattleEffectManager.RoundOn(card);

        // The wide face shows the head, not the whole picture drawn out.
        var scale = card.obj_card.WorldScale;
        float high = card.texture!.Size.Width / (float)card.texture.Size.Height * scale.Y / scale.X;
        if (high < 1 - top)
            card.obj_card.Get<Quad>()!.Part = SKRect.Create(0, top, 1, high);
    }

    void PutOnBoard(BattleCard card, BattleCell cell)
    {
        Join(card, cell.Side);
        _billboard?.Add(card.obj);
        card.obj.LocalPosition = CardPlace.Of(card, cell);
        if (IsGiant(card, cell.Side))
            Grow(card);
        if (card.motionType == MOTION_TYPE.FLOAT)
        {
            SetShadow(card, GROUP_NAME[cell.Side]);
            if (Object.Get<BattleCardAction>() is { } action)
                action.StartRoutine(action.MotionFloat(card));
        }

        SetLeaderEffect(card);
        SetWeapon(cell.Side, cell.Row, cell.Column);
        SetStack(card);
        SetIcon(card);
    }

    /// <summary>A reinforcement waits unseen. The rest comes when it enters.</summary>
    void PutAside(BattleCard card)
    {
        Join(card, card.ally_enemy_flag ? 0 : 1);
        SetStack(card);
        card.obj.IsActive = false;
    }

    void Join(BattleCard card, int side)
    {
        var turn = card.obj.Rotation;
        card.obj.SetParent(World.Find($"3D/Card/{GROUP_NAME[side]}"));
        card.obj.Rotation = turn;
        card.obj.Tag = side == 0 ? "Player" : "Enemy";
    }

    /// <summary>Blue is the viewer's side, like its name plate and its ground, whoever stands on it.</summary>
    static Color FrameOf(BattleCard card) => Color.Parse(card.ally_enemy_flag ? "#62BFF2" : "#FF7A66");
}
