namespace Orvo.Opening;

using Orvo.Apps;
using static Orvo.Localizations.Localization.StringConsts;
using static Orvo.Localizations.Wording;

/// <summary>Shows what the title asks and tells. A dialog that is still there is shown again instead of a second one.</summary>
public partial class TitleManager
{
    AlertDialog? _dialogMultiLoginError, _dialogCurrencyNotFoundError, _dialogClearCache, _dialogCheckError, _dialogUpdate;

    [Callable]
    public void ShowClearCacheDialog()
    {
        if (!_dialogClearCache.Exists)
        {
            _dialogClearCache = NewDialog(Localized("UNITY_CLIENT_CLEAR_CACHE"), "UNITY_CLIENT_DIALOG_CONFIRMATION_DETAIL", Cancel);
            _dialogClearCache.NegativeButtonSettings = new(enabled: true, OK, static () => Controller.ClearCache(onlyWebView: false));
            _dialogClearCache.Recommended = AlertDialog.Answers.None;
            _dialogClearCache.EndsWithScreen = true;
        }

        _dialogClearCache.Show();
    }

    void ShowMultiLoginDialog()
    {
        if (!_dialogMultiLoginError.Exists)
            _dialogMultiLoginError = NewDialog(Error, "UNITY_CLIENT_DIALOG_MULTI_LOGIN_DETAIL", Quit, World.The<Application>().Quit);
        _dialogMultiLoginError.Cancelable = false;
        _dialogMultiLoginError.Show();
    }

    void ShowCurrencyNotFoundDialog()
    {
        if (!_dialogCurrencyNotFoundError.Exists)
            _dialogCurrencyNotFoundError = NewDialog(Error, "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN", OK);
        _dialogCurrencyNotFoundError.Show();
    }

    /// <summary>Tells once for each installation that some things cost money. The dialog may still be open when the loader has led back here.</summary>
    static void ShowBillingCautionDialog()
    {
        var memory = World.The<Memory>();
        if (!memory.DialogBillingCaution.Exists)
        {
            memory.DialogBillingCaution = NewDialog(title: "", "UNITY_CLIENT_DESCRIPTION_DETAIL", OK);
            memory.DialogBillingCaution.OnClose += static () => SystemData.SetInfoDialog(true);
        }

        memory.DialogBillingCaution.Show();
    }

    /// <summary>Tells that the server can't be reached. However the dialog is closed, the check begins again.</summary>
    void ShowCheckErrorDialog()
    {
        if (!_dialogCheckError.Exists)
        {
            _dialogCheckError = NewDialog(Error, "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION", Retry);
            _dialogCheckError.OnClosed += CheckAgain;
        }

        _dialogCheckError.Show();
    }

    void ShowUpdateDialog()
    {
        if (!_dialogUpdate.Exists)
            _dialogUpdate = NewDialog(title: "", "UNITY_CLIENT_DIALOG_UPDATE_DETAIL", OK, LeaveForStore);
        _dialogUpdate.Cancelable = false;
        _dialogUpdate.Show();
    }

    void CheckAgain()
    {
        if (!this.Exists)
            return;
        StartRoutine(InitCheck.Init());
        _isWaitInitCheck = true;
    }

    void LeaveForStore()
    {
        Application.OpenAddress(SystemData.StoreUrl);
        World.The<Application>().Quit();
    }

    /// <param name="detail">The key of the dialog's text.</param>
    static AlertDialog NewDialog(string title, string detail, string answer, Action? onAnswer = null)
    {
        var dialog = AlertDialog.ShowQuestion(title, Localized(detail), new(enabled: true, answer, onAnswer), new(enabled: false));
        dialog.CloseButtonEnabled = false;
        return dialog;
    }
}
