namespace Orvo.Battle;

/// <summary>How strong the sides are.</summary>
public partial class BattleManager
{
    /// <param name="hasBonuses">The panels are over, and the viewer's plate takes over the number that they have counted to.</param>
    void ShowPlates(bool hasBonuses)
    {
        if (!isViewBattleStrengthPanel)
            return;
        SideStrength own = _script.SideOf(0).Strength, other = _script.SideOf(1).Strength;
        long bonuses = other.Attribute.Bonus + other.Leader.Bonus + (variableDic.eventSpecialEffect != 0 ? other.MaxAttack.Bonus : 0);
        if (hasBonuses)
            Header.ShowStrengths(bUiEffect.StrengthPanel.Strength, other.Start + bonuses);
        else
            Header.ShowStrengths(own.Start, other.Start);
    }
}
