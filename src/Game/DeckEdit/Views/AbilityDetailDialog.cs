/*
 * Fills a dialog with one ability: its name, description, table of levels and a button for each
 * named race. Show does this in one pass from the AbilityParams it is given, so the dialog doesn't
 * follow later changes to the deck. A race button leads to UiAbilityRaceSelect, and only a Yes
 * there closes both dialogs and calls filterBy.
 */
namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>An ability with its table of levels. A tap on one of its races offers to list only the cards of that race.</summary>
sealed class AbilityDetailDialog : Component
{
    public Text AbilityDetailDialogName = null!, AbilityDetailDialogText = null!;
    public SceneObject NeedRaceSentenceText = null!, AbilityDetailDialogIconList = null!, AbilityDetailDialogTable = null!;

    /// <summary>The captions above the table of levels.</summary>
    [At("Scroll/Content/AbilityDetailDialogTable/Head")]
    public LevelLine Head = null!;

    public static void Show(AbilityParams ability, EditorDialogs dialogs, Action<Race> filterBy)
    {
        var dialog = dialogs.Open("Prefab/DeckEdit/AbilityDetail", PageText("ui_support_ability_dialog_title"));
        var parts = dialog.Object.Get<AbilityDetailDialog>()!;
        parts.AbilityDetailDialogName.text = $"{ability.Card.AbilityName} {DeckEditAbility.LevelText(ability.Lv)}";
        parts.AbilityDetailDialogText.text = ability.Description;
        parts.NeedRaceSentenceText.IsActive = !ability.IsOfSupportCard;
        parts.ShowTable(ability);
        // Each race here is the number of a bit, which also indexes RaceSumValue; Races.OfIndex
        // turns it back into a flag for the filter.
        foreach (int race in DeckEditUtil.GetRaceBitNum(ability.Card.AbilityRaceData & Races.Named))
        {
            var button = RaceIcons.Copy("Prefab/DeckEdit/RaceButton", parts.AbilityDetailDialogIconList, race);
            button.Find<Text>("Text")!.Set(Decimal(ability.RaceSumValue[race]));
            dialog.Bind(button, () => UiAbilityRaceSelect(race, dialogs, () =>
            {
                dialog.Dismiss();
                filterBy(Races.OfIndex(race));
            }));
        }
    }

    void ShowTable(AbilityParams ability)
    {
        Head.RaceStrengthText.text = PageText(ability.IsOfSupportCard ? "ui_support_card_upgrade_lvl" : "need_race_type_value_text");
        // Levels count from 1 and the arrays from 0, so level 1 reads index 0. The mark is on the
        // line that equals Lv, so at level 0 no line has it.
        for (int level = 1; level <= ability.MaxLv; level++)
        {
            var line = World.Templates.Copy("Prefab/DeckEdit/LevelLine", AbilityDetailDialogTable).Get<LevelLine>()!;
            line.ReachImageObj.IsActive = level == ability.Lv;
            line.LvText.Set($"{level}");
            line.RaceStrengthText.Set(Decimal(ability.Card.AbilityThresholds[level - 1]));
            line.EffectStrengthText.Set(Decimal(ability.Card.AbilityEffects[level - 1]));
        }
    }

    static void UiAbilityRaceSelect(int race, EditorDialogs dialogs, Action yes)
    {
        var question = dialogs.Open("Prefab/DeckEdit/RaceQuestion", PageText("menu_caution_header_text"));
        question["CautionDialogRaceImage"].Get<Image>()!.sprite = RaceIcons.Of(race);
        question.Bind("No", question.Dismiss, "se_sys_tap");
        // Combined delegates run in order: the question closes first, then yes dismisses the
        // ability's dialog and applies the filter.
        question.Bind("Yes", question.Dismiss + yes, "se_sys_tap");
    }
}
