namespace Orvo.Gallery;

using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.EFFECT_TYPE;

/// <summary>Every skill at its best moment: on the left as one that may fail, on the right as a sure one of the opponent.</summary>
static class SkillStates
{
    [State("Skills")]
    static IEnumerable<State> All() => Enum.GetValues<EFFECT_TYPE>().Select(skill => new State($"{(int)skill:000000} {skill}", stage =>
    {
        var duel = new SampleDuel { Distance = 1, Caption = $"{(int)skill}: {skill}" };
        duel.AddSkill(skill, side: 0, column: 1, aim: 2, chance: 50);
        duel.AddSkill(skill, side: 1, column: 3, aim: 4, chance: 100);
        return duel.Show(stage, skill is RIZIZOVO ? 14 : skill is PARRY or VEHICLE_AVOID or EXPLOSION or SELF_DESTRUCT or SHOCK_PUSH ? 5 : 9);
    }));
}
