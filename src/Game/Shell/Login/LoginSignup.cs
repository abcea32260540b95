/*
 * Asks the server for a new account and takes in the answer. post gathers the fields, and
 * onStatusCodeSuccess stores id and token before it hands over to LoginAuthorize. The callback
 * isn't called.
 */
namespace Orvo.Login;

using System.Globalization;
using Orvo.Utils;

/// <summary>The second step of a new account: the server makes it, and the player is signed in.</summary>
public sealed class LoginSignup : LoginBase
{
    protected override string api => NetworkManager.GetUri("api/login/signup", isSecure: true);

    protected override IReadOnlyDictionary<string, string> post
    {
        get
        {
            string device = SystemData.GetDeviceHash(), key = SystemData.AccountKey ?? "";
            float time = (float)World.Current.Clock.RealTime;
            // dh joins device and time with a comma. The invariant culture writes 12.5, where a
            // German one would write 12,5 and add a second comma.
            return new OrderedDictionary<string, string>
            {
                ["key"] = key,
                ["on"] = SystemData.GetOsName(),
                ["h"] = SystemData.GetLegacyDeviceHash(),
                ["h2"] = device,
                ["cur"] = SystemData.GetInitialCurrency(),
                ["ln"] = SystemData.GetLocale(),
                ["dn"] = SystemData.GetDeviceName(),
                ["dh"] = new Goosefish().E(string.Create(CultureInfo.InvariantCulture, $"{device},{time}"), key),
                ["a"] = SystemData.GetVersionName(),
            };
        }
    }

    protected override void onStatusCodeSuccess(int id, Json json, Action? callback)
    {
        // The id may come as text or as a whole number. Any other kind becomes null, for
        // IsAccountPart to judge.
        string? user = json["login_id"].Value is string or long ? json["login_id"].Text : null;
        if (ReadSecret(json["token"]) is not { } token || !SystemData.IsAccountPart(user))
        {
            onStatusCodeUnknown(id, json);
            return;
        }

        SystemData.SetAccount(user, token);
        AdManager.TrackRegister(user);
        GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction);
    }
}
