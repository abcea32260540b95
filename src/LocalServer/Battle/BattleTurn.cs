namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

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

sealed record Arrival(int Unit, int Row, int Column, ENTRY_DISP_MODE Kind);

/// <summary>An attack or a healing with all it did; the first result is the one aimed at.</summary>
sealed record Deed(int Unit, List<Outcome> Results);

/// <summary>What is left of the target afterwards. <see cref="Lives"/> is 0 exactly when it has fallen.</summary>
sealed record Outcome(int Target, ACTION_RESULT Effect, int Amount, int Gauge, int Lives);

/// <param name="Skill">The skill's place in the battle's list.</param>
sealed record SkillUse(int Skill, int Unit, int[] Targets);

sealed record SupportUse(int Team, SupportAbility Ability, int[] Targets);
