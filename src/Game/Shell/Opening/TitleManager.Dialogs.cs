namespace Orvo.Opening;

using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Shell;
using static Orvo.Localizations.Localization.StringConsts;
using Buttons = Orvo.Apps.AlertDialog.ButtonSettings;

/// <summary>What the title asks and tells.</summary>
public partial class TitleManager
{
    AlertDialog? _dialogMultiLoginError, _dialogCurrencyNotFoundError, _dialogClearCache, _dialogCheckError, _dialogUpdate;

    [Callable]
    public void ShowClearCacheDialog() => Show(ref _dialogClearCache, "UNITY_CLIENT_DIALOG_CONFIRMATION_DETAIL", new Buttons(true, Cancel), dialog =>
    {
        dialog.Title = Text("UNITY_CLIENT_CLEAR_CACHE");
        dialog.NegativeButtonSettings = new Buttons(true, OK, static () => Controller.ClearCache(onlyWebView: false));
        dialog.CloseButtonEnabled = false;
    });

    void ShowMultiLoginDialog() => Show(ref _dialogMultiLoginError, "UNITY_CLIENT_DIALOG_MULTI_LOGIN_DETAIL", new Buttons(true, Quit, World.The<Application>().Quit), static dialog =>
    {
        dialog.Title = Error;
        dialog.Cancelable = false;
    });

    void ShowCurrencyNotFoundDialog() => Show(ref _dialogCurrencyNotFoundError, "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN", new Buttons(true, OK), static dialog =>
    {
        dialog.Title = Error;
        dialog.CloseButtonEnabled = false;
    });

    /// <summary>Once for each installation. It may still be open when the loader has led back here.</summary>
    static void ShowBillingCautionDialog() => Show(ref World.The<Memory>().DialogBillingCaution, "UNITY_CLIENT_DESCRIPTION_DETAIL", new Buttons(true, OK), static dialog =>
    {
        dialog.CloseButtonEnabled = false;
        dialog.OnClose += static () => SystemData.SetInfoDialog(true);
    });

    /// <summary>However it is closed, the check begins again.</summary>
    void ShowCheckErrorDialog() => Show(ref _dialogCheckError, "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION", new Buttons(true, Retry), dialog =>
    {
        dialog.Title = Error;
        dialog.CloseButtonEnabled = false;
        dialog.OutsideTouchable = true;
        dialog.OnClosed += () =>
        {
            if (!this.Exists)
                return;
            StartRoutine(InitCheck.Init());
            _isWaitInitCheck = true;
        };
    });

    void ShowUpdateDialog() => Show(ref _dialogUpdate, "UNITY_CLIENT_DIALOG_UPDATE_DETAIL", new Buttons(true, OK, LeaveForStore), static dialog => dialog.Cancelable = false);

    void LeaveForStore()
    {
        Application.OpenAddress(SystemData.StoreUrl);
        World.The<Application>().Quit();
    }

    /// <param name="arrange">Sets a new one up. The one that is still there is shown as it is.</param>
    static void Show(ref AlertDialog? dialog, string detail, Buttons positive, Action<AlertDialog> arrange)
    {
        if (!dialog.Exists)
        {
            dialog = AlertDialog.Create();
            dialog.CancelMode = Dialog.CancelModeType.Dismiss;
            dialog.Detail = Text(detail);
            dialog.PositiveButtonSettings = positive;
            dialog.NeutralButtonSettings = new Buttons(false);
            dialog.NegativeButtonSettings = new Buttons(false);
            arrange(dialog);
        }

        dialog.Show();
    }

    static string Text(string key) => LocalizationManager.Instance.GetValue(key);
}
