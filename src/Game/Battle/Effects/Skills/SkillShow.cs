namespace Orvo.Battle;

using static BattleDefine;
using static BattleDefine.EFFECT_TYPE;

/// <summary>What a skill shows on the cards that it touches.</summary>
/// <param name="Kind">How it is shown.</param>
/// <param name="Effect">The name of the effect, for those that show one.</param>
/// <param name="Sound">Empty is silence.</param>
readonly record struct SkillShow(SkillShow.Way Kind, string Effect = "", string Sound = "")
{
    const string Up = "se_battle_param_up", Down = "se_battle_param_down";

    public enum Way
    {
        /// <summary>Not built in: the tables that come with battles may know it.</summary>
        Unknown,
        Nothing,

        /// <summary>An effect that plays once.</summary>
        Effect,

        /// <summary>The mark that stays for a turn.</summary>
        Mark,

        /// <summary>A mark while the battle runs and the skill is sure to help its own side, else an effect.</summary>
        MarkOrEffect,

        Cloak,

        // Each of these has a show of its own.
        Master,
        Dictator,
        Revenge,
        Station,
    }

    public static SkillShow Of(EFFECT_TYPE type) => type switch
    {
        ATK_UP or ACC_UP or EVA_UP or ALL_UP or COUNTER_EVA_UP or DECOY_EVA_UP or VOSSEL_DANCE or ATK_ACC_EVA_UP_DEF_DOWN or DUAL_RANGE or STRENGTH_IN_NUBERS
            or PAIN_FOR_POWER or BARRAGE or DAUNTLESS_HEROINE or DEFIANT_SPIRIT or DANGEROUS_SURVIVOR => new(Way.MarkOrEffect, "SkillUpAttack", Up),
        DEF_UP or SCAPEGOAT_ATK_DOWN or BODY_GUARD => new(Way.MarkOrEffect, "SkillUpDefence", Up),
        REFLECT_BLASTER or SELF_ALL_UP_HALVARO or SELF_ALL_UP_RENNOCH or CONCENTRATED_FIRE => new(Way.Effect, "SkillUpAttack", Up),
        ATK_DOWN or ACC_DOWN or EVA_DOWN or ALL_ATK_DOWN or SKILLEFFECT_CUT or ATK_ACC_DOWN_LIGHTSIDETWICE => new(Way.Effect, "SkillDownAttack", Down),
        DEF_DOWN or TURNSKILLEFFECT_CUT => new(Way.Effect, "SkillDownDefence", Down),
        EVA_UP_ACCELERATE => new(Way.Effect, "Accelerate", "se_evolve_eff2"),
        ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT or EVA_UP_BY_ON_SIDE_COUNT or DEF_EVA_UP or DEF_EVA_UP_FOR_VOSSEL or SHIELD => new(Way.Mark),
        THE_GRAND_MASTER => new(Way.Master),
        ASHKARN_DICTATOR => new(Way.Dictator, Sound: Down),
        GLUDGE_OF_REVENGE => new(Way.Revenge, Sound: Down),
        RIZIZOVO => new(Way.Station),
        PREDATOR => new(Way.Effect, "Grolmaw"),
        FRIENDLY_FIRE => new(Way.Effect, "Confuse"),
        CLOAKING_DEVICES or COVERT_ACTION => new(Way.Cloak),
        RESURRECTION or CALL_UNION_REINFORCEVEHICLE or SHOCK_PUSH => new(Way.Nothing),
        ENTRY or LEADER or LEADER_VEHICLE or STUN or DIE_LEADER or SKILL or DESTINY or PARRY => new(Way.Effect, CardEffects.GetEffectCardName(type)),
        _ => new(Way.Unknown),
    };
}
