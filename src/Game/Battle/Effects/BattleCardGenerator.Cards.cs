namespace Orvo.Battle;

using SkiaSharp;
using static BattleDefine;

/// <summary>Single cards: what they are made of, how large they are and where they stand.</summary>
public sealed partial class BattleCardGenerator
{
    const float CARD_ANIMATION_SPEED = 2;

    /// <summary>A giant is drawn before all other cards, or it would hide those behind it.</summary>
    const int CreatureOrder = -6;

    /// <summary>A giant fills its whole side.</summary>
    static readonly Vector3 CreatureScale = new(6.21f, 2.1f, 1);

    /// <summary>The size of cards on the viewer's side and on the other one, whose cards make up for some of the distance.</summary>
    static readonly float[] FaceSize = [1.12f, 1.19f];

    static readonly Color OwnFrame = Color.Parse("#3FB0FF"), EnemyFrame = Color.Parse("#FF5A48"), LeaderFrame = Color.Parse("#FFC23C");

    BattleCard CreateCard(ScriptUnit unit, int id)
    {
        var data = unit.Card;
        bool isVehicle = data.Type == CARD_TYPE.CARD_TYPE_VEHICLE;
        var root = World.Templates.Copy(isVehicle ? "Prefab/Battle/Vehicle" : "Prefab/Battle/Card", null);
        root.LocalAngles = new Vector3(45, 0, 0);
        root.Name = data.Name;

        var card = root.Add<BattleCard>();
        Bind(card, root);
        card.unitID = id;
        card.cardID = data.Id;
        card.thumb = data.Thumb;
        card.size = new Vector2(data.Width, data.Depth);
        card.cardType = data.Type;
        card.weaponType = data.Weapon;
        card.motionType = data.Motion;
        card.attribute = data.Attribute;
        card.stackable = data.IsStackable;
        card.maxHp = data.MaxHp;
        card.initHp = unit.Life;
        card.stackNum = card.initStackNum = unit.Stacks;
        card.dispmode = unit.Marks;
        card.texture = World.The<Pictures>()[IMAGE_DEFAULT_CARD];

        card.ResetGauge();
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
    void VehicleInitialize(BattleCard card)
    {
        float width = Math.Max(1, card.texture!.Size.Width), height = Math.Max(1, card.texture.Size.Height);
        var scale = width < height ? new Vector3(width / height, 0.7f, 1) : new Vector3(1, 0.7f * height / width, 1);
        var gauge = card.hp_bar.Parent!;
        gauge.LocalScale *= width < height
            ? new Vector3(height / width, CARD_RATIO, 1)
            : new Vector3(1, CARD_RATIO * width / height, 1);
        gauge.LocalScale /= VEHICLE_SCALE;
        card.obj.LocalScale = scale * VEHICLE_SCALE;
        if (!isDisableVehicleScale && card.size.X == card.size.Y)
            card.obj.LocalScale *= card.size.X * vehicleScale;

        card.effect_obj.LocalScale = CARD_EFFECT_SCALE * Flourish.RoundOn(card);
        card.vehicle_effect_anim = new Animator[(int)(card.size.X * card.size.Y)];
        for (int i = 0; i < card.vehicle_effect_anim.Length; i++)
        {
            var blast = World.Templates.Copy(EFFECT_CARD_PATH, card.obj_card);
            blast.LocalPosition = new Vector3(0, 0, -0.1f);
            blast.LocalRotation = Quaternion.Identity;
            card.vehicle_effect_anim[i] = blast.Get<Animator>()!;
        }
    }

    /// <summary>A great creature fills its whole side, whatever its cell is.</summary>
    void Grow(BattleCard card)
    {
        if (!card.Weapon.Has(WeaponTrait.Giant))
            return;
        card.hp_bar.Parent!.LocalScale *= new Vector3(0.5f, 0.5f, 1);
        card.obj_card.Get<Quad>()!.order = CreatureOrder;
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
            return;
        card.obj.LocalScale = CreatureScale;
        card.obj_card_anim.states = "Animation/Battle/Giant";
        card.obj_card_anim.Restart("Invisible");
        card.weapon_obj.LocalScale *= Flourish.RoundOn(card);
        card.effect_obj.LocalScale *= Flourish.RoundOn(card);
        if (card.texture!.Size.Width < card.texture.Size.Height)
            AddPortrait(card);
    }

    /// <summary>An upright picture is too small for so wide a face: it stands in the middle, before a dim enlargement of itself.</summary>
    void AddPortrait(BattleCard card)
    {
        var portrait = World.Templates.Copy("Prefab/Battle/Portrait", card.obj_card);
        portrait.Index = 0;
        foreach (var part in portrait.All<Quad>())
            part.order = CreatureOrder;
        var figure = portrait.Find<Quad>("Figure")!;
        figure.texture = card.texture;
        figure.Part = SKRect.Create(0, 0.05f, 1, 0.75f);
        card.obj_card.Get<Quad>()!.Part = SKRect.Create(0, 0.5f, 1, 0.34f);
    }

    void PutOnBoard(BattleCard card, BattleCell cell)
    {
        Join(card, cell.Side);
        bBillboard?.Add(card.obj);
        card.obj.LocalPosition = CardPlace.Of(card, cell);
        Grow(card);
        card.StartPlace = card.obj.LocalPosition;
        StartHovering(card);
        SetLeaderEffect(card);
        SetWeapon(cell.Side, cell.Row, cell.Column);
        SetStack(card);
        SetIcon(card);
    }

    /// <summary>A reinforcement waits unseen. The rest comes when it enters.</summary>
    void PutAside(BattleCard card)
    {
        Join(card, card.Side);
        Grow(card);
        SetStack(card);
        card.obj.IsActive = false;
    }

    void Join(BattleCard card, int side)
    {
        var turn = card.obj.Rotation;
        card.obj.SetParent(BattleBoard.GroupOf(side));
        card.obj.Rotation = turn;
        card.obj.Tag = side == 0 ? "Player" : "Enemy";
    }

    /// <summary>The frame is blue on the viewer's side, like its name plate and its ground, whoever stands on it. Leaders have a golden one.</summary>
    void ShowFace(BattleCard card)
    {
        var face = card.obj_card.Get<Quad>()!;
        face.texture = card.texture;
        face.color = IsLeader(card) ? LeaderFrame : card.ally_enemy_flag ? OwnFrame : EnemyFrame;
        card.obj_card.Find("Foot")!.IsActive = card.motionType != MOTION_TYPE.FLOAT;
    }
}
