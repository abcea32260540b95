namespace Orvo.Battle;

using static BattleManager;

/// <summary>Lists the panels that a battle shows before the fight and at each turn. The script decides which there are, and in which order.</summary>
sealed class BattlePanels(BattleScript script)
{
    /// <summary>Comments go on for pages after this; a panel ends there.</summary>
    const string EndOfComment = "<flashnodisp>";

    /// <summary>Lists the support cards that act in a turn. One that nobody knows ends the list.</summary>
    public IEnumerable<PanelValue> SupportCardProc(int turn)
    {
        foreach (var use in script.Scenario[turn].Supports)
        {
            var ability = Array.Find(script.Base.Sides[use.IsOwners ? 0 : 1].Abilities, ability => ability.Id == use.Ability);
            if (ability == null)
                yield break;
            yield return Describe(ability) with { buffType = BuffType.Scene, support = use };
        }
    }

    /// <summary>Lists the abilities that hold for the whole battle.</summary>
    public IEnumerable<PanelValue> SupportAbilityProc() =>
        from owner in Enumerable.Range(0, script.Base.Sides.Length)
        from ability in script.Base.Sides[owner].Abilities
        where !ability.IsSupportCard
        select Describe(ability) with { side = script.Turned(owner) };

    /// <summary>Lists the bonuses of whole sides: from a running event, by their nature, from their leaders. A bonus that no side has is left out.</summary>
    public IEnumerable<PanelValue> BattleStrengthProc()
    {
        var page = script.Variable;
        PanelValue?[] panels =
        [
            page.eventSpecialEffect == 0 ? null : IsInvokeMAL(page.textEvent[0], page.textEvent[1], static strength => strength.MaxAttack, EventKind),
            IsInvokeMAL(page.attributeBonusTitle, page.attributeBonusText, static strength => strength.Attribute, AttributeKind),
            IsInvokeMAL(page.leaderBonusTitle, page.leaderBonusText, static strength => strength.Leader, LeaderKind),
        ];
        return panels.OfType<PanelValue>();
    }

    /// <summary>Lists the skills that are used before the first turn: the first entries of the list of skills, in its order.</summary>
    public IEnumerable<PanelValue> SkillProc()
    {
        var uses = script.Scenario[0].Skills;
        for (int i = 0; i < Math.Min(uses.Length, script.Base.Skills.Length); i++)
        {
            var info = script.Base.Skills[i];
            int end = info.comment.IndexOf(EndOfComment, StringComparison.Ordinal);
            yield return new PanelValue(info.name, end < 0 ? info.comment : info.comment[..end], BuffType.Skill)
            {
                unitList = script.Unit,
                bsElementDic = ChangeBy(i),
                scenarioDic = uses[i],
                skillInfoDic = info,
            };
        }
    }

    static PanelValue Describe(SupportAbility ability) => new(ability.Title, ability.Text, BuffType.Support);

    /// <param name="bonusOf">Finds the bonus among those of a side.</param>
    /// <param name="kindOf">What the bonus is to a side, in the words that its panel knows.</param>
    /// <returns>Null when no side has it.</returns>
    PanelValue? IsInvokeMAL(string title, string text, Func<SideStrength, StrengthChange> bonusOf, Func<ScriptSide, string> kindOf)
    {
        if (!script.Base.Sides.Any(side => bonusOf(side.Strength).Applies))
            return null;
        return new PanelValue(title, text, BuffType.None)
        {
            kind = [kindOf(script.SideOf(0)), kindOf(script.SideOf(1))],
            unitList = script.Unit,
            bsElementDic = bonusOf(script.SideOf(0).Strength),
        };
    }

    string EventKind(ScriptSide side) => side == script.Base.Sides[0] ? $"max_attack{script.Variable.eventSpecialEffect}" : "";

    static string AttributeKind(ScriptSide side)
    {
        if (!side.Strength.Attribute.Applies)
            return side.Attribute;
        return side.Attribute switch { "1" => "light", "2" => "dark", _ => "neutral" };
    }

    static string LeaderKind(ScriptSide side) => side.Strength.Leader.Applies ? "leader" : "";

    /// <summary>Finds how an opening skill changes the strength. The owner's entries come first, then the enemy's, again and again.</summary>
    StrengthChange? ChangeBy(int skill)
    {
        var own = script.Base.Sides[0].Strength.Skills;
        var others = script.Base.Sides[1].Strength.Skills;
        return skill < own.Length ? own[skill] : others.ElementAtOrDefault((skill - own.Length) % Math.Max(1, others.Length));
    }
}
