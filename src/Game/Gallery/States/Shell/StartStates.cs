namespace Orvo.Gallery;

using Orvo.Maintenance;
using Orvo.Server;

/// <summary>The start of the game, from the first picture to the first page.</summary>
static class StartStates
{
    const string CheckFile = "api/init/check_unity";

    /// <summary>The answer to the first question. Version 1 lets the title go on without any bundles.</summary>
    const string Ready = """{"apk_info": {"assetver": 1}}""";

    /// <summary>Holds the first picture when the name is whole.</summary>
    [State("Start/Splash")]
    static IEnumerator<Wait> Splash(Stage stage)
    {
        stage.StartShell();
        Controller.Load(EntryPoint.Splash);
        yield return Wait.Seconds(1);
        stage.Clock.Scale = 0;
    }

    /// <summary>Shows the title for a player with an account, who sees a picture from the server.</summary>
    [State("Start/Title")]
    public static IEnumerator<Wait> Title(Stage stage)
    {
        SystemData.SetInfoDialog(true);
        yield return Wait.All(stage.SignIn());
        InitCheck.AssetVer = 1;
        yield return Wait.All(ShowTitle(stage, until: "Start"));
    }

    [State("Start/Title for new players")]
    static IEnumerator<Wait> NewPlayer(Stage stage) => Open(stage, Ready, until: "Continue");

    [State("Start/Transfer")]
    static IEnumerator<Wait> Transfer(Stage stage) => Tap(stage, NewPlayer(stage), "Continue");

    [State("Start/Clear cache")]
    static IEnumerator<Wait> ClearCache(Stage stage) => Tap(stage, Title(stage), "Links/ClearCache");

    [State("Start/Account in use")]
    static IEnumerator<Wait> InUse(Stage stage)
    {
        World.The<DeviceStore>().Set("Serial", 7);
        return Tap(stage, Title(stage), "Start");
    }

    [State("Start/First notice")]
    static IEnumerator<Wait> Notice(Stage stage) => Open(stage, Ready, until: "New", hasSeenNotice: false);

    [State("Start/Server out of reach")]
    static IEnumerator<Wait> OutOfReach(Stage stage) => Open(stage, "The web server says hello", until: "Spinner");

    [State("Start/Update needed")]
    static IEnumerator<Wait> Update(Stage stage) => Open(stage, """{"apk_info": {"assetver": 1, "need_versionup": true}}""", until: "Spinner");

    /// <summary>Shows the loader when three of four bundles are there.</summary>
    [State("Start/Loader")]
    static IEnumerator<Wait> Loader(Stage stage) => Load(stage, "a@1", "a@2", "a@3");

    /// <summary>Shows the loader when the way on is open.</summary>
    [State("Start/Loader at its end")]
    static IEnumerator<Wait> LoaderAtItsEnd(Stage stage) => Load(stage, "a@1", "a@2", "a@3", "a@4");

    static IEnumerator<Wait> Load(Stage stage, params string[] bundles)
    {
        var server = Prepare(stage, """
            {"apk_info": {"assetver": 2}, "asset_data": [
                {"filename": "a@1.unity3d", "crc": "1", "is_cache_on_title": true}, {"filename": "a@2.unity3d", "crc": "1", "is_cache_on_title": true},
                {"filename": "a@3.unity3d", "crc": "1", "is_cache_on_title": true}, {"filename": "a@4.unity3d", "crc": "1", "is_cache_on_title": true}]}
            """);
        foreach (string bundle in bundles)
            server[$"app_assets/android_v_6_0/a/{bundle}.unity3d"] = "";
        yield return Wait.All(stage.Load("Loader"));
        yield return Wait.Seconds(5);
    }

    /// <summary>Shows the loader for a player with an account, who reads the news meanwhile.</summary>
    [State("Start/Loader with news")]
    static IEnumerator<Wait> LoaderWithNews(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        stage.Server.Force(CheckFile, new ForcedReply { Silent = true });
        yield return Wait.All(stage.Load("Loader"));
        yield return Wait.Seconds(1);
    }

    [State("Start/Maintenance")]
    static IEnumerator<Wait> Maintenance(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        Controller.Load(MaintenanceManager.RESOURCE_MAINTENANCE_MANAGER);
        yield return Wait.Seconds(1);
    }

    static IEnumerator<Wait> Open(Stage stage, string checkFile, string until, bool hasSeenNotice = true)
    {
        SystemData.SetAccount("", "");
        SystemData.SetInfoDialog(hasSeenNotice);
        Prepare(stage, checkFile);
        return ShowTitle(stage, until);
    }

    static IEnumerator<Wait> ShowTitle(Stage stage, string until)
    {
        yield return Wait.All(stage.Load("Opening"));
        while (stage.World.Find($"Opening/{until}") is not { IsOn: true })
            yield return Wait.Step;
    }

    static SampleServer Prepare(Stage stage, string checkFile)
    {
        var server = SampleServer.Start(stage.World);
        server[CheckFile] = checkFile;
        stage.StartShell();
        return server;
    }

    static IEnumerator<Wait> Tap(Stage stage, IEnumerator<Wait> before, string button)
    {
        yield return Wait.All(before);
        yield return Wait.Seconds(0.5f); // the bars are still on their way out
        yield return Wait.All(stage.Tap(stage.World.Find($"Opening/{button}")!));
    }
}
