namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The row of an ability: its level, the cards that count for it, and the races that still fall short.</summary>
sealed class DeckEditAbility : Component
{
    public Color active, inactive;

    [At("Head/Name")]
    public Text AbilityText = null!;

    [At("Head/Level")]
    public Text AbilityTextLv = null!;

    [At("Detail/Missing")]
    public SceneObject DetaliObj = null!;

    [At("Detail/Text")]
    public Text AbilityNeedText = null!;

    [At("Cards")]
    public SceneObject CardImages = null!;

    /// <summary>The light on abilities that need no more races.</summary>
    [At("Mastered")]
    public Animator LayerAnimator = null!;

    public static string LevelText(int level) => $"({PageText("lvl_text")}: {level})";

    /// <param name="longestName">A name with more letters is cut.</param>
    public void Show(AbilityParams ability, int longestName)
    {
        string name = ability.Card.AbilityName;
        AbilityText.text = name.Length > longestName ? $"{name[..longestName]}..." : name;
        AbilityTextLv.text = LevelText(ability.Lv);
        AbilityText.color = ability.Lv >= 1 ? active : inactive;
        AbilityTextLv.color = AbilityText.color;
        LayerAnimator.Object.IsActive = ability.Lv >= ability.MaxLv || ability.IsOfSupportCard;
        if (LayerAnimator.Object.IsActive)
            LayerAnimator.Restart(ability.IsLvMaxAnimation ? "LevelUp" : "Idle");
        foreach (var (index, card) in CardImages.Children.Index())
        {
            card.IsActive = index < ability.NeedCards.Count;
            if (card.IsActive)
                card.Get<CardPicture>()!.SetCardImage(ability.NeedCards[index]);
        }

        ShowMissing(ability);
    }

    /// <summary>Shows the races that still fall short. Where none does, the line tells what the ability does.</summary>
    void ShowMissing(AbilityParams ability)
    {
        // A support card's level doesn't follow its races, whatever they add up to.
        var races = ability.IsOfSupportCard ? [] : ability.GetNotEnoughRace().Where(static race => RaceIcons.Of(race.Race) != null).ToArray();
        DetaliObj.IsActive = races.Length > 0;
        AbilityNeedText.text = races.Length > 0 ? PageText(ability.HintKey) : ability.Description;
        foreach (var (index, slot) in DetaliObj.Children.Index())
        {
            slot.IsActive = index < races.Length;
            if (!slot.IsActive)
                continue;
            var sum = slot.Get<RaceSum>()!;
            sum.RaceIcon.sprite = RaceIcons.Of(races[index].Race);
            sum.ValueText.Set($"(+{Decimal(races[index].Missing)})");
        }
    }
}
