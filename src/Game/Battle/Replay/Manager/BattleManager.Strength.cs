namespace Orvo.Battle;

using static BattleDefine;

/// <summary>How strong the sides are, and the panels of what makes them stronger.</summary>
public partial class BattleManager
{
    const string MaxAttack = "max_attack", Attribute = "attribute", Leader = "leader";

    Json BattleStrength => BaseDic["battle_strength"];

    /// <param name="side">0 is the viewer's.</param>
    Json StrengthOf(int side) => BattleStrength[SIDE[ScriptSide(side)]];

    void BattleStrengthProc()
    {
        if (eventSpecialEffect != 0)
            IsInvokeMAL(MaxAttack, textEvent[0] ?? "", textEvent[1] ?? "");
        IsInvokeMAL(Attribute, attributeBonusTitle, attributeBonusText);
        IsInvokeMAL(Leader, leaderBonusTitle, leaderBonusText);
    }

    /// <summary>Queues the panel of a bonus, if either side has it.</summary>
    void IsInvokeMAL(string bonus, string title, string text)
    {
        if (!IsDispBattleStrengthPanel(bonus, 0) && !IsDispBattleStrengthPanel(bonus, 1))
            return;
        string[] kind = [KindOf(bonus, ScriptSide(0)), KindOf(bonus, ScriptSide(1))];
        AddPanel(bUiEffect.RisePanel, new(title, text, BuffType.None) { kind = kind, unitList = unitList, bsElementDic = GetDic(StrengthOf(0), bonus) });
    }

    /// <param name="owner">0 is the script's owner.</param>
    bool IsDispBattleStrengthPanel(string bonus, int owner) => GetDic(BattleStrength, SIDE[owner], bonus)["type"].ToInt() != -1;

    /// <summary>What a bonus is to one side, in the words that its panel knows.</summary>
    string KindOf(string bonus, int owner)
    {
        string attribute = BaseDic[$"{SIDE[owner]}_user_attribute"].Text!;
        return (bonus, IsDispBattleStrengthPanel(bonus, owner)) switch
        {
            (MaxAttack, _) => owner == 0 ? $"{MaxAttack}{eventSpecialEffect}" : "",
            (Leader, true) => Leader,
            (Attribute, true) => attribute switch { "1" => "light", "2" => "dark", _ => "neutral" },
            (Attribute, false) => attribute,
            _ => "",
        };
    }

    /// <summary>What an opening skill does to the strength. The owner's entries come first, then the enemy's, again and again.</summary>
    Json StrengthChange(int skill)
    {
        Json own = BattleStrength[SIDE[0]]["skill"], others = BattleStrength[SIDE[1]]["skill"];
        return skill < own.Count ? own[skill] : others[(skill - own.Count) % Math.Max(1, others.Count)];
    }

    /// <param name="hasBonuses">The panels are over, and the viewer's plate takes over the number that they have counted to.</param>
    void ShowPlates(bool hasBonuses)
    {
        if (!isViewBattleStrengthPanel)
            return;
        int own = StrengthOf(0)["org"].ToInt(), other = StrengthOf(1)["org"].ToInt();
        if (hasBonuses)
        {
            string[] bonuses = eventSpecialEffect != 0 ? [MaxAttack, Attribute, Leader] : [Attribute, Leader];
            own = bUiEffect.Strength;
            other += bonuses.Where(bonus => IsDispBattleStrengthPanel(bonus, ScriptSide(1))).Sum(bonus => StrengthOf(1)[bonus]["value"].ToInt());
        }

        _plates[0].ShowStrength(own);
        _plates[1].ShowStrength(other);
    }
}
