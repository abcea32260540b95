namespace Orvo.Battle;

/// <summary>Names of objects, templates, pictures and materials that the battle looks up.</summary>
public static partial class BattleDefine
{
    /// <summary>First words of everything in a script that exists once for each side.</summary>
    public static readonly string[] SIDE = ["owner", "enemy"];

    /// <summary>The groups under "3D/Card", by side.</summary>
    public static readonly string[] GROUP_NAME = ["Card_Ally", "Card_Enemy"];

    public const string CARD_PARENT_PATH = "Card/";

    public const string BG_BLACK = "Content/Battle/HUD/Black",
        BG_GRAY_UP_OVERLAY = "Content/Battle/Gray/Up",
        BG_GRAY_DOWN_OVERLAY = "Content/Battle/Gray/Down",
        BG_BLACK_OVERLAY = "Content/Battle/Black",
        IMAGE_BATTLE_STRENGTH = "Content/Battle/HUD/BattleStrength",
        IMAGE_PANEL = "Content/Battle/HUD/SkillPanel",
        IMAGE_CUTIN = "Content/Battle/HUD/Cutin",
        SUPPORT_CARD_OBJ_PATH = "Content/Battle/HUD/SupportCard",
        IMAGE_BG = "Main Camera/Background";

    public const string IMAGE_CUTIN_STAR = "2DImage/Battle/UI/CutinStar",
        IMAGE_CUTIN_STAR_BLUE = "2DImage/Battle/UI/CutinStarBlue",
        IMAGE_CUTIN_STAR_RED = "2DImage/Battle/UI/CutinStarRed",
        IMAGE_PANEL_BLUE = "2DImage/Battle/UI/BattlePanelBlue",
        IMAGE_PANEL_RED = "2DImage/Battle/UI/BattlePanelRed",
        IMAGE_DEFAULT_CARD = "2DImage/Card/ThumbCardEmpty",
        NOISE_TEXTURE_PATH = "2DImage/Battle/Effect/Noise";

    /// <summary>The number of the site follows.</summary>
    public const string IMAGE_BG_PATH = "BattleBg00";

    public const string EFFECT_CARD_PATH = "Prefab/Battle/EffectCard",
        RIZIZOVO_LASER_PATH = "Prefab/Battle/RizizovoLaser",
        PALLISK_LASER_PATH = "Prefab/Battle/PalliskLaser",
        DRUMHALT_PATH = "Prefab/Battle/Drumhalt",
        KOLTREN_WEAPON_PATH = "Prefab/Battle/Koltren3D",
        LEADER_SKILL_EFFECT_PATH = "Prefab/Battle/Leader";

    public const string SHADER_TRANSPARENT = "Battle/Transparent",
        SHADER_ADDITIVE = "Battle/Additive",
        SHADER_CLOAKING_DEVICES = "Battle/NoiseScroll";
}
