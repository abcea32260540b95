namespace Orvo.Server;

/// <summary>What happened in one turn, in the words of the script that clients replay.</summary>
sealed class BattleTurn
{
    public List<Step> Moves { get; } = [];

    public List<Arrival> Arrivals { get; } = [];

    public List<Deed> Deeds { get; } = [];

    public List<SkillUse> Skills { get; } = [];

    public List<SupportUse> Supports { get; } = [];
}

sealed record Step(int Unit, int Row, int Column);

sealed record Arrival(int Unit, int Row, int Column, ArrivalKind Kind);

/// <summary>An attack or a healing with all it did; the first result is the one aimed at.</summary>
sealed record Deed(int Unit, List<Outcome> Results);

/// <summary>What is left of the target afterwards. <see cref="Lives"/> is 0 exactly when it has fallen.</summary>
sealed record Outcome(int Target, Effect Effect, int Amount, int Gauge, int Lives);

/// <param name="Skill">place in the battle's list of skills</param>
sealed record SkillUse(int Skill, int Unit, int[] Targets);

sealed record SupportUse(int Team, SupportAbility Ability, int[] Targets);

enum ArrivalKind
{
    Ally = 0,
    Intruder = 1,
    EnemyReinforcement = 2,
    Reinforcement = 3,
}

/// <summary>The numbers by which clients know what a blow did.</summary>
enum Effect
{
    None = 0,
    Recover = 1,
    Avoid = 2,
    Damage = 3,
    Defeat = 4,
    ReflectDamage = 5,
    ReflectDefeat = 6,
    StunByShock = 7,
    StunByBlaster = 8,
    StunByIonCannon = 9,
    SelfDestruct = 10,
    SelfDestructDefeat = 11,
    ReflectAvoid = 12,
    ShockPushDamage = 13,
    ShockPushDefeat = 14,
    DieTogetherDefeat = 15,
    PredationDefeat = 16,
    DefendByRayShield = 17,
    StunWithoutEffect = 901,
    WithoutEffect = 999,
}
