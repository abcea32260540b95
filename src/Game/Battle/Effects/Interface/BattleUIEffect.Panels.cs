namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>The panel that names a skill or a bonus, and then says what it does.</summary>
public partial class BattleUIEffect
{
    /// <summary>For its name and then for its text; until the next panel.</summary>
    const float SKILL_TITLE_TO_TEXT_TIME = 3, SKILL_NEXT_SKILL_TIME = 1;

    /// <summary>A side grows stronger, or loses strength, by a skill.</summary>
    const int Stronger = 1, Weaker = 2;

    /// <summary>Skills and bonuses.</summary>
    public IEnumerator<Wait> RisePanel(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        bMgr.ShowBattleStrength();
        if (panel.kind[0] == "max_attack0")
            yield break;
        var lit = new (Image Lamp, BattleCard? From)?[2];
        var card = panel.scenarioDic.Exists ? ShowCardSkill(panel, lit) : ShowBonus(panel, lit);
        int? owner = card != null ? SideOf(card) : lit is [null, _] or [_, null] ? Array.FindIndex(lit, static light => light != null) : null;
        yield return Wait.All(ShowPanel(panel, card, owner, () =>
        {
            for (int side = 0; side < 2; side++)
            {
                if (lit[side] is { } light)
                    StartRoutine(SkillTrail(light.From, side, light.Lamp));
            }
        }));
    }

    /// <summary>Abilities that hold for the whole battle.</summary>
    public IEnumerator<Wait> SupportAbilityProc(BattleManager.PanelValue panel)
    {
        using var _ = CoroutineCount.Enter();
        PlaySound("se_battle_skill");
        yield return Wait.All(ShowPanel(panel, null, null, null));
    }

    /// <param name="card">Whose picture it shows.</param>
    /// <param name="side">Whose it is; null when it's everybody's.</param>
    /// <param name="begun">When the panel stands.</param>
    IEnumerator<Wait> ShowPanel(BattleManager.PanelValue panel, BattleCard? card, int? side, Action? begun)
    {
        var animator = BattlePanel.Get<Animator>()!;
        var (title, text) = (BattlePanel.Find<Text>("Title")!, BattlePanel.Find<Text>("Text")!);
        try
        {
            BattlePanel.IsActive = true;
            Arrange(card);
            ShowSide(side);
            (title.text, text.text) = (panel.title, "");
            animator.Play("FadeIn");
            yield return Wait.All(WaitAnimation(animator));
            animator.Play("Idle");
            begun?.Invoke();
            yield return Wait.All(WaitTime(SKILL_TITLE_TO_TEXT_TIME));
            (title.text, text.text) = ("", panel.text);
            yield return Wait.All(WaitTime(SKILL_TITLE_TO_TEXT_TIME));
            if (panel.scenarioDic.Exists)
                beMgr.PlayEffectList(panel.scenarioDic, panel.skillInfoDic, isBeforeBattle: true);
            animator.Play("FadeOut");
            yield return Wait.All(WaitAnimation(animator));
            yield return Wait.All(WaitTime(SKILL_NEXT_SKILL_TIME));
        }
        finally
        {
            BattlePanel.Live?.IsActive = false;
        }
    }

    /// <summary>The words make room for a card's picture.</summary>
    void Arrange(BattleCard? card)
    {
        const float margin = 12, beside = 64;
        var picture = BattlePanel.Find("Card")!;
        picture.IsActive = card != null;
        if (card != null)
            picture.Find<Image>()!.sprite = card.texture;
        foreach (string name in (ReadOnlySpan<string>)["Title", "Text"])
        {
            var box = BattlePanel.Find(name)!.Box!;
            box.OffsetMin = box.OffsetMin with { X = card == null ? margin : beside };
        }
    }

    /// <summary>Blue is the viewer's side, like its name plate.</summary>
    void ShowSide(int? side)
    {
        var ribbon = BattlePanel.Find<Image>("Side")!;
        ribbon.enabled = side is 0 or 1;
        ribbon.sprite = World.The<Pictures>()[side == 1 ? "2DImage/Battle/UI/BattlePanelRed" : "2DImage/Battle/UI/BattlePanelBlue"];
    }

    /// <summary>Somebody uses a skill before the fight.</summary>
    BattleCard? ShowCardSkill(BattleManager.PanelValue panel, (Image, BattleCard?)?[] lit)
    {
        int unit = ToInt(panel.scenarioDic["unid"]);
        var onBoard = bMgr.GetDeckIndex(unit).IsOnBoard ? bMgr.GetCard(unit) : null;
        var card = onBoard ?? bMgr.GetEntryCard(unit);
        PlaySound("se_battle_skill");
        if (card == null)
            return null;
        if (onBoard != null)
            beMgr.PlayEffect(onBoard, EFFECT_TYPE.SKILL);

        int side = SideOf(card), type = ToInt(panel.bsElementDic["type"]), amount = ToInt(panel.bsElementDic["value"]);
        if (type == Stronger && side == 0)
            CountStrength(amount, isRising: true);
        else if (type == Weaker && side == 1)
            CountStrength(amount, isRising: false);
        if (panel.buffType == BattleManager.BuffType.Skill && NextSkillLamp(side) is { } lamp)
            lit[side] = (lamp, onBoard);
        return card;
    }

    /// <summary>Leaders, sides and events make cards stronger. It shows no card.</summary>
    BattleCard? ShowBonus(BattleManager.PanelValue panel, (Image, BattleCard?)?[] lit)
    {
        bool isLeader = panel.kind.Contains("leader"), isEvent = panel.kind[0].Contains("max_attack", StringComparison.Ordinal);
        if (isEvent)
            PlaySound("se_battle_skill");
        if (isLeader)
        {
            PlaySound("se_battle_god_fire03");
            PlaySound("se_battle_param_up");
        }

        for (int side = 0; side < 2 && !isEvent; side++)
        {
            if (panel.kind[side] == "leader")
                ShowLeader(side, lit);
            else if (!isLeader && AttributeOf(panel.kind[side]) is { } attribute)
                ShowAttribute(side, attribute, lit);
        }

        if (panel.kind[0] is "leader" or "light" or "dark" or "max_attack1")
            CountStrength(ToInt(panel.bsElementDic["value"]), isRising: true);
        return null;
    }

    void ShowLeader(int side, (Image, BattleCard?)?[] lit)
    {
        string key = $"{SIDE[bMgr.ChangeView ? 1 - side : side]}_leader_unit_id";
        if (bMgr.GetCard(ToInt(bMgr.BaseDic[key])) is not { } leader || leader.ally_enemy_flag != (side == 0))
            return;
        beMgr.PlayEffect(leader, EFFECT_TYPE.SKILL);
        var mark = World.Templates.Copy($"{LEADER_SKILL_EFFECT_PATH}Up", World.Find($"3D/Card/{GROUP_NAME[side]}"));
        (mark.LocalPosition, mark.LocalRotation) = (LEADER_SKILL_EFFECT_POS[side], Quaternion.Identity);
        if (_lamps[side].Find<Image>("Leader") is { } lamp)
            lit[side] = (lamp, null);
    }

    /// <summary>All cards that belong to their side by nature.</summary>
    void ShowAttribute(int side, ATTRIBUTE attribute, (Image, BattleCard?)?[] lit)
    {
        PlaySound("se_battle_param_co");
        foreach (var card in bMgr.Deck)
        {
            if (card == null || card.ally_enemy_flag != (side == 0) || card.attribute != attribute)
                continue;
            beMgr.PlayEffect(card, attribute == ATTRIBUTE.LIGHT ? "AttLight" : "AttDark");
            if (_lamps[side].Find<Image>("Attribute") is { } lamp)
                lit[side] = (lamp, null);
        }
    }

    static int SideOf(BattleCard card) => card.ally_enemy_flag ? 0 : 1;

    static ATTRIBUTE? AttributeOf(string kind) => kind switch
    {
        "light" => ATTRIBUTE.LIGHT,
        "dark" => ATTRIBUTE.DARK,
        _ => null,
    };
}
