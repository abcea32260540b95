namespace Orvo.DeckEdit;

/// <summary>The abilities that have a row on the screen, and which of them have just risen.</summary>
sealed class DeckEditAbilityManager
{
    public IReadOnlyList<AbilityParams> AbilityList { get; private set; } = [];

    /// <summary>Takes new rows. Support cards celebrate every new level, other abilities only their last. One that had no row before counts as new.</summary>
    public void UpdateList(IEnumerable<AbilityParams> abilities)
    {
        var oldAbilityDic = AbilityList.ToDictionary(static ability => ability.Card.Serial, static ability => ability.Lv);
        AbilityList =
        [
            .. from ability in abilities
               let previous = oldAbilityDic.GetValueOrDefault(ability.Card.Serial, -1)
               let isMastered = ability.Lv >= ability.MaxLv && previous < ability.MaxLv
               select ability with { IsLvMaxAnimation = isMastered || (ability.IsOfSupportCard && ability.Lv > previous) },
        ];
    }

    public AbilityParams? GetAbilityParams(int index) => AbilityList.ElementAtOrDefault(index);
}
