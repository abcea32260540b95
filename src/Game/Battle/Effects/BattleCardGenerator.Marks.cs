namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What a card tells about its unit: marks in the corners, the number of a stack, the shadow, the leader's glow. All begin unseen.</summary>
public sealed partial class BattleCardGenerator
{
    /// <summary>How far a shadow lies behind its card.</summary>
    const float SHADOW_DIFF = 0.15f;

    static readonly Vector3 LeaderScale = new(2.5f, 1.65f, 1);

    /// <summary>May be called again after a replay.</summary>
    public void SetIcon(BattleCard card)
    {
        var marks = CardMarks.Of(card.dispmode, hasAllyIcon(card));
        if (marks.Select(static mark => mark.State).SequenceEqual(card.icon_anim_name))
            return;
        foreach (var old in card.icon_anim)
            old.Object.Destroy();
        card.icon_anim_name = [.. marks.Select(static mark => mark.State)];
        card.icon_anim = [.. marks.Select(mark => SetIconDetail(card, mark))];
    }

    /// <summary>A floating card rises and sinks over its shadow from now on.</summary>
    public void StartHovering(BattleCard card)
    {
        if (card.motionType != MOTION_TYPE.FLOAT)
            return;
        SetShadow(card, GROUP_NAME[card.Side]);
        StartRoutine(Object.Get<BattleCardAction>()!.MotionFloat(card));
    }

    /// <param name="group">"Card_Ally" or "Card_Enemy".</param>
    public void SetShadow(BattleCard card, string group)
    {
        if (!card.shadow_obj.Exists)
        {
            card.shadow_obj = World.Templates.Copy("Prefab/Battle/CardShadow", World.Find($"3D/Card/{group}/Shadow"));
            card.shadow_obj.Name = card.obj.Name;
            card.shadow_obj.LocalAngles = new Vector3(90, 0, 0);
            card.shadow_obj.LocalScale = new Vector3(2);
            card.shadow_obj.Get<Quad>()!.texture = World.The<Pictures>()["2DImage/Battle/Other/CardShadow"];
        }

        var place = card.obj.LocalPosition;
        card.shadow_obj.LocalPosition = new Vector3(place.X, 0, place.Z - SHADOW_DIFF);
        card.shadow_obj.Get<Animator>()!.Play("Invisible");
    }

    void SetStack(BattleCard card)
    {
        if (!card.stackable)
            return;
        var icon = Hang("Prefab/Battle/IconStack", "IconStack", card, ICON_STACK_POS, ICON_STACK_SCALE * Flourish.RoundOn(card));
        icon.Find<Text3D>("Text")!.text = $"{card.stackNum}";
        card.stack_icon_anim = icon.Get<Animator>()!;
        card.stack_icon_anim.Play("Invisible");
    }

    void SetLeaderEffect(BattleCard card)
    {
        if (!IsLeader(card))
            return;
        bool isCharacter = card.cardType == CARD_TYPE.CARD_TYPE_CHARACTER;
        var glow = Object.Get<BattleEffectManager>()?.PlayEffect(card, isCharacter ? EFFECT_TYPE.LEADER : EFFECT_TYPE.LEADER_VEHICLE, newObject: true);
        if (glow == null)
            return;
        var place = glow.LocalPosition;
        if (!isCharacter && card.motionType == MOTION_TYPE.GROUND)
            place.Y = -place.Y;
        glow.SetParent(card.obj_card);
        glow.LocalPosition = place;
        glow.LocalRotation = Quaternion.Identity;
        glow.LocalScale = LeaderScale;
        var light = glow.Get<Quad>()!;
        light.material = SHADER_ADDITIVE;
        light.color = Color.White.WithAlpha(0);
        card.leader_effect_obj = glow;
    }

    bool IsLeader(BattleCard card) => bMgr.LeaderOf(card.Side) == card.unitID;

    /// <summary>Helpers who arrive during the battle are marked; other reinforcements are not.</summary>
    static bool hasAllyIcon(BattleCard card) => card.entry_dispmode is ENTRY_DISP_MODE.DISP_MODE_ALLY or ENTRY_DISP_MODE.DISP_MODE_INTRUDE;

    Animator SetIconDetail(BattleCard card, CardMarks.Mark mark)
    {
        var icon = Hang("Prefab/Battle/Icon", mark.Name, card, mark.PlaceOn(card), ICON_SCALE);
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
        {
            // The face is stretched to the shape of its picture: the mark must not be.
            float ratio = card.texture!.Size.Width / (float)card.texture.Size.Height;
            icon.LocalScale *= (ratio < 1 ? new Vector3(1 / ratio, CARD_RATIO, 1) : new Vector3(1, CARD_RATIO * ratio, 1)) / VEHICLE_SCALE;
            icon.Get<Quad>()!.size /= icon.WorldScale.X; // as easy to read on a small one as on any other card
        }
        else
        {
            icon.LocalScale *= Flourish.RoundOn(card); // giants are stretched too
        }

        var animator = icon.Get<Animator>()!;
        animator.Play("Invisible");
        return animator;
    }

    SceneObject Hang(string template, string name, BattleCard card, Vector3 place, Vector3 scale)
    {
        var item = World.Templates.Copy(template, card.obj_card);
        item.Name = name;
        item.LocalPosition = place;
        item.LocalRotation = Quaternion.Identity;
        item.LocalScale = scale;
        return item;
    }
}
