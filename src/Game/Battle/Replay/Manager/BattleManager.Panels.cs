namespace Orvo.Battle;

using Orvo.Engine;
using static BattleDefine;

/// <summary>What is told before the fight and at each turn: panels wait in a queue and are shown one after another.</summary>
public partial class BattleManager
{
    public enum BuffType
    {
        None = 0,
        Side = 1,
        Leader = 2,
        Skill = 3,
        Support = 4,
        Scene = 5,
    }

    /// <summary>Comments go on for pages after this; a panel ends there.</summary>
    const string EndOfComment = "<flashnodisp>";

    readonly Queue<(Func<PanelValue, IEnumerator<Wait>> Show, PanelValue Value)> _panels = new();

    public bool IsViewBattleStrengthPanel => HasFight && BaseDic["view_battle_strength"].Whole != 0;

    Json ViewerStrength => BaseDic["battle_strength"][SIDE[ChangeView ? 1 : 0]];

    /// <summary>Brings in the panel with the strength of the viewer's side, if the battle has one.</summary>
    public void ShowBattleStrength()
    {
        if (IsViewBattleStrengthPanel)
            StartRoutine(bUiEffect.RiseAnim(bUiEffect.BattleStrength, true, "FadeIn"));
    }

    /// <summary>Shows all that wait. A panel that fails is over like any other.</summary>
    IEnumerator<Wait> ExecuteCoroutine()
    {
        while (_panels.TryPeek(out var panel))
        {
            yield return StartRoutine(panel.Show(panel.Value));
            _panels.Dequeue();
        }
    }

    /// <summary>Support cards that act in this turn.</summary>
    void SupportCardProc()
    {
        foreach (var use in _script.Scenario[Math.Max(0, turnCurrent)]["support_skill"].Items)
        {
            var ability = BaseDic["support_ability"][SIDE[use["is_occur_atk_deck"].Text == "1" ? 0 : 1]].Items
                .FirstOrDefault(ability => ToInt(ability["ability_id"]) == ToInt(use["ability_id"]));
            if (!ability.Exists)
                return;
            _panels.Enqueue((bUiEffect.SupportCardProc, Describe(ability) with { buffType = BuffType.Scene, scenarioDic = use, skillInfoDic = ability }));
        }
    }

    /// <summary>Abilities that hold for the whole battle.</summary>
    void SupportAbilityProc()
    {
        foreach (string side in SIDE)
        {
            foreach (var ability in BaseDic["support_ability"][side].Items)
            {
                if (ability["is_support_card"].Text != "1")
                    _panels.Enqueue((bUiEffect.SupportAbilityProc, Describe(ability)));
            }
        }
    }

    static PanelValue Describe(Json ability) => new(ability["description"].Text!, ability["comment"].Text!, BuffType.Support);

    void BattleStrengthProc()
    {
        long special = variableDic["event_special_effect"].Whole ?? 0;
        if (special != 0)
            ShowBonus("max_attack", Say("text_event_1", ""), variableDic["text_event_1"].Exists ? Say("text_event_2", "") : "", [$"max_attack{special}", ""]);
        ShowBonus("attribute", Say("text_faction_1", "陣営ボーナス！"), Say("text_faction_2", "自分と同じ陣営に属する全ユニットのATKとDEFにボーナス！"), [KindOf(0), KindOf(1)]);
        ShowBonus("leader", Say("text_leader_1", "リーダーカードボーナス！"), Say("text_leader_2", "リーダーカードの存在で全ユニットの士気がアップ！ATKとDEFにボーナス！"), [
            HasBonus(0, "leader") ? "leader" : "",
            HasBonus(1, "leader") ? "leader" : "",
        ]);

        string KindOf(int side)
        {
            string attribute = BaseDic[$"{SIDE[side]}_user_attribute"].Text!;
            return !HasBonus(side, "attribute") ? attribute : attribute switch
            {
                "1" => "light",
                "2" => "dark",
                _ => "neutral",
            };
        }
    }

    /// <param name="kind">For the owner of the script and for the enemy.</param>
    void ShowBonus(string bonus, string title, string text, string[] kind)
    {
        if (!HasBonus(0, bonus) && !HasBonus(1, bonus))
            return;
        if (ChangeView)
            Array.Reverse(kind);
        _panels.Enqueue((bUiEffect.RisePanel, new(title, text, BuffType.None) { kind = kind, bsElementDic = ViewerStrength[bonus] }));
    }

    bool HasBonus(int side, string bonus) => ToInt(BaseDic["battle_strength"][SIDE[side]][bonus]["type"]) != -1;

    /// <summary>Skills that are used before the first turn: the first entries of the list of skills, in its order.</summary>
    void SkillProc()
    {
        var uses = _script.Scenario[0]["skill"];
        Json[] changes = [.. SIDE.SelectMany(side => BaseDic["battle_strength"][side]["skill"].Items)];
        for (int i = 0; i < Math.Min(uses.Count, SkillInfoList.Count); i++)
        {
            var info = SkillInfoList[i];
            string comment = info["skill_comment"].Text!;
            int end = comment.IndexOf(EndOfComment, StringComparison.Ordinal);
            _panels.Enqueue((bUiEffect.RisePanel, new(info["skill_name"].Text!, end < 0 ? comment : comment[..end], BuffType.Skill)
            {
                bsElementDic = i < changes.Length ? changes[i] : default,
                scenarioDic = uses[i],
                skillInfoDic = info,
            }));
        }
    }

    /// <summary>Both leaders speak, or the owner and a partner.</summary>
    void CutinProc()
    {
        var cutin = BaseDic["cutin_info"];
        int id = ToInt(cutin["cutin_id"]);
        var music = (CutinBgm)ToInt(cutin["bgm_no"]);
        string label = (Enum.IsDefined(music) ? music : CutinBgm.bg_cutin_opp_01).ToString();
        if (id != 0 && cutin["owner_member_id_1"].Text == "0")
            StartRoutine(bUiEffect.Cutin(cutin, label));
        else if (id > CUTIN_ID_THRESHOLD)
            StartRoutine(bUiEffect.CutinAlly(cutin, label));
        else
            CutinEndFlag = true;
    }

    /// <summary>A text of the page, in one line; else the game's own.</summary>
    string Say(string key, string otherwise) => variableDic[key].Text?.Replace("\\n", " ", StringComparison.Ordinal) ?? otherwise;

    /// <summary>What a panel shows.</summary>
    public sealed record PanelValue(string title, string text, BuffType buffType)
    {
        /// <summary>For the viewer's side and the other one; empty for all but bonuses.</summary>
        public string[] kind { get; init; } = ["", ""];

        /// <summary>How the strength of a side changes.</summary>
        public Json bsElementDic { get; init; }

        /// <summary>What the turn says of the skill or support card.</summary>
        public Json scenarioDic { get; init; }

        /// <summary>The entry of the skill or ability in its list.</summary>
        public Json skillInfoDic { get; init; }
    }
}
