/*
 * Carries out what the player picks on the title. Most handlers first ask IsRefused, which shows
 * the multi-login dialog itself, so they only have to return. Starting, beginning anew and taking
 * over clear IsTitle before their login step; the pages leave it set, since they still count as
 * the title.
 */
namespace Orvo.Opening;

using Ixtrel;
using Orvo.Apps;
using Orvo.Localizations;
using Orvo.Login;
using Orvo.Settings;

/// <summary>Offers what the player can choose on the title.</summary>
public partial class TitleManager
{
    /// <summary>The dialog that takes over an account from another device.</summary>
    public Dialog dialogContinue = null!;

    /// <summary>
    /// OnCreated fills textUserID with the ASCII digits of the stored id, up to maxLength: 12a3
    /// becomes 123.
    /// </summary>
    public InputField textUserID = null!, textPassword = null!;

    static bool HasEnterpriseInfo => SystemData.GetLanguage() == Consts.Language.JA && SystemData.EnterpriseInfoUrl.Length > 0
        && SysdataPlugin.Instance.GetOsVersionNum() >= SystemData.EnterpriseVersionNum;

    [Callable]
    public void StartGame()
    {
        if (IsRefused())
            return;
        AudioManager.StopLabel(Ambient, -1);
        IsTitle = false;
        LoginBase.GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction);
    }

    [Callable]
    public void NewGame()
    {
        if (IsRefused())
            return;
        AudioManager.StopAll(-1);
        SystemData.SetPrologue(0);
        Controller.StartProcessing();
        IsTitle = false;
        LoginBase.GetInstance<LoginCreateKey>().Execute(null);
    }

    [Callable]
    public void ShowContinueDialog()
    {
        // ShowButtons also calls this when the scene was asked to open the dialog, so the check
        // can't be left to the button.
        if (IsRefused())
            return;
        dialogContinue.Title = LocalizationManager.Instance.GetValue("UNITY_CLIENT_DIALOG_TRANSFER_DATA_TITLE");
        dialogContinue.Show();
    }

    /// <summary>Takes over the account with the id and the password that were typed.</summary>
    [Callable]
    public void ContinueGame()
    {
        AudioManager.StopLabel(Ambient, -1);
        IsTitle = false;
        LoginBase.GetInstance<TransTransitionData>().Execute(textUserID.text, textPassword.text);
        // The call has its own reference to the password, so the field can be emptied at once.
        // Another try needs it typed again.
        textPassword.text = "";
    }

    [Callable]
    public void JumpToUserPolicy()
    {
        if (IsRefused())
            return;
        string currency = SystemData.GetInitialCurrency();
        // Without a currency the page stays closed, since its query needs cur. The player has to
        // choose it again.
        if (currency.Length == 0)
        {
            ShowCurrencyNotFoundDialog();
            PurchaseManager.GetCurrency();
            return;
        }

        AudioManager.StopLabel(Ambient, -1);
        Controller.LoadUrl(NetworkManager.GetUri("help/user_policy", new OrderedDictionary<string, string>
        {
            ["link_back_url"] = "",
            ["is_title"] = "true",
            ["skip"] = "true",
            ["cur"] = currency,
            ["sub_ln"] = SystemData.GetLocale(),
        }));
    }

    [Callable]
    public void JumpToForm()
    {
        AudioManager.StopLabel(Ambient, -1);
        var query = new OrderedDictionary<string, string>
        {
            ["back"] = "title",
            ["menu_hide"] = "true",
            ["h"] = SystemData.GetLegacyDeviceHash(),
            ["h2"] = SystemData.GetDeviceHash(),
            ["on"] = SystemData.GetOsName(),
            ["a"] = SystemData.GetVersionName(),
            ["ln"] = SystemData.GetLocale(),
            ["dt"] = NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().GetTokenID() ?? "",
        };
        Controller.LoadUrl(NetworkManager.GetUri("contact/form", query, isSecure: true));
    }

    [Callable]
    public void JumpToEnterpriseInfo()
    {
        // The label is shown or hidden once, in OnCreated; this looks again at the moment of the
        // call.
        if (HasEnterpriseInfo)
            Application.OpenAddress(SystemData.EnterpriseInfoUrl);
    }

    [Callable]
    public void ShowSettingDialog()
    {
        if (!IsRefused())
            SettingManager.Open();
    }

    /// <summary>Whether the player is refused, because the account plays elsewhere on this device.</summary>
    bool IsRefused()
    {
        // Only 0 lets the player go on. Any other number brings a dialog whose one answer quits
        // the game.
        if (SystemData.GetSerial() == 0)
            return false;
        ShowMultiLoginDialog();
        return true;
    }
}
