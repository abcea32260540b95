/*
 * Names the numbers by which battles refer to the looks of skills. The numbers are data shared
 * with battle scripts, so a member must keep its value, while its place in the list has no effect.
 * Gaps are not free to fill without a look at the table of additional skills, which covers the
 * numbers not named here.
 */
namespace Orvo.Battle;

static partial class BattleDefine
{
    /// <summary>The looks of skills. Other numbers are looked up in the table of additional skills.</summary>
    public enum EFFECT_TYPE
    {
        // Values of cards go up or down
        ATK_UP = 1,
        DEF_UP = 2,
        /// <summary>
        /// Down is two above up for the same value: attack 1 and 3, defence 2 and 4, accuracy 5 and
        /// 7, evasion 6 and 8.
        /// </summary>
        ATK_DOWN = 3,
        DEF_DOWN = 4,
        ACC_UP = 5,
        EVA_UP = 6,
        ACC_DOWN = 7,
        EVA_DOWN = 8,
        ATK_TIME_UP = 9,
        REFLECT_BLASTER = 10,

        // From leaders and abilities
        ALL_UP = 20,
        SELF_ALL_UP_HALVARO = 21,
        SELF_ALL_UP_RENNOCH = 22,
        THE_GRAND_MASTER = 23,
        ASHKARN_DICTATOR = 24,
        EVA_UP_ACCELERATE = 25,
        COUNTER_EVA_UP = 26,
        SCAPEGOAT_ATK_DOWN = 28,
        ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT = 40,
        ALL_ATK_DOWN = 50,
        EVA_UP_BY_ON_SIDE_COUNT = 60,

        // Skills with a show of their own
        SKILLEFFECT_CUT = 100,
        TURNSKILLEFFECT_CUT = 101,
        SELF_DESTRUCT = 102,
        /// <summary>
        /// The weapon of the same name has 181, so a cast between the two enums does not find its
        /// partner.
        /// </summary>
        RIZIZOVO = 103,
        DECOY_EVA_UP = 104,
        PREDATOR = 105,
        VOSSEL_DANCE = 106,
        CONCENTRATED_FIRE = 107,
        DEF_EVA_UP = 108,
        ATK_ACC_EVA_UP_DEF_DOWN = 109,
        DEF_EVA_UP_FOR_VOSSEL = 110,
        SHIELD = 111,
        RESURRECTION = 113,
        CALL_UNION_REINFORCEVEHICLE = 114,
        CLOAKING_DEVICES = 118,
        SHOCK_PUSH = 119,
        ATK_ACC_DOWN_LIGHTSIDETWICE = 120,
        BODY_GUARD = 121,
        DUAL_RANGE = 124,
        REGENERATE = 125,
        STRENGTH_IN_NUBERS = 126,
        PAIN_FOR_POWER = 127,
        BARRAGE = 128,
        DAUNTLESS_HEROINE = 129,
        DEFIANT_SPIRIT = 130,
        DANGEROUS_SURVIVOR = 131,
        FRIENDLY_FIRE = 133,
        GLUDGE_OF_REVENGE = 149,
        COVERT_ACTION = 157,

        // Played by the battle itself
        ENTRY = 100001,
        LEADER = 100002,
        LEADER_VEHICLE = 100003,
        STUN = 100004,
        DAMAGE_SAVER = 100005,
        DIE_LEADER = 100006,
        SKILL = 100007,
        DESTINY = 100008,
        PARRY = 100009,
        VEHICLE_AVOID = 100010,
        EXPLOSION = 100011,
    }
}
