namespace Orvo.Core;

using Orvo.AssetBundles;
using Orvo.Chats;
using Orvo.Network;

/// <summary>Applies what the check file sets in the client. A value that makes no sense counts as missing.</summary>
public static partial class InitCheck
{
    const int LongestAddress = 2000;

    static void SetNetworkManager(Json file)
    {
        bool hasDirectory = Queue.ConstantData.Dir.Length > 0;
        Queue.OverrideFqdn = ServerIn(file["fqdn"], isWhole: !hasDirectory) ?? Queue.OverrideFqdn;
        Queue.OverrideSfqdn = ServerIn(file["ssl_base_url"], isWhole: !hasDirectory) ?? Queue.OverrideSfqdn;
        AssetBundleManager.BaseUrl = ServerIn(file["asset_base_url"], isWhole: true) ?? AssetBundleManager.BaseUrl;

        var app = file["apk_info"];
        if (app["ad_enable"].Has("app"))
            Controller.SetAd(app["ad_enable"]["app"].Flag == true, Ad.AdType.AdNetwork);
        SystemData.MinAppVersion = app["apkver"].Text ?? SystemData.MinAppVersion;
        if (app.Has("need_versionup"))
            SystemData.NeedUpdate = app["need_versionup"].IsTrueInAnyCase();
        SystemData.DontUseWKWebView = app["dont_use_wkWebView"].IsTrueInAnyCase();

        long most = app["chat_read_max"].Int ?? 0;
        SystemData.ChatReadMax = most is > 0 and <= int.MaxValue ? (int)most : 10;
        SystemData.ChatIntervalTimeWhenClose = NumberIn(app["chat_interval_time_close"]) ?? 60;
        SystemData.ChatIntervalTimeWhenOpen = NumberIn(app["chat_interval_time_open"]) ?? 5;
        if (!Controller.IsChatWindowVisible)
            ChatManager.IntervalTime = SystemData.ChatIntervalTimeWhenClose;

        if (AddressIn(app["other_games_url"]) is { } otherGames)
            SystemData.OtherGameUrl = otherGames;
        if (NumberIn(app["enterprise_version_num"]) is { } level)
            SystemData.EnterpriseVersionNum = level;
        if (AddressIn(app["enterprise_info_url"]) is { } company)
            SystemData.EnterpriseInfoUrl = company;
    }

    static float? NumberIn(Json value) => (float?)value.Number is { } number && float.IsFinite(number) ? number : null;

    /// <summary>Reads a web address, or the empty text for none. The client asks there or hands it to the system: nothing else will do.</summary>
    static string? AddressIn(Json value)
    {
        if (value.Text is not { } text || text.Length == 0 || (text.Length <= LongestAddress && NetworkUtility.IsWebAddress(text)))
            return value.Text;
        Log.Warning($"The check file names '{NetworkUtility.RemoveQuery(text)}', which is refused: it is no web address");
        return null;
    }

    /// <summary>Reads the address of a server. All later addresses begin with it, so it can't be empty.</summary>
    /// <param name="isWhole">Whether a path follows at once.</param>
    static string? ServerIn(Json value, bool isWhole)
    {
        if (AddressIn(value) is not { Length: > 0 } address)
            return null;
        return isWhole && !address.EndsWith('/') ? address + "/" : address;
    }
}
