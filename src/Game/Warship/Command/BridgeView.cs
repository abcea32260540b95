namespace Orvo.WarshipCombat;

/// <summary>A panel or dialog of the command screen: it draws from the screen's state, and gives its commands through the screen.</summary>
public abstract class BridgeView : Component
{
    private protected WarshipCombat Screen => field ??= Object.Above<WarshipCombat>()!;

    private protected BridgeState State => Screen.State;

    private protected LanguageTable Words => Screen.Words;

    private protected CommandRules Rules => Screen.Rules;

    private protected BridgeDialogs Dialogs => Screen.Dialogs;

    private protected void Send(string command, RequestKind kind, params ReadOnlySpan<(string Key, string Value)> fields) =>
        Screen.applyData(WarshipCombat.Api + command, kind, fields);

    /// <summary>Does a command unless it is refused. A grey command is never inert: a tap on it says why it is grey.</summary>
    private protected void Unless(Refusal? refusal, Action command)
    {
        if (refusal == null)
            command();
        else
            Dialogs.DialogCommon.ShowMessage(refusal.Title, refusal.Text);
    }
}
