namespace Orvo.Home;

using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Network;
using Orvo.Shell;

/// <summary>
/// The screen that every day begins with. It asks the server once for all that it shows. This file: its life, and what
/// becomes of a reply that can't be used.
/// </summary>
public sealed partial class Home : Component
{
    const string Address = "api/unity?act1=/home/home&act2=/unity/home";
    const string NoConnection = "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION";

    /// <summary>Codes from here on mean that there is nothing to show.</summary>
    const int FirstErrorCode = 300;

    AlertDialog? errorDialog;

    /// <summary>Of the pictures that have words in them.</summary>
    string langCode = "";

    /// <summary>For buttons whose page the server doesn't name.</summary>
    [Callable]
    public void LoadURL(string page) => OpenPage(page);

    protected override void OnStart()
    {
        langCode = SystemData.GetLanguage();
        Controller.SetContentArea(spread: false, withAnimation: true);
        Controller.StartProcessing();
        Controller.OnBackPressed += Controller.ConfirmToQuit;
        playerUpdate.Object.IsActive = false;
        admin.Object.IsActive = true;
        foreach (var banner in squareBanners)
            banner.Object.IsActive = false;
        NetworkManagerSecured.Instance.Request(
            NetworkManager.GetUri(Address),
            onSuccess: (_, www) => onSuccess(www.Reply!.Text),
            onError: _ => Fail(NoConnection),
            onTimeOut: _ => Fail("UNITY_CLIENT_ERROR_NETWORK_TIMEOUT"));
    }

    protected override void OnDestroyed()
    {
        AssetBundleManager.ReleaseAll();
        WithdrawFooterMarks();
        setHeaderAndFooterLockState(unlock: true); // whoever has followed a hint must find the way back
    }

    static void OpenPage(string page) => Controller.LoadUrl(NetworkManager.GetUri(page));

    void onSuccess(string text)
    {
        if (!Json.TryRead(text, out var reply) || !reply.IsObject)
        {
            Fail(NoConnection);
            return;
        }

        if (reply["code"].Value is long and >= FirstErrorCode)
        {
            Fail(reply["message"].Value as string ?? "");
            return;
        }

        deserialize(reply);
        Controller.EndProcessing();
    }

    /// <param name="detail">The key of a text; for any other word the connection is to blame.</param>
    void Fail(string detail)
    {
        createErrorDialog();
        var texts = LocalizationManager.Instance;
        string fallback = texts.GetValue(NoConnection);
        errorDialog!.Detail = texts.GetValue(detail, defaultValue: fallback);
        errorDialog.Show();
        Controller.EndProcessing();
    }

    void createErrorDialog()
    {
        if (errorDialog.Exists)
            return;
        errorDialog = AlertDialog.Create();
        errorDialog.Title = Localization.StringConsts.Error;
        errorDialog.NegativeButtonSettings = new(true, Localization.StringConsts.OK, static () => Controller.LoadScene("Opening"));
        errorDialog.NeutralButtonSettings = new(false);
        errorDialog.PositiveButtonSettings = new(true, Localization.StringConsts.Retry, static () => OpenPage("home/home"));
        errorDialog.Cancelable = false;
    }
}
