namespace Orvo.Server;

/// <summary>What clients ask before anybody has signed in: the check file, bundles, pictures.</summary>
static class StartCalls
{
    const string AssetFolder = "app_assets/";

    public static void Add(Routes routes)
    {
        routes.Shared("api/init/check_unity", call => Reply.Json(CheckFile(call)));
        routes.Shared("api/native/svninfo", call => Reply.Text($"{AssetVersion(call.World)}"));
        routes.Folder(AssetFolder, Bundle);
        routes.Folder("img/", Picture);
    }

    /// <summary>Whether the server is closed for a while.</summary>
    public static bool IsMaintenance(GameWorld world) => AssetVersion(world) == 1;

    /// <summary>The version of all bundles together. It differs whenever one does, so that the next sign-in leads through the loader.</summary>
    public static int AssetVersion(GameWorld world) => world.Switches.AssetVersion ?? world.Bundles.Version;

    static JsonObject CheckFile(Call call) => new()
    {
        ["fqdn"] = call.Base,
        ["ssl_base_url"] = call.Base,
        ["asset_base_url"] = call.Base + AssetFolder,
        ["apk_info"] = new JsonObject
        {
            ["assetver"] = AssetVersion(call.World),
            ["ad_enable"] = new JsonObject { ["app"] = false },
            ["apkver"] = "6.0.2", // the lowest version of the program that may play here
            ["need_versionup"] = call.World.Switches.NeedsUpdate,
            ["dont_use_wkWebView"] = false,
            ["chat_read_max"] = 40, // two hours of talk; with a hundred the chat would hesitate as it rises
            ["chat_interval_time_close"] = 60,
            ["chat_interval_time_open"] = 5,
            ["other_games_url"] = "",
            ["enterprise_version_num"] = 21,
            ["enterprise_info_url"] = call.Base + "help/company",
        },
        ["asset_data"] = call.World.Bundles.List(),
    };

    static Reply Bundle(Call call) =>
        call.World.Bundles.Find(call.Path[(call.Path.LastIndexOf('/') + 1)..])?.Pack() is { } bytes ? Reply.File(bytes, call.Path) : Reply.NotFound(call.Path);

    static Reply Picture(Call call) => call.World.FindPicture(call.Path) is { } bytes ? Reply.File(bytes, call.Path) : Reply.NotFound(call.Path);
}
