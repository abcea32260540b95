/*
 * Shows alerts and the busy spinner over the scenery from ShellStates, alone and on top of each
 * other. NewAlert makes a dialog with an OK button that is not yet on screen; callers change its
 * buttons if they need to and then call Show. The layered states run a smaller one first and add
 * to it, so the order in which dialogs and spinner start matters. The quit question and the error
 * message are left to Controller, which is called directly.
 */
namespace Orvo.Gallery;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>Questions, messages and the busy spinner.</summary>
static class DialogStates
{
    [State("Dialog/Alert")]
    static IEnumerator<Wait> Alert(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        var dialog = NewAlert("Guild battle", "Your guild battle starts in 12 minutes.\nDo you want to take part?");
        // Replaces the disabled button from NewAlert; the settings are complete before Show.
        dialog.NegativeButtonSettings = new(enabled: true, Localization.StringConsts.No);
        dialog.PositiveButtonSettings = new(enabled: true, Localization.StringConsts.Yes);
        dialog.Show();
    }

    [State("Dialog/Without a title")]
    static IEnumerator<Wait> Quit(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        Controller.ConfirmToQuit();
    }

    [State("Dialog/Three answers")]
    static IEnumerator<Wait> ThreeAnswers(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        ShowThree("Copy");
    }

    /// <summary>
    /// The same dialog as ThreeAnswers, with a longer label on the neutral button to try its width.
    /// </summary>
    [State("Dialog/Long answers")]
    static IEnumerator<Wait> LongAnswers(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        ShowThree("Save as a new one");
    }

    [State("Dialog/Error")]
    static IEnumerator<Wait> Error(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        // Reports a time-out directly, so that no request has to fail.
        Controller.OnError(Controller.ErrorType.NetworkTimeOut);
    }

    /// <summary>Shows two dialogs, of which only the newest lies above the dim.</summary>
    [State("Dialog/Two at once")]
    static IEnumerator<Wait> Stacked(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        yield return Wait.All(ShowTwo());
    }

    [State("Dialog/Two over the spinner")]
    static IEnumerator<Wait> OverSpinner(Stage stage)
    {
        // The spinner starts first here and the dialogs follow, the reverse of OverDialogs.
        yield return Wait.All(Busy(stage));
        yield return Wait.All(ShowTwo());
    }

    static IEnumerator<Wait> ShowTwo()
    {
        const string message = "A longer message that lies behind.\n\nIt goes on for a while, so that it can be seen above and below the newer one."
            + "\n\n\nThis is its last line.";
        NewAlert("What is new", message).Show();
        // Lets the first dialog come up before the second is shown over it.
        yield return Wait.Seconds(0.3f);
        NewAlert(Localization.StringConsts.Error, "This one is newer.").Show();
    }

    [State("Busy/Spinner")]
    static IEnumerator<Wait> Busy(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        Controller.StartProcessing();
    }

    [State("Busy/Tip")]
    static IEnumerator<Wait> Tip(Stage stage)
    {
        yield return Wait.All(ShellStates.Scenery(stage));
        // Set before the spinner starts, so the tip is there from the beginning.
        Controller.SetLoadingTips(true, "Click a card in the list to see its skill, range and cost.");
        Controller.StartProcessing();
    }

    /// <summary>Shows an alert, another one over it, and the spinner over both.</summary>
    [State("Busy/Over dialogs")]
    static IEnumerator<Wait> OverDialogs(Stage stage)
    {
        yield return Wait.All(Stacked(stage));
        yield return Wait.Seconds(0.3f);
        Controller.StartProcessing();
    }

    static void ShowThree(string neutral)
    {
        var dialog = NewAlert("Keep this deck?", "It differs from the one that is stored.");
        dialog.PositiveButtonSettings = new(enabled: true, "Save");
        dialog.NeutralButtonSettings = new(enabled: true, neutral);
        dialog.NegativeButtonSettings = new(enabled: true, "Discard");
        dialog.Show();
    }

    static AlertDialog NewAlert(string title, string detail)
    {
        var dialog = AlertDialog.Create();
        dialog.Title = title;
        dialog.Detail = detail;
        dialog.PositiveButtonSettings = new(enabled: true, Localization.StringConsts.OK);
        // Both other buttons start switched off, so a caller that wants two or three answers has
        // to enable them.
        dialog.NeutralButtonSettings = new(false);
        dialog.NegativeButtonSettings = new(false);
        return dialog;
    }
}
