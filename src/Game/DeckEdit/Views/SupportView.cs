namespace Orvo.DeckEdit;

using Orvo.Editors;
using Orvo.Engine;

/// <summary>What stands round the slots of a support deck: its race sums, its cost, and a row for each ability.</summary>
sealed class SupportView : Component
{
    [At("Head/Sums/Content")]
    public SceneObject races = null!;

    [At("Head/Cost")]
    public EditorTotal cost = null!;

    [At("Abilities/Scroll/Content")]
    public SceneObject rows = null!;

    [At("Abilities/None")]
    public SceneObject noAbility = null!;

    /// <summary>By the number of the race's bit.</summary>
    readonly Dictionary<int, Text> _sums = [];
    int _longestName;

    /// <param name="open">Gets the number of the row that is tapped, from 0.</param>
    public void Initialize(DeckEditParams parameters, Action<int> open)
    {
        cost.Limit = parameters.Limits.SupportCostMax;
        _longestName = parameters.SupportAbilityListTitleCharacterNum;
        foreach (int race in Races.Named.RaceToIndexList())
        {
            var entry = World.Templates.Copy("Prefab/DeckEdit/RaceSum", races);
            entry.Name = $"{Races.OfIndex(race)}";
            entry.Find<Image>("Icon")!.sprite = RaceIcons.Of(race);
            _sums[race] = entry.Find<Text>("Text")!;
        }

        foreach (var (index, row) in rows.Children.Index())
            row.Get<Button>()!.onClick.Add(() => open(index));
    }

    public void SetAbilityListButtonActive(bool isActive)
    {
        foreach (var row in rows.Children)
            row.Get<Button>()!.interactable = isActive;
    }

    public void UpdateSupportDeckParams(SupportStrength strength, long oldCostSum, IReadOnlyList<AbilityParams> abilities)
    {
        foreach (var (race, text) in _sums)
        {
            text.Object.Parent!.IsActive = strength.RaceSumValue[race] > 0;
            text.Set($":{strength.RaceSumValue[race]:F1}");
        }

        cost.Show(strength.Cost, oldCostSum);
        noAbility.IsActive = abilities.Count == 0;
        foreach (var (index, row) in rows.Children.Index())
        {
            row.IsActive = index < abilities.Count;
            if (row.IsActive)
                row.Get<DeckEditAbility>()!.Show(abilities[index], _longestName);
        }
    }
}
