namespace Orvo.Battle;

/// <summary>Sizes and places of marks and effects.</summary>
public static partial class BattleDefine
{
    /// <summary>The place of a leader's mark, by side.</summary>
    public static readonly Vector3[] LEADER_SKILL_EFFECT_POS = [new(0, 0.7f, -3.5f), new(0, 0.7f, -4.5f)];

    /// <summary>The size of the mark of a stunned card.</summary>
    public const float STUN_SCALE = 2.1f;

    /// <summary>The opacity of that mark on a card that also shows raised strength.</summary>
    public const float STUN_ALPHA = 0.5f;

    /// <summary>The size of the explosion in which a card destroys itself.</summary>
    public const float SELF_DESTRUCT_EXPLOSION_SCALE = 3;

    /// <summary>The size of effects on cards.</summary>
    public static readonly Vector3 CARD_EFFECT_SCALE = new(2.4f, 1.7f, 1);

    /// <summary>The size of a healing on a card.</summary>
    public static readonly Vector3 RECOVER_CHARACTER_BASE_SCALE = new(2.4f, 1.7f, 1);

    /// <summary>The size of a healing on a vehicle, for each cell that it covers.</summary>
    public const float RECOVER_VEHICLE_SCALE = 0.54f;

    /// <summary>The place of a blade on its card, by side.</summary>
    public static readonly Vector3[] VOSSEL_POS = [new(0, 0.31f, 0.15f), new(0, -0.4f, -0.1f)];

    public static readonly Vector3 ICON_SCALE = new(2, 1.6f, 1),
        ICON_ALLY_POS = new(0.45f, 0.45f, -0.1f),
        ICON_VEHICLE_CUSTOMIZED_POS = new(0.45f, 0.45f, -0.1f),
        ICON_EPC_POS = new(-0.4f, 0.45f, -0.1f),
        ICON_EPC_STACK_POS = new(0.4f, 0.45f, -0.1f),
        ICON_STACK_POS = new(-0.35f, 0.4f, -0.1f),
        ICON_STACK_SCALE = new(0.5f, 0.2f, 1);

    /// <summary>How large the flash of a card grows in a cut-in.</summary>
    public const float EF_CARD_BLINK_SCALE = 1.5f;

    /// <summary>The height at which the number appears that tells how a side's strength changes.</summary>
    public const float EF_BATTLE_STRENGTH_POS1_INIT = 12;

    /// <summary>The height to which this number rises.</summary>
    public const float EF_BATTLE_STRENGTH_POS1 = 27;

    /// <summary>The height that decides how far it falls when the side grows weaker.</summary>
    public const float EF_BATTLE_STRENGTH_POS2 = -3;

    /// <summary>The opacity of the marks that stay on a card for a turn.</summary>
    public const float POWER_UP_ALPHA = 0.5f;
}
