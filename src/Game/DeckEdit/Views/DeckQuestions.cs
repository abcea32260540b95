namespace Orvo.DeckEdit;

using Orvo.Apps;
using Orvo.Editors;
using Orvo.Localizations;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The caution dialog, through which every question and notice of the deck editor goes.</summary>
sealed class DeckQuestions(EditorDialogs dialogs)
{
    const string ButtonSound = "se_sys_tap";

    /// <summary>The list or menu that questions come from at present; a yes closes it.</summary>
    EditorDialog? _menu;

    public EditorDialogs Dialogs => dialogs;

    /// <summary>The page's name for one of the six decks.</summary>
    public static string NameOf(int slot) =>
        PageText($"template_name{slot}", slot is >= 1 and <= DeckEditParams.TemplateNum ? $"{Localized("APP_EDITOR_DECK")} {slot}" : "");

    /// <summary>A text of the page with its line breaks, which some write as a backslash and an n.</summary>
    public static string WithLineBreaks(string key) => PageText(key).Replace(@"\n", "\n");

    public EditorDialog OpenMenu(string template, string title) => _menu = dialogs.Open(template, title);

    /// <param name="losesCards">Whether a yes changes or leaves what was put together.</param>
    public void Ask(string sentence, Action yes, bool losesCards = true)
    {
        var dialog = dialogs.Alert(
            PageText("menu_caution_header_text"),
            sentence,
            Ok(() =>
            {
                _menu.Live?.Dismiss();
                yes();
            }),
            new(enabled: true, PageText("menu_caution_button_no", Localization.StringConsts.No), se: ButtonSound));
        if (losesCards)
            dialog.Recommended = AlertDialog.Answers.None;
    }

    /// <summary>Asks a question that follows a choice, with the sounds of one.</summary>
    public void Confirm(string sentence, Action yes)
    {
        DeckEditUtil.Play("se_sys_tap");
        DeckEditUtil.Play("se_sys_ok");
        Ask(sentence, yes);
    }

    public void Tell(string sentence, string? title = null) => dialogs.Alert(title ?? PageText("menu_caution_header_text"), sentence, Ok(null));

    static AlertDialog.ButtonSettings Ok(Action? action) => new(enabled: true, Localization.StringConsts.OK, action, ButtonSound);
}
