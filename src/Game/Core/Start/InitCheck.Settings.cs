/*
 * Copies the settings of a parsed check file into the client's shared state: server and bundle
 * addresses, version demands, chat limits and links. Apply does it in one pass and sends the three
 * addresses through ServerIn, which turns down what it can't use by returning null. A missing
 * value leaves an address, link or version setting as it was, while the chat settings fall back to
 * fixed numbers.
 */
namespace Orvo.Core;

using Orvo.AssetBundles;
using Orvo.Chats;
using Orvo.Engine;
using Orvo.Network;
using Orvo.Shell;

/// <summary>What the check file sets in the client.</summary>
public static partial class InitCheck
{
    static void Apply(Json file)
    {
        var servers = NetworkManagerSecured.Instance;
        servers.OverrideFqdn = ServerIn(file["fqdn"], servers.ConstantData.Dir.Length == 0) ?? servers.OverrideFqdn;
        servers.OverrideSfqdn = ServerIn(file["ssl_base_url"], servers.ConstantData.Dir.Length == 0) ?? servers.OverrideSfqdn;
        AssetBundleManager.BaseUrl = ServerIn(file["asset_base_url"], isWhole: true) ?? AssetBundleManager.BaseUrl;

        var app = file["apk_info"];
        SystemData.MinAppVersion = app["apkver"].Text ?? SystemData.MinAppVersion;
        if (app.Has("need_versionup"))
            SystemData.NeedUpdate = "true".Equals(app["need_versionup"].Text, StringComparison.OrdinalIgnoreCase);
        // Whole numbers from 1 to 999 are taken; 0, 1000 or a missing value give 10, whatever was
        // set before.
        SystemData.ChatReadMax = app["chat_read_max"].Whole is > 0 and < 1000 and var most ? (int)most : 10;
        SystemData.ChatIntervalTimeWhenClose = (float)(app["chat_interval_time_close"].Number ?? 60);
        SystemData.ChatIntervalTimeWhenOpen = (float)(app["chat_interval_time_open"].Number ?? 5);
        // An open chat window keeps its present interval, so that a new file doesn't slow it to
        // the closed pace.
        if (!Controller.IsChatWindowVisible)
            ChatManager.IntervalTime = SystemData.ChatIntervalTimeWhenClose;
        SystemData.OtherGameUrl = app["other_games_url"].Text ?? SystemData.OtherGameUrl;
        SystemData.EnterpriseVersionNum = (float)(app["enterprise_version_num"].Number ?? SystemData.EnterpriseVersionNum);
        SystemData.EnterpriseInfoUrl = app["enterprise_info_url"].Text ?? SystemData.EnterpriseInfoUrl;
    }

    /// <summary>All later addresses begin with it: anything else than a web address would cut the client off from its servers.</summary>
    /// <param name="isWhole">A path follows at once.</param>
    static string? ServerIn(Json address, bool isWhole)
    {
        if (address.Text is not { } text)
            return null;
        // With isWhole the text must end in a slash, since the path is appended directly.
        if (Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            return isWhole && !text.EndsWith('/') ? text + "/" : text;
        World.Current.Log.Warning("The check file names a server that is no web address: it is ignored");
        return null;
    }
}
