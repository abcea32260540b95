namespace Orvo.Battle;

/// <summary>How strong the sides are, and the panels of what makes them stronger.</summary>
public partial class BattleManager
{
    void BattleStrengthProc()
    {
        if (variableDic.eventSpecialEffect != 0)
        {
            string title = variableDic.textEvent.ElementAtOrDefault(0) ?? "", text = variableDic.textEvent.ElementAtOrDefault(1) ?? "";
            IsInvokeMAL(title, text, static side => side.MaxAttack, owner => owner == 0 ? $"max_attack{variableDic.eventSpecialEffect}" : "");
        }

        IsInvokeMAL(variableDic.attributeBonusTitle, variableDic.attributeBonusText, static side => side.Attribute, AttributeKind);
        IsInvokeMAL(variableDic.leaderBonusTitle, variableDic.leaderBonusText, static side => side.Leader,
            owner => BaseDic.Sides[owner].Strength.Leader.Applies ? "leader" : "");
    }

    /// <summary>Queues the panel of a bonus, if either side has it.</summary>
    /// <param name="kindOf">What the bonus is to a side (0 is the owner's), in the words that its panel knows.</param>
    void IsInvokeMAL(string title, string text, Func<SideStrength, StrengthChange> bonusOf, Func<int, string> kindOf)
    {
        if (!BaseDic.Sides.Any(side => bonusOf(side.Strength).Applies))
            return;
        AddPanel(bUiEffect.RisePanel, new(title, text, BuffType.None)
        {
            kind = [kindOf(ScriptSide(0)), kindOf(ScriptSide(1))],
            unitList = unitList,
            bsElementDic = bonusOf(SideOf(0).Strength),
        });
    }

    string AttributeKind(int owner)
    {
        var side = BaseDic.Sides[owner];
        if (!side.Strength.Attribute.Applies)
            return side.Attribute;
        return side.Attribute switch { "1" => "light", "2" => "dark", _ => "neutral" };
    }

    /// <summary>What an opening skill does to the strength. The owner's entries come first, then the enemy's, again and again.</summary>
    StrengthChange? StrengthChangeOf(int skill)
    {
        StrengthChange[] own = BaseDic.Sides[0].Strength.Skills, others = BaseDic.Sides[1].Strength.Skills;
        return skill < own.Length ? own[skill] : others.ElementAtOrDefault((skill - own.Length) % Math.Max(1, others.Length));
    }

    /// <param name="hasBonuses">The panels are over, and the viewer's plate takes over the number that they have counted to.</param>
    void ShowPlates(bool hasBonuses)
    {
        if (!isViewBattleStrengthPanel)
            return;
        SideStrength own = SideOf(0).Strength, other = SideOf(1).Strength;
        int bonuses = other.Attribute.Bonus + other.Leader.Bonus + (variableDic.eventSpecialEffect != 0 ? other.MaxAttack.Bonus : 0);
        _plates[0].ShowStrength(hasBonuses ? bUiEffect.Strength : own.Start);
        _plates[1].ShowStrength(hasBonuses ? other.Start + bonuses : other.Start);
    }
}
