namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Localizations.Wording;

/// <summary>What stands round the slots of a support deck: its race sums, its cost, and a row for each ability.</summary>
sealed class SupportView : Component
{
    [At("Head/Sums/Content")]
    public SceneObject RaceSums = null!;

    [At("Head/Cost")]
    public EditorTotal AbilityCost = null!;

    [At("Abilities/Scroll/Content")]
    public SceneObject AbilityListObj = null!;

    [At("Abilities/None")]
    public SceneObject AbilityNoInvokeText = null!;

    /// <summary>The race sums, by the number of the race's bit.</summary>
    readonly Dictionary<int, RaceSum> _raceStrengths = [];
    int _longestName;

    /// <param name="open">Called with the number of the row that is tapped, from 0.</param>
    public void Initialize(DeckEditParams parameters, Action<int> open)
    {
        AbilityCost.Limit = parameters.Limits.SupportCostMax;
        _longestName = parameters.SupportAbilityListTitleCharacterNum;
        foreach (int race in Races.Named.RaceToIndexList())
        {
            var entry = RaceIcons.Copy("Prefab/DeckEdit/RaceSum", RaceSums, race, icon: "RaceIcon");
            _raceStrengths[race] = entry.Get<RaceSum>()!;
        }

        foreach (var (index, row) in AbilityListObj.Children.Index())
            row.Get<Button>()!.onClick.Add(() => open(index));
    }

    public void SetAbilityListButtonActive(bool isActive)
    {
        foreach (var row in AbilityListObj.Children)
            row.Get<Button>()!.interactable = isActive;
    }

    public void UpdateSupportDeckParams(SupportStrength strength, long oldCostSum, IReadOnlyList<AbilityParams> abilities)
    {
        foreach (var (race, sum) in _raceStrengths)
        {
            sum.Object.IsActive = strength.RaceSumValue[race] > 0;
            sum.ValueText.Set(":" + Decimal(strength.RaceSumValue[race], "F1"));
        }

        AbilityCost.Show(strength.Cost, oldCostSum);
        AbilityNoInvokeText.IsActive = abilities.Count == 0;
        foreach (var (index, row) in AbilityListObj.Children.Index())
        {
            row.IsActive = index < abilities.Count;
            if (row.IsActive)
                row.Get<DeckEditAbility>()!.Show(abilities[index], _longestName);
        }
    }
}
