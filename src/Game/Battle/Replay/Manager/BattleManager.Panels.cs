namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The records of panels. <see cref="BattlePanels"/> fills them, and <see cref="PanelQueue"/> keeps them until they are shown.</summary>
public partial class BattleManager
{
    /// <summary>The kind of a panel.</summary>
    public enum BuffType
    {
        None = 0,
        Side = 1,
        Leader = 2,
        Skill = 3,
        Support = 4,
        Scene = 5,
    }

    internal delegate IEnumerator<Wait> PanelCoroutine(PanelValue value);

    internal readonly record struct PanelElement(PanelCoroutine pCoroutine, PanelValue pValue);

    public static void SetPanelValue(
        ref PanelValue value, string title, string text, string[] kind, ScriptUnit[] units,
        StrengthChange? strength, SkillUse? use, SkillInfo? info, BuffType type) =>
        value = new(title, text, type) { kind = kind, unitList = units, bsElementDic = strength, scenarioDic = use, skillInfoDic = info };

    /// <summary>The words of a panel, and what its routine has to know.</summary>
    public sealed record PanelValue(string title, string text, BuffType buffType)
    {
        /// <summary>What a bonus is to the viewer's side and to the other one, such as "leader". All other panels have empty texts.</summary>
        public string[] kind { get; init; } = ["", ""];

        /// <summary>The side whose ability it is; 0 is the viewer's.</summary>
        public int? side { get; init; }

        /// <summary>All units of the script. Only panels of skills and bonuses have them.</summary>
        public ScriptUnit[] unitList { get; init; } = [];

        /// <summary>The change of a side's strength that the panel shows.</summary>
        public StrengthChange? bsElementDic { get; init; }

        /// <summary>Who uses the skill. Null when the panel tells of something else.</summary>
        public SkillUse? scenarioDic { get; init; }

        /// <summary>The skill that is used.</summary>
        public SkillInfo? skillInfoDic { get; init; }

        /// <summary>The support card that acts. Null when the panel tells of something else.</summary>
        public SupportUse? support { get; init; }
    }
}
