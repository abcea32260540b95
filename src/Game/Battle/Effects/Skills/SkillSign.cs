/*
 * Maps a skill type to the path of an icon with a single switch and keeps no state. Raising and
 * lowering the same value share an icon, as ACC_UP and ACC_DOWN do, so the result tells what is
 * touched but not in which direction.
 */
namespace Orvo.Battle;

using static BattleDefine;
using static BattleDefine.EFFECT_TYPE;

/// <summary>The sign that tells skills apart: most share the same arrows.</summary>
static class SkillSign
{
    /// <summary>
    /// The switch binds tighter than the plus, so the prefix goes before the result of every arm:
    /// DEF_DOWN gives "icon/shield". A type without an arm of its own gets "icon/blade" and raises
    /// no error.
    /// </summary>
    public static string Of(EFFECT_TYPE type) => "icon/" + type switch
    {
        ACC_UP or ACC_DOWN => "target",
        EVA_UP or EVA_DOWN or EVA_UP_BY_ON_SIDE_COUNT => "speed",
        DEF_UP or DEF_DOWN or SHIELD => "shield",
        ATK_DOWN => "weaken",
        ALL_UP => "star",
        SELF_ALL_UP_HALVARO => "medal",
        SELF_ALL_UP_RENNOCH => "trophy",
        THE_GRAND_MASTER or ASHKARN_DICTATOR => "leader",
        COUNTER_EVA_UP => "swap",
        SCAPEGOAT_ATK_DOWN => "robot",
        ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT => "guild",
        ALL_ATK_DOWN => "axes",
        SKILLEFFECT_CUT => "skill",
        TURNSKILLEFFECT_CUT => "time",
        REFLECT_BLASTER => "back",
        DECOY_EVA_UP => "eye",
        VOSSEL_DANCE => "battle",
        CONCENTRATED_FIRE => "cannon",
        DEF_EVA_UP => "hull",
        ATK_ACC_EVA_UP_DEF_DOWN => "boost",
        DEF_EVA_UP_FOR_VOSSEL => "lock",
        ATK_ACC_DOWN_LIGHTSIDETWICE => "lantern",
        BODY_GUARD => "gate",
        DUAL_RANGE => "route",
        STRENGTH_IN_NUBERS => "ally",
        PAIN_FOR_POWER => "heart",
        BARRAGE => "bolt",
        DAUNTLESS_HEROINE => "wheel",
        DEFIANT_SPIRIT => "up",
        DANGEROUS_SURVIVOR => "warn",
        GLUDGE_OF_REVENGE => "scout",
        _ => "blade",
    };
}
