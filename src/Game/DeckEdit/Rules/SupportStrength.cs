namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>What a support deck is worth.</summary>
/// <param name="RaceSumValue">The sum of each race, by the number of its bit.</param>
sealed record SupportStrength(float[] RaceSumValue, long Cost, IReadOnlyList<AbilityParams> Abilities)
{
    public static long CostOf(DeckGrid support) => support.Cards.Sum(static card => (long)card.Cost);

    public static SupportStrength CalcRaceStrength(DeckGrid support)
    {
        float[] sums = AbilityLevels.RaceSums(support.Cards.Select(static card => (card.RaceData, card.KindValue)));
        var carriers =
            from card in support.Cards
            where card.IsAbilityCard()
            select new AbilityParams(card, LevelOf(card, sums), sums, GetAbilityUseCardList(card, support));
        return new(sums, CostOf(support), AbilityLevels.BestOfEach(carriers, static found => found.Card.AbilityId, static found => found.Lv));
    }

    static int LevelOf(DeckEditCard card, float[] sums) => card.CheckBitFlag(BitFlag.SupportCard)
        ? AbilityLevels.OfSupportCard(card.EvoLvl)
        : AbilityLevels.Reached(card.AbilityRaceData, card.AbilityThresholds, sums);

    /// <summary>The card itself, and those whose races count for its ability.</summary>
    static DeckEditCard[] GetAbilityUseCardList(DeckEditCard card, DeckGrid support) => card.CheckBitFlag(BitFlag.SupportCard)
        ? [card]
        : [card, .. support.Cards.Where(other => other != card && other.RaceData.IsContainRace(card.AbilityRaceData))];
}
