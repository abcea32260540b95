namespace Orvo.Battle;

/// <summary>Values that the replay doesn't read: its templates and animation states hold their own. Changing one here changes nothing.</summary>
public static partial class BattleDefine
{
    public const string EXTENSION = "_ms.png", VEHICLE_EXTENSION = ".png";

    public const string BTN_PAUSE_LABEL = "Content/Battle/Button/Pause/Label",
        SPEED_SLIDER = "Content/Battle/HUD/Slider",
        IMAGE_SHADOW = "2DImage/Battle/Other/Shadow",
        IMAGE_HP_DAMAGE_GAUGE = "2DImage/Battle/Other/GaugeDamage",
        IMAGE_HP_GAUGE = "2DImage/Battle/Other/GaugeDamageHp",
        EFFECT_WEAPON_PATH = "Prefab/Battle/EffectWeapon";

    public const int WAIT_FRAME_NUM = 15, ENTRY_FRAME_NUM = 20, TEXT_TITLE_TO_TEXT_FRAME_NUM = 45, TEXT_END_TEXT_FRAME_NUM = 60;
    public const int EF_DEAD_FRAME_NUM = 20, EF_RISE_FRAME_NUM = 15, EF_RISE_PANEL_FRAME_NUM = 20, EF_CUTIN_FRAME_NUM = 300;
    public const int EF_DAMAGE_FRAME_NUM = 15, EF_DAMAGE_VEHICLE_FRAME_NUM = 20, EF_AVOID_FRAME_NUM = 12;
    public const float EF_RISE_PANEL_TIME = 0.5f, EF_POP_HP_FRAME_NUM = 30;

    public const int SPEED_SLIDER_POS = 150, IMAGE_PANEL_FY = 10, IMAGE_PANEL_TY = 30;
    public const int IMAGE_BATTLE_STRENGTH_FX = 0, IMAGE_BATTLE_STRENGTH_FY = -80, IMAGE_BATTLE_STRENGTH_TX = 0, IMAGE_BATTLE_STRENGTH_TY = -60;
    public const float EF_AVOID_UP_POS = 1, EF_AVOID_SLIDE_POS = 0.4f, EF_POP_HP_POS = 0.5f, PANEL_TEXT_CARD_SKILL_POS = -90;

    public static readonly Vector3[] VOSSEL_CROSS_POS = [new(0, 0.42f, 0), new(0, -0.4f, -0.1f)];
}
