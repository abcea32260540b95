namespace Orvo.Editors;

/// <summary>Attack, defence, strength and cost of the grid.</summary>
sealed class EditorTotals : Component
{
    const float DimmedAlpha = 0.55f;

    [At("Atk")]
    public EditorTotal atk = null!;

    [At("Def")]
    public EditorTotal def = null!;

    [At("Cost")]
    public EditorTotal cost = null!;

    [At("Strength")]
    public EditorTotal strength = null!;

    long _strength;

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

    /// <summary>Shows the number that decides fights, if the server tells it. A grid that was empty before has no change.</summary>
    /// <param name="isEdited">Off when the whole grid has been replaced: then there is no change either.</param>
    public void ShowStrength(long now, bool isEdited = true)
    {
        strength.Object.IsActive = EditorTexts.PageText("strength_text") != "";
        long before = isEdited && _strength > 0 ? _strength : now;
        strength.Show(now, before, countsFromBefore: false);
        strength.change.Object.IsActive = now != before; // it stands beside the number, and a 0 would read like a part of that
        _strength = now;
    }
}
