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

    PanelQueue _panels = null!;

    internal delegate IEnumerator<Wait> PanelCoroutine(PanelValue value);

    /// <summary>The first panel of the queue may begin.</summary>
    public bool CoroutineFlag
    {
        get => _panels.CoroutineFlag;
        set => _panels.CoroutineFlag = value;
    }

    public bool isViewBattleStrengthPanel => BaseDic.IsFought && BaseDic.HasStrengthPanel;

    /// <summary>Brings in the panel with the strength of the viewer's side, if the battle has one. It then stays until the fight begins.</summary>
    public void ShowBattleStrength()
    {
        var panel = bUiEffect.StrengthPanel.Object;
        if (isViewBattleStrengthPanel && !panel.IsActive)
            StartRoutine(bUiEffect.RiseAnim(panel, true, "FadeIn"));
    }

    /// <summary>The first panel of the queue is over: the next one may begin.</summary>
    public void UpdatePanelCoroutineList() => _panels.UpdatePanelCoroutineList();

    public static void SetPanelValue(
        ref PanelValue value, string title, string text, string[] kind, ScriptUnit[] units,
        StrengthChange? strength, SkillUse? use, SkillInfo? info, BuffType type) =>
        value = new(title, text, type) { kind = kind, unitList = units, bsElementDic = strength, scenarioDic = use, skillInfoDic = info };

    internal readonly record struct PanelElement(PanelCoroutine pCoroutine, PanelValue pValue);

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
