namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>A race that keeps an ability from its next level.</summary>
/// <param name="Race">The number of the race's bit.</param>
readonly record struct RaceSet(int Race, float Value, float TargetValue)
{
    /// <summary>What the race still lacks, rounded to tenths, halves going to the even one.</summary>
    public float Missing => MathF.Round((TargetValue - Value) * 10) / 10;
}

/// <summary>An ability of the support deck, at the level that it has reached; 0 is not active.</summary>
/// <param name="NeedCards">The cards that count for it.</param>
sealed record AbilityParams(DeckEditCard Card, int Lv, float[] RaceSumValue, IReadOnlyList<DeckEditCard> NeedCards)
{
    /// <summary>Whether the ability has just reached a level that is worth a flourish.</summary>
    public bool IsLvMaxAnimation { get; init; }

    public bool IsOfSupportCard => Card.CheckBitFlag(BitFlag.SupportCard);

    public int MaxLv => Card.AbilityThresholds.Length;

    /// <summary>The key of the page's text that explains the missing races.</summary>
    public string HintKey => MaxLv < 2 || Lv < 1 ? "ui_need_activate" : "ui_need_lv_up";

    /// <summary>Tells what the ability does at its level.</summary>
    public string Description => Lv < 1 ? Card.AbilityText
        : MaxLv < 2 ? Card.AbilityDefaultText
        : Lv > Card.AbilityEffects.Length ? Card.AbilityText
        : Card.CheckBitFlag(BitFlag.SupportTurn)
            ? Card.AbilityDefaultText.Fill(Card.AbilityEffectStartTurn, Card.AbilityEffects[Lv - 1], Card.AbilityEffectContinueTurn)
            : Card.AbilityDefaultText.Fill(Card.AbilityEffects[Lv - 1]);

    /// <summary>The races that keep the ability from its next level.</summary>
    public IReadOnlyList<RaceSet> GetNotEnoughRace()
    {
        if (Lv < 0 || Lv >= MaxLv)
            return [];
        var races = Card.AbilityRaceData.RaceToIndexList().Select(race => new RaceSet(race, RaceSumValue[race], Card.AbilityThresholds[Lv]));
        return [.. races.Where(static race => race.TargetValue > race.Value)];
    }
}
