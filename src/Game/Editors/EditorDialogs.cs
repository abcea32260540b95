namespace Orvo.Editors;

using Orvo.Apps;

/// <summary>The dialogs of an editor. Each is made when it is needed, so it never shows an old state, and none outlives the screen.</summary>
sealed class EditorDialogs : Component
{
    readonly List<Dialog> _made = [];
    SpinnerDialog? _spinner;
    AlertDialog? _alert;

    /// <summary>Keeps the player from everything else while a request is under way.</summary>
    public bool IsWaiting
    {
        get => _spinner?.State is Dialog.StateType.Showing or Dialog.StateType.Busy;
        set
        {
            Object.Get<CardPictures>()!.IsPaused = value;
            _spinner ??= Keep(SpinnerDialog.Create());
            if (value)
                _spinner.Show();
            else
                _spinner.Hide();
        }
    }

    /// <summary>Shows a variant of <c>Prefab/Editors/Dialog</c>.</summary>
    public EditorDialog Open(string template, string title)
    {
        var dialog = Keep(World.Templates.Copy(template).Get<EditorDialog>()!);
        dialog.Title = title;
        dialog.Show();
        return dialog;
    }

    /// <summary>A question or a notice. It takes the place of one that is still shown.</summary>
    /// <param name="negative">Null for a notice.</param>
    public AlertDialog Alert(string title, string text, AlertDialog.ButtonSettings positive, AlertDialog.ButtonSettings? negative = null)
    {
        _alert.Live?.Dismiss();
        return _alert = Keep(AlertDialog.ShowQuestion(title, text.TrimEnd('\n'), positive, negative ?? new(false)));
    }

    protected override void OnDestroyed()
    {
        foreach (var dialog in _made)
            dialog.Live?.Dismiss();
    }

    T Keep<T>(T dialog) where T : Dialog
    {
        _made.RemoveAll(static made => !made.Exists);
        _made.Add(dialog);
        return dialog;
    }
}
