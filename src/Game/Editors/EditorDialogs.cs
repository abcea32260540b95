namespace Orvo.Editors;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>The dialogs of an editor. Each is made when it is needed, so it never shows an old state, and none outlives the screen.</summary>
sealed class EditorDialogs : Component
{
    SpinnerDialog? _spinner;
    AlertDialog? _alert;

    /// <summary>Whether a request is under way. A spinner keeps the player from everything else meanwhile.</summary>
    public bool IsWaiting
    {
        get => _spinner?.State is Dialog.StateType.Showing or Dialog.StateType.Busy;
        set
        {
            Object.Get<CardPictures>()!.IsPaused = value;
            _spinner ??= OfScreen(SpinnerDialog.Create());
            if (value)
                _spinner.Show();
            else
                _spinner.Hide();
        }
    }

    /// <summary>Shows a variant of <c>Prefab/Editors/Dialog</c>.</summary>
    public EditorDialog Open(string template, string title)
    {
        var dialog = OfScreen(World.Templates.Copy(template).Get<EditorDialog>()!);
        dialog.Title = title;
        dialog.Show();
        return dialog;
    }

    /// <summary>Shows a question or a notice, in place of one that is still shown.</summary>
    /// <param name="negative">The button that declines; null for a notice, which has none.</param>
    public AlertDialog Alert(string title, string text, AlertDialog.ButtonSettings positive, AlertDialog.ButtonSettings? negative = null)
    {
        _alert.Live?.Dismiss();
        return _alert = OfScreen(AlertDialog.ShowQuestion(title, text.TrimEnd('\n'), positive, negative ?? new(enabled: false)));
    }

    /// <summary>Tells that no card of a saved grid could be placed. An empty grid alone would look as if nothing had been saved.</summary>
    public void TellThatNothingFits() =>
        Alert(Localization.StringConsts.Error, Wording.Localized("APP_EDITOR_NOTHING_FITS"), new(enabled: true, Localization.StringConsts.OK));

    static T OfScreen<T>(T dialog) where T : Dialog
    {
        dialog.EndsWithScreen = true;
        return dialog;
    }
}
