namespace Orvo.Battle;

using static BattleDefine;
using static BattleDefine.EFFECT_TYPE;

/// <summary>What tells one skill from another: most share the same arrows and marks.</summary>
/// <param name="Emblem">From "Art/emblems.txt". What weakens has a broken one.</param>
/// <param name="Aura">The <see cref="Flourish"/> that brings it.</param>
sealed record SkillLook(string Emblem, string Aura, Hue Hue)
{
    /// <summary>Null for skills whose own effect says it all.</summary>
    public static SkillLook? Of(EFFECT_TYPE type) => type switch
    {
        ATK_UP => new("sword", "Blaze", Hue.Orange),
        DEF_UP => new("shield", "Dome", Hue.Blue),
        ACC_UP => new("sight", "Sight", Hue.Yellow),
        EVA_UP => new("wing", "Wind", Hue.Green),
        ATK_DOWN => new("sword-broken", "Sink", Hue.Purple),
        DEF_DOWN => new("shield-broken", "Sink", Hue.Indigo),
        ACC_DOWN => new("sight-broken", "Sink", Hue.Rose),
        EVA_DOWN => new("wing-broken", "Sink", Hue.Teal),
        ATK_TIME_UP => new("twin-swords", "Wind", Hue.Orange),
        REFLECT_BLASTER => new("mirror", "Dome", Hue.White),
        ALL_UP => new("star", "Rays", Hue.Yellow),
        SELF_ALL_UP_HALVARO => new("sun", "Rays", Hue.Orange),
        SELF_ALL_UP_RENNOCH => new("moon", "Rays", Hue.Indigo),
        THE_GRAND_MASTER => new("lotus", "Rays", Hue.Green),
        ASHKARN_DICTATOR => new("crown", "Blaze", Hue.Red),
        EVA_UP_ACCELERATE => new("chevrons", "Wind", Hue.Teal),
        COUNTER_EVA_UP => new("counter", "Whirlwind", Hue.Green),
        SCAPEGOAT_ATK_DOWN => new("mask", "Dome", Hue.Purple),
        ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT => new("banner", "Sight", Hue.Orange),
        ALL_ATK_DOWN => new("swords-broken", "Sink", Hue.Red),
        EVA_UP_BY_ON_SIDE_COUNT => new("flock", "Wind", Hue.Blue),
        SKILLEFFECT_CUT => new("spark-broken", "Drain", Hue.Purple),
        TURNSKILLEFFECT_CUT => new("hourglass-broken", "Drain", Hue.Yellow),
        RIZIZOVO => new("spark", "Charge", Hue.Red),
        DECOY_EVA_UP => new("decoy", "Echo", Hue.Teal),
        VOSSEL_DANCE => new("whirl", "Whirlwind", Hue.Blue),
        CONCENTRATED_FIRE => new("converge", "Sight", Hue.Red),
        DEF_EVA_UP => new("winged-shield", "Dome", Hue.Green),
        ATK_ACC_EVA_UP_DEF_DOWN => new("axe", "Blaze", Hue.Rose),
        DEF_EVA_UP_FOR_VOSSEL => new("sword-shield", "Dome", Hue.Teal),
        SHIELD => new("hexagons", "Dome", Hue.Yellow),
        RESURRECTION => new("phoenix", "Rays", Hue.Rose),
        CALL_UNION_REINFORCEVEHICLE => new("beacon", "Echo", Hue.Yellow),
        SHOCK_PUSH => new("palm", "Rise", Hue.Teal),
        CLOAKING_DEVICES => new("veil", "Echo", Hue.Blue),
        ATK_ACC_DOWN_LIGHTSIDETWICE => new("eclipse", "Drain", Hue.Red),
        BODY_GUARD => new("helm", "Dome", Hue.Orange),
        DUAL_RANGE => new("two-ways", "Sight", Hue.Blue),
        REGENERATE => new("cross", "Rise", Hue.Green),
        STRENGTH_IN_NUBERS => new("crowd", "Rays", Hue.Blue),
        PAIN_FOR_POWER => new("heart", "Charge", Hue.Red),
        BARRAGE => new("shells", "Charge", Hue.Yellow),
        DAUNTLESS_HEROINE => new("flame", "Blaze", Hue.Blue),
        DEFIANT_SPIRIT => new("fist", "Blaze", Hue.Yellow),
        DANGEROUS_SURVIVOR => new("skull", "Blaze", Hue.Green),
        GLUDGE_OF_REVENGE => new("eye", "Blaze", Hue.Purple),
        COVERT_ACTION => new("hood", "Echo", Hue.Purple),
        LEADER => new("crown", "Rays", Hue.Yellow),
        LEADER_VEHICLE => new("crown", "Charge", Hue.Yellow),
        DAMAGE_SAVER => new("gear", "Dome", Hue.Indigo),
        _ => null,
    };

    public void ShowOn(BattleCard card) => Flourish.Show(card, Aura, Hue.ToColor()).Bear(Emblem);
}
