namespace Orvo.Editors;

/// <summary>Attack, defence and cost of the grid.</summary>
sealed class EditorTotals : Component
{
    const float DimmedAlpha = 0.55f;

    [At("Atk")]
    public EditorTotal atk = null!;

    [At("Def")]
    public EditorTotal def = null!;

    [At("Cost")]
    public EditorTotal cost = null!;

    public bool IsDimmed
    {
        set => Object.Get<Group>()!.alpha = value ? DimmedAlpha : 1;
    }

    /// <param name="countsFromBefore">Whether the numbers count from the totals before. Off: they go on from what they show.</param>
    public void UpdateDeckParams(DeckParams now, DeckParams before, bool countsFromBefore)
    {
        atk.Show(now.Atk, before.Atk, countsFromBefore);
        def.Show(now.Def, before.Def, countsFromBefore);
        cost.Show(now.Cost, before.Cost, countsFromBefore);
    }
}
