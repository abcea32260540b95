namespace Orvo.Home;

using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Network;

/// <summary>
/// The screen that every day begins with. It asks the server once for all that it shows. This file: its life, and what
/// becomes of a reply that can't be used.
/// </summary>
public sealed partial class Home : Component
{
    const string Address = "api/unity?act1=/home/home&act2=/unity/home";

    /// <summary>The seconds without steps, as when the window is minimised, after which home is no longer up to date.</summary>
    const double LongestAway = 60;

    readonly RetryDialog errorDialog = new(static () => Controller.LoadScene("Opening"), static () => OpenPage("home/home"));

    /// <summary>Language code in the addresses of banners, whose pictures have words in them.</summary>
    string langCode = "";

    double _missed = double.MaxValue;
    bool _isOutdated;

    /// <summary>Opens a page, for buttons whose page the server doesn't name.</summary>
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
        NetworkManagerSecured.Instance.Ask(NetworkManager.GetUri(Address), post: null, (_, reply, outcome) =>
        {
            if (reply != null)
                onSuccess(reply.Text);
            else
                Fail(RetryDialog.KeyOf(outcome));
        });
    }

    protected override void OnUpdate()
    {
        double missed = Clock.WallTime - Clock.RealTime;
        _isOutdated |= missed - _missed > LongestAway;
        _missed = missed;
        if (!_isOutdated || Controller.Overlays.Count > 0)
            return;
        // The player comes back for new energy, or a new day's gift.
        _isOutdated = false;
        OpenPage("home/home");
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
            Fail(RetryDialog.CommunicationError);
            return;
        }

        if (reply.HasErrorCode())
        {
            Fail(reply["message"].Value as string ?? "");
            return;
        }

        deserialize(reply);
        Controller.EndProcessing();
    }

    /// <param name="detail">The key of the text that explains the failure; for any other word the connection is to blame.</param>
    void Fail(string detail)
    {
        errorDialog.Show(detail);
        Controller.EndProcessing();
    }
}
