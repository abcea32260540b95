namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Editors.EditorTexts;

/// <summary>An ability with its table of levels. A tap on one of its races offers to list only the cards of that race.</summary>
static class AbilityDetailDialog
{
    public static void Show(AbilityParams ability, EditorDialogs dialogs, Action<Race> filterBy)
    {
        var dialog = dialogs.Open("Prefab/DeckEdit/AbilityDetail", PageText("ui_support_ability_dialog_title"));
        dialog["AbilityDetailDialogName"].Get<Text>()!.text = $"{ability.Card.AbilityName} {DeckEditAbility.LevelText(ability.Lv)}";
        dialog["AbilityDetailDialogText"].Get<Text>()!.text = ability.Description;
        dialog["NeedRaceSentenceText"].IsActive = !ability.IsOfSupportCard;
        foreach (int race in DeckEditUtil.GetRaceBitNum(ability.Card.AbilityRaceData & Races.Named))
        {
            var button = RaceIcons.Copy("Prefab/DeckEdit/RaceButton", dialog["AbilityDetailDialogIconList"], race);
            button.Find<Text>("Text")!.Set($"{ability.RaceSumValue[race]}");
            dialog.Bind(button, () => UiAbilityRaceSelect(race, dialogs, () =>
            {
                dialog.Dismiss();
                filterBy(Races.OfIndex(race));
            }));
        }

        ShowTable(dialog["AbilityDetailDialogTable"], ability);
    }

    static void ShowTable(SceneObject table, AbilityParams ability)
    {
        table.Find<LevelLine>("Head")!.RaceStrengthText.text = PageText(ability.IsOfSupportCard ? "ui_support_card_upgrade_lvl" : "need_race_type_value_text");
        for (int level = 1; level <= ability.MaxLv; level++)
        {
            var line = table.World.Templates.Copy("Prefab/DeckEdit/LevelLine", table).Get<LevelLine>()!;
            line.ReachImageObj.IsActive = level == ability.Lv;
            line.LvText.Set($"{level}");
            line.RaceStrengthText.Set($"{ability.Card.AbilityThresholds[level - 1]}");
            line.EffectStrengthText.Set($"{ability.Card.AbilityEffects[level - 1]}");
        }
    }

    static void UiAbilityRaceSelect(int race, EditorDialogs dialogs, Action yes)
    {
        var question = dialogs.Open("Prefab/DeckEdit/RaceQuestion", PageText("menu_caution_header_text"));
        question["CautionDialogRaceImage"].Get<Image>()!.sprite = RaceIcons.Of(race);
        question.Bind("No", question.Dismiss, "se_sys_tap");
        question.Bind("Yes", question.Dismiss + yes, "se_sys_tap");
    }
}
