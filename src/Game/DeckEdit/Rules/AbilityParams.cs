namespace Orvo.DeckEdit;

using System.Globalization;
using Orvo.Editors;

/// <summary>A race that keeps an ability from its next level.</summary>
/// <param name="Race">The number of its bit.</param>
readonly record struct RaceSet(int Race, float Value, float TargetValue)
{
    /// <summary>In tenths, halves going to the even one.</summary>
    public float Missing => MathF.Round((TargetValue - Value) * 10) / 10;
}

/// <summary>An ability of the support deck, at the level that it has reached; 0 is not active.</summary>
/// <param name="NeedCards">The cards that count for it.</param>
sealed record AbilityParams(DeckEditCard Card, int Lv, float[] RaceSumValue, IReadOnlyList<DeckEditCard> NeedCards)
{
    /// <summary>It has just reached a level that is worth a flourish.</summary>
    public bool IsLvMaxAnimation { get; init; }

    public CardAbility Ability => Card.Ability!;

    public bool IsOfSupportCard => Card.CheckBitFlag(BitFlag.SupportCard);

    public int MaxLv => Ability.Thresholds.Length;

    /// <summary>The key of the page's text that explains the missing races.</summary>
    public string HintKey => MaxLv < 2 || Lv < 1 ? "ui_need_activate" : "ui_need_lv_up";

    /// <summary>What it does at its level.</summary>
    public string Description => Lv < 1 ? Card.AbilityText
        : MaxLv < 2 ? Ability.DefaultText
        : Lv > Ability.Effects.Length ? Card.AbilityText
        : Card.CheckBitFlag(BitFlag.SupportTurn) ? Format(Ability.StartTurn, Ability.Effects[Lv - 1], Ability.ContinueTurn)
        : Format(Ability.Effects[Lv - 1]);

    public IReadOnlyList<RaceSet> GetNotEnoughRace() => Lv < 0 || Lv >= MaxLv
        ? []
        :
        [
            .. Ability.RaceData.RaceToIndexList().Select(race => new RaceSet(race, RaceSumValue[race], Ability.Thresholds[Lv]))
                .Where(static race => race.TargetValue > race.Value),
        ];

    string Format(params object[] numbers)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Ability.DefaultText, numbers);
        }
        catch (FormatException)
        {
            return Ability.DefaultText;
        }
    }
}
