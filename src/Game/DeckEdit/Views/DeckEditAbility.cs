namespace Orvo.DeckEdit;

using Orvo.Editors;
using Orvo.Engine;
using static Orvo.Editors.EditorTexts;

/// <summary>The row of an ability: its level, the cards that count for it, and the races that still fall short.</summary>
sealed class DeckEditAbility : Component
{
    public Color active, inactive;

    [At("Head/Name")]
    public Text abilityName = null!;

    [At("Head/Level")]
    public Text level = null!;

    [At("Detail/Missing")]
    public SceneObject missing = null!;

    [At("Detail/Text")]
    public Text hint = null!;

    [At("Cards")]
    public SceneObject cards = null!;

    /// <summary>Lit for abilities that need no more races.</summary>
    [At("Mastered")]
    public Animator mastered = null!;

    public static string LevelText(int level) => $"({PageText("lvl_text")}: {level})";

    /// <param name="longestName">A name with more letters is cut.</param>
    public void Show(AbilityParams ability, int longestName)
    {
        string name = ability.Card.AbilityName;
        abilityName.text = name.Length > longestName ? $"{name[..longestName]}..." : name;
        level.text = LevelText(ability.Lv);
        abilityName.color = level.color = ability.Lv >= 1 ? active : inactive;
        mastered.Object.IsActive = ability.Lv >= ability.MaxLv || ability.IsOfSupportCard;
        if (mastered.Object.IsActive)
            mastered.Restart(ability.IsLvMaxAnimation ? "LevelUp" : "Idle");
        foreach (var (index, card) in cards.Children.Index())
        {
            card.IsActive = index < ability.NeedCards.Count;
            if (card.IsActive)
                card.Get<CardPicture>()!.Show(ability.NeedCards[index]);
        }

        ShowMissing(ability);
    }

    /// <summary>Where nothing is missing, the line tells what the ability does.</summary>
    void ShowMissing(AbilityParams ability)
    {
        // A support card's level doesn't follow its races, whatever they add up to.
        var races = ability.IsOfSupportCard ? [] : ability.GetNotEnoughRace().Where(static race => RaceIcons.Of(race.Race) != null).ToArray();
        missing.IsActive = races.Length > 0;
        hint.text = races.Length > 0 ? PageText(ability.HintKey) : ability.Description;
        foreach (var (index, slot) in missing.Children.Index())
        {
            slot.IsActive = index < races.Length;
            if (!slot.IsActive)
                continue;
            slot.Find<Image>("Icon")!.sprite = RaceIcons.Of(races[index].Race);
            slot.Find<Text>("Text")!.Set($"(+{races[index].Missing})");
        }
    }
}
