namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>What a deck must keep to before it can be saved. A total that equals its limit is allowed.</summary>
sealed record DeckLimits(int CostMax, int StackNumMax, int CardNumMax, bool IsDisallowSameCard, bool IsDisallowSameCharacter)
{
    public int SupportCostMax => CostMax / 3;

    /// <summary>The keys of the page's texts about the limits that a grid breaks, in the order in which they are told.</summary>
    public IEnumerable<string> BrokenBy(DeckGrid grid)
    {
        (bool IsBroken, string Key)[] limits = grid.IsSupport
            ? [(SupportStrength.CostOf(grid) > SupportCostMax, "caution_costover_text")]
            :
            [
                (grid.Totals.StackNum > StackNumMax, "caution_stack_max"),
                (grid.Totals.Cost > CostMax, "caution_costover_text"),
                (grid.GetCardCount() > CardNumMax, "caution_card_num_over_text"),
                (IsDisallowSameCard && IsExistSameCard(grid), "caution_same_card_num_over_text"),
                (IsDisallowSameCharacter && IsExistSameCharacter(grid), "caution_same_character_num_over_text"),
            ];
        return limits.Where(static limit => limit.IsBroken).Select(static limit => limit.Key);
    }

    /// <summary>Whether a card lies there twice. One stack on two cells counts, too.</summary>
    public static bool IsExistSameCard(DeckGrid grid) => grid.Cards.DistinctBy(static card => card.CardId).Count() < grid.GetCardCount();

    public static bool IsExistSameCharacter(DeckGrid grid) => grid.Cards.DistinctBy(static card => card.CharacterId).Count() < grid.GetCardCount();
}
