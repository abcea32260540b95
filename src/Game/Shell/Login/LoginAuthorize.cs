namespace Orvo.Login;

using System.Globalization;
using Orvo.Opening;
using Orvo.Utils;

/// <summary>Signs in with the stored account: the reply gives a session, for the game's calls and for its pages.</summary>
public sealed class LoginAuthorize : LoginBase
{
    const int LongestCurrency = 16;

    /// <summary>Counts the requests, so that no two proofs are the same.</summary>
    int c;

    string from = "";

    /// <summary>Whether there is a new session that no page has been opened with yet.</summary>
    public bool IsUpdated { get; set; }

    protected override string api => NetworkManager.GetBaseServer(isSecure: true) + "api/login/authorize";

    protected override IReadOnlyDictionary<string, string> post
    {
        get
        {
            c = c == int.MaxValue ? 0 : c + 1;
            var clock = World.Current.Clock;
            string proof = string.Create(
                CultureInfo.InvariantCulture, $"{SystemData.GetUserId()},{clock.Now.ToUnixTimeMilliseconds() / 1000.0},{c},{(float)clock.RealTime}");
            var fields = Fields(proof);
            fields["f"] = from;
            return fields;
        }
    }

    /// <summary>Opens the first page.</summary>
    public static void DoDefaultDoneAction() =>
        Controller.LoadUrl(NetworkManager.GetUri("content_viewer/initialize", Fields(SystemData.GetUserId())));

    public override void Execute(Action? onSuccess) => Execute("t", onSuccess, spinner: true);

    /// <param name="from">A letter that tells the server who asks.</param>
    public void Execute(string from, Action? onSuccess, bool spinner)
    {
        this.from = from;
        Execute(onSuccess, spinner);
    }

    protected override void onStatusCodeSuccess(int id, Json json, Action? callback)
    {
        if (json["cur"].Value is string { Length: > 0 and <= LongestCurrency } currency)
            SystemData.SetInitialCurrency(currency);
        NetworkManager.SessionID = json["session_key"].Text ?? "";
        NetworkManager.UserID = SystemData.GetUserId();
        TitleManager.IsTitle = false; // also when a page that the title has opened signs in
        AdManager.TrackSignin(SystemData.GetUserId());
        PurchaseManager.initializeItemList();
        IsUpdated = true;
        callback?.Invoke();
    }

    protected override void onStatusCodeUnknown(int id, Json json) => ShowErrorAndTransfer(json);

    /// <param name="proof">A text that is enciphered, so that only the owner of the token can have sent it.</param>
    static OrderedDictionary<string, string> Fields(string proof)
    {
        string token = SystemData.GetUserToken();
        return new()
        {
            ["token"] = token,
            ["ln"] = SystemData.GetLocale(),
            ["h"] = SystemData.GetLegacyDeviceHash(),
            ["h2"] = SystemData.GetDeviceHash(),
            ["a"] = SystemData.GetVersionName(),
            ["on"] = SystemData.GetOsName(),
            ["dt"] = NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().GetTokenID() ?? "",
            ["cur"] = SystemData.GetCurrency(),
            ["r"] = SystemData.GetRootDevice() ? "1" : "0",
            ["dn"] = SystemData.GetDeviceName(),
            ["av"] = InitCheck.AssetVer.ToString(CultureInfo.InvariantCulture),
            ["pi"] = new Goosefish().E(proof, token),
            ["ov"] = SystemData.GetOsVersion(),
            ["w"] = SystemData.GetWidthPixels().ToString(CultureInfo.InvariantCulture),
            ["d"] = SystemData.GetDensity().ToString(CultureInfo.InvariantCulture),
            ["m"] = "2",
        };
    }
}
