namespace Orvo.Battle;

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

    readonly Queue<PanelElement> coroutineList = new();

    delegate IEnumerator<Wait> PanelCoroutine(PanelValue value);

    /// <summary>The first panel of the queue may begin.</summary>
    public bool CoroutineFlag { get; set; }

    public bool isViewBattleStrengthPanel => !isOverlayNeedInitialized() && BaseDic.HasStrengthPanel;

    /// <summary>Brings in the panel with the strength of the viewer's side, if the battle has one.</summary>
    public void ShowBattleStrength()
    {
        if (isViewBattleStrengthPanel)
            StartRoutine(bUiEffect.RiseAnim(bUiEffect.BattleStrength, true, "FadeIn"));
    }

    /// <summary>The first panel of the queue is over: the next one may begin.</summary>
    public void UpdatePanelCoroutineList()
    {
        CoroutineFlag = true;
        coroutineList.TryDequeue(out _);
    }

    public static void SetPanelValue(
        ref PanelValue value, string title, string text, string[] kind, ScriptUnit[] units,
        StrengthChange? strength, SkillUse? use, SkillInfo? info, BuffType type) =>
        value = new(title, text, type) { kind = kind, unitList = units, bsElementDic = strength, scenarioDic = use, skillInfoDic = info };

    /// <summary>Shows all that wait, one at a time.</summary>
    IEnumerator<Wait> ExecuteCoroutine()
    {
        CoroutineFlag = true;
        while (coroutineList.TryPeek(out var panel))
        {
            if (CoroutineFlag)
                StartRoutine(ShowPanel(panel));
            yield return Wait.Step;
        }
    }

    /// <summary>However a panel ends, even with an error, the next one follows.</summary>
    IEnumerator<Wait> ShowPanel(PanelElement panel)
    {
        CoroutineFlag = false;
        yield return Wait.All(panel.pCoroutine(panel.pValue));
        UpdatePanelCoroutineList();
    }

    void AddPanel(PanelCoroutine show, PanelValue value) => coroutineList.Enqueue(new PanelElement(show, value));

    /// <summary>Support cards that act in this turn.</summary>
    void SupportCardProc()
    {
        foreach (var use in scenarioList[Math.Max(0, turnCurrent)].Supports)
        {
            if (Array.Find(BaseDic.Sides[use.IsOwners ? 0 : 1].Abilities, ability => ability.Id == use.Ability) is not { } ability)
                return;
            AddPanel(bUiEffect.SupportCardProc, Describe(ability) with { buffType = BuffType.Scene, support = use });
        }
    }

    /// <summary>Abilities that hold for the whole battle.</summary>
    void SupportAbilityProc()
    {
        for (int owner = 0; owner < BaseDic.Sides.Length; owner++)
        {
            foreach (var ability in BaseDic.Sides[owner].Abilities)
            {
                if (!ability.IsSupportCard)
                    AddPanel(bUiEffect.SupportAbilityProc, Describe(ability) with { side = ScriptSide(owner) });
            }
        }
    }

    static PanelValue Describe(SupportAbility ability) => new(ability.Title, ability.Text, BuffType.Support);

    /// <summary>Skills that are used before the first turn: the first entries of the list of skills, in its order.</summary>
    void SkillProc()
    {
        var uses = scenarioList[0].Skills;
        for (int i = 0; i < Math.Min(uses.Length, SkillInfoList.Length); i++)
        {
            var info = SkillInfoList[i];
            string comment = info.comment;
            int end = comment.IndexOf(EndOfComment, StringComparison.Ordinal);
            AddPanel(bUiEffect.RisePanel, new(info.name, end < 0 ? comment : comment[..end], BuffType.Skill)
            {
                unitList = unitList,
                bsElementDic = StrengthChangeOf(i),
                scenarioDic = uses[i],
                skillInfoDic = info,
            });
        }
    }

    /// <summary>Both leaders speak, or the owner and a partner.</summary>
    void CutinProc()
    {
        var cutin = BaseDic.Cutin;
        string label = (Enum.IsDefined(cutin.Music) ? cutin.Music : CutinBgm.bg_cutin_opp_01).ToString();
        if (cutin.Id != 0 && !cutin.HasPartner)
            StartRoutine(bUiEffect.Cutin(cutin, label));
        else if (cutin.Id > CUTIN_ID_THRESHOLD)
            StartRoutine(bUiEffect.CutinAlly(cutin, label));
        else
            CutinEndFlag = true;
    }

    readonly record struct PanelElement(PanelCoroutine pCoroutine, PanelValue pValue);

    /// <summary>What a panel shows.</summary>
    public sealed record PanelValue(string title, string text, BuffType buffType)
    {
        /// <summary>For the viewer's side and the other one; empty for all but bonuses.</summary>
        public string[] kind { get; init; } = ["", ""];

        /// <summary>Whose ability it is; 0 is the viewer's.</summary>
        public int? side { get; init; }

        /// <summary>All units of the script, for skills and bonuses.</summary>
        public ScriptUnit[] unitList { get; init; } = [];

        /// <summary>How the strength of a side changes.</summary>
        public StrengthChange? bsElementDic { get; init; }

        /// <summary>Who uses the skill. Null when the panel tells of something else.</summary>
        public SkillUse? scenarioDic { get; init; }

        public SkillInfo? skillInfoDic { get; init; }

        public SupportUse? support { get; init; }
    }
}
