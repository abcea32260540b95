namespace Orvo.Battle;

/// <summary>The numbers with which a battle script says what happens.</summary>
public static partial class BattleDefine
{
    /// <summary>Partners have cut-ins of their own above this number.</summary>
    public const int CUTIN_ID_THRESHOLD = 1000;

    /// <summary>The outcome for the owner of the script.</summary>
    public enum WIN_LOSE
    {
        LOSE = 0,
        WIN = 1,
        DRAW = 3,
    }

    /// <summary>Why the battle ended.</summary>
    public enum REASON
    {
        DESTRUCTION = 1,
        TIME_LIMIT = 2,
        TRAP = 3,
        PUNISH_LV = 4,
        PUNISH_STICK = 5,
    }

    /// <summary>The same numbers as <see cref="REASON"/>, by the names that servers give them.</summary>
    public enum WIN_LOSE_REASON
    {
        ANNIHILATION = 1,
        TURN_LIMIT = 2,
        TRAP = 3,
        PUNISHMENT_1 = 4,
        PUNISHMENT_2 = 5,
    }

    /// <summary>Scripts don't name it: an action is told by its results.</summary>
    public enum ACTION_TYPE
    {
        TYPE_ATTACK = 1,
        TYPE_RECOVER = 2,
        TYPE_SELF_DESTRUCT_ATTACK = 3,
    }

    public enum ATTRIBUTE
    {
        NONE = 0,
        LIGHT = 1,
        DARK = 2,
        NEUTRAL = 3,
    }

    public enum CARD_TYPE
    {
        CARD_TYPE_CHARACTER = 1,
        CARD_TYPE_VEHICLE = 2,
        CARD_TYPE_STACK = 3,
    }

    public enum MOTION_TYPE
    {
        GROUND = 0,
        FLOAT = 1,
    }

    /// <summary>The marks in a card's corner.</summary>
    public enum ICON_DISP_MODE
    {
        DISP_MARK_NONE = 0,
        DISP_MARK_EVENT_P = 1,
        DISP_MARK_VEHICLE_CUSTOMIZED = 2,
        DISP_MARK_EVENT_P_AND_VEHICLE_CUSTOMIZED = 3,
        DISP_MARK_ALLY = 4,
    }

    /// <summary>The further way of a shot that its target sends back or knocks away.</summary>
    public enum REFLECT_FLAG
    {
        NONE = 0,
        LAUNCH = 1,
        AVOID_VOSSEL = 2,
        AVOID_SHIELD = 3,
        DAMAGE = 4,
    }

    /// <summary>The names are sound labels.</summary>
    public enum CutinBgm
    {
        bg_cutin_opp_01 = 1,
        bg_cutin_opp_02 = 2,
        bg_durnavel = 3,
        bg_cutin_sup_02 = 5,
        bg_falmory = 7,
        bg_oldruvan = 8,
        bg_woldamere = 9,
        bg_aurentide = 11,
    }
}
