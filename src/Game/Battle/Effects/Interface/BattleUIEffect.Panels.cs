namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The panel of skills: it names a skill or a bonus, and then says what it does.</summary>
public partial class BattleUIEffect
{
    /// <summary>Seconds for which the panel shows a name, and then as long its text.</summary>
    const float SKILL_TITLE_TO_TEXT_TIME = 3;

    /// <summary>Seconds until the next panel.</summary>
    const float SKILL_NEXT_SKILL_TIME = 1;

    /// <summary>The type of a skill that makes its own side stronger.</summary>
    const int Stronger = 1;

    /// <summary>The type of a skill that makes the other side weaker.</summary>
    const int Weaker = 2;

    /// <summary>Tells of a skill or a bonus.</summary>
    public IEnumerator<Wait> RisePanel(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        bMgr.ShowBattleStrength();
        if (panel.kind[0] == "max_attack0")
            yield break;
        Array.ForEach(_lamps, static lamps => lamps.BeginPanel());
        var card = panel.scenarioDic is { } skill ? ShowCardSkill(panel, skill) : null;
        if (panel.scenarioDic == null)
            ShowBonus(panel);
        int? side = card != null ? card.Side : (_lamps[0].IsLit, _lamps[1].IsLit) switch { (true, false) => 0, (false, true) => 1, _ => null };
        yield return Wait.All(ShowPanel(panel, card, side));
    }

    /// <summary>Tells of an ability that holds for the whole battle.</summary>
    public IEnumerator<Wait> SupportAbilityProc(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        Array.ForEach(_lamps, static lamps => lamps.BeginPanel());
        PlaySound("se_battle_skill");
        yield return Wait.All(ShowPanel(panel, null, panel.side));
    }

    /// <param name="card">The card whose picture is shown, if any.</param>
    /// <param name="side">The side in whose colour the panel is. Null when it tells of both.</param>
    IEnumerator<Wait> ShowPanel(BattleManager.PanelValue panel, BattleCard? card, int? side)
    {
        try
        {
            BattlePanel.IsActive = true;
            SkillPanel.ShowCard(card);
            SkillPanel.ShowSide(side);
            SkillPanel.Title.text = panel.title;
            SkillPanel.Detail.text = "";
            panelAnim.Play("FadeIn");
            yield return Wait.All(WaitAnimation());
            panelAnim.Play("Idle");
            var source = card != null && IsOnBoard(card) ? card : null;
            Array.ForEach(_lamps, lamps => lamps.SendTrail(source));
            yield return Wait.All(WaitTime(SKILL_TITLE_TO_TEXT_TIME));
            SkillPanel.Title.text = "";
            SkillPanel.Detail.text = panel.text;
            yield return Wait.All(WaitTime(SKILL_TITLE_TO_TEXT_TIME));
            if (panel is { scenarioDic: { } skill, skillInfoDic: { } info })
                beMgr.PlayEffectList(skill, info, isBeforeBattle: true);
            panelAnim.Play("FadeOut");
            yield return Wait.All(WaitAnimation());
            yield return Wait.All(WaitTime(SKILL_NEXT_SKILL_TIME));
        }
        finally
        {
            BattlePanel.Live?.IsActive = false;
        }
    }

    /// <summary>Shows who uses a skill before the fight. A unit that has not entered yet doesn't change the strength.</summary>
    /// <returns>The unit's card. Null when there is none.</returns>
    BattleCard? ShowCardSkill(BattleManager.PanelValue panel, SkillUse skill)
    {
        int unit = skill.Unit;
        var cell = bMgr.GetDeckIndex(unit);
        PlaySound("se_battle_skill");
        if ((cell.IsOnBoard ? bMgr.GetCard(unit) : bMgr.GetEntryCard(unit)) is not { } card)
            return null;
        if (cell.IsOnBoard)
            beMgr.PlayEffect(card, EFFECT_TYPE.SKILL);

        if (panel.bsElementDic is { } change && (change.Type, cell.Side) is (Stronger, 0) or (Weaker, 1))
            StrengthPanel.Change(change.Value, isRising: change.Type == Stronger);
        if (panel.buffType == BattleManager.BuffType.Skill)
            _lamps[card.Side].LightSkill();
        return card;
    }

    /// <summary>Shows which cards a bonus makes stronger.</summary>
    void ShowBonus(BattleManager.PanelValue panel)
    {
        string[] kind = panel.kind;
        if (kind.Contains("leader"))
        {
            PlaySound("se_battle_god_fire03");
            PlaySound("se_battle_param_up");
        }

        if (kind[0] is "max_attack1" or "max_attack2")
            PlaySound("se_battle_skill");
        for (int side = 0; side < kind.Length; side++)
        {
            if (kind[side] == "leader")
                ShowLeader(side);
            else if (AttributeOf(kind[side]) is { } attribute)
                ShowAttribute(side, attribute);
        }

        if (kind[0] is "leader" or "light" or "dark" or "max_attack1")
            StrengthPanel.Change(panel.bsElementDic?.Value ?? 0, isRising: true);
    }

    void ShowLeader(int side)
    {
        if (bMgr.GetCard(bMgr.LeaderOf(side)) is not { } leader || leader.Side != side)
            return;
        beMgr.PlayEffect(leader, EFFECT_TYPE.SKILL);
        beMgr.ShowLeaderMark(side, "Up");
        _lamps[side].Light("Leader");
    }

    /// <summary>Shows the bonus on all cards that belong to their side by nature.</summary>
    void ShowAttribute(int side, ATTRIBUTE attribute)
    {
        PlaySound("se_battle_param_co");
        foreach (var card in bMgr.Deck)
        {
            if (card == null || card.Side != side || card.attribute != attribute)
                continue;
            beMgr.PlayEffect(card, attribute == ATTRIBUTE.LIGHT ? "AttLight" : "AttDark");
            _lamps[side].Light("Attribute");
        }
    }

    bool IsOnBoard(BattleCard card) => bMgr.GetDeckIndex(card.unitID).IsOnBoard;

    static ATTRIBUTE? AttributeOf(string kind) => kind switch
    {
        "light" => ATTRIBUTE.LIGHT,
        "dark" => ATTRIBUTE.DARK,
        _ => null,
    };
}
