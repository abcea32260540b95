namespace Orvo.Battle;

using Orvo.Engine;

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

    /// <summary>What a panel shows.</summary>
    /// <param name="kind">For the viewer's side and the other one; empty for all but bonuses.</param>
    /// <param name="bsElementDic">How the strength of a side changes.</param>
    /// <param name="scenarioDic">What the turn says of the skill or support card.</param>
    /// <param name="skillInfoDic">The entry of the skill or ability in its list.</param>
    public sealed record PanelValue(string title, string text, BuffType buffType)
    {
        public string[] kind { get; init; } = ["", ""];

        public Json bsElementDic { get; init; }

        public Json scenarioDic { get; init; }

        public Json skillInfoDic { get; init; }
    }

    /// <summary>A panel is over: the next one may begin. Each panel calls this once.</summary>
    public void UpdatePanelCoroutineList()
    {
    }

    /// <summary>Brings in the panel with the strength of the viewer's side, if the battle has one.</summary>
    public void ShowBattleStrength()
    {
    }
}
