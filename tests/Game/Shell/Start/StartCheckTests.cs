/*
 * Runs the start-up routines against a fake server and a real cache folder: Check fetches the
 * server's list and the bundles it names, Init decides at the next start whether the kept set
 * still holds, and CheckSvninfo only asks for a newer version. Results are read from static state
 * such as CheckState, InitState and AssetVer, which carries over from one Run to the next inside a
 * test. Many tests therefore run Check first and Init after it. An AssetVer of 0 means that the
 * bundles have to be loaded again. The last tests start the audio module from bundles laid into
 * the cache by hand.
 */
namespace Orvo.Game.Tests;

using System.IO.Hashing;
using Ixtrel;
using Ixtrel.Tests;
using Orvo.Apps;
using Orvo.AssetBundles;
using static Orvo.Core.InitCheck;

/// <summary>Which bundles are fetched at the start, and what is left when that fails.</summary>
public sealed class StartCheckTests : IDisposable
{
    const string CheckPath = "api/init/check_unity", Bundles = "app_assets/android_v_6_0/";

    readonly TestGame _game = new();
    readonly FakeServer _server;

    public StartCheckTests()
    {
        // A request without a prepared answer gets no reply at all, which the tests of time limits
        // rely on.
        _server = new FakeServer(_game.World) { IsSilent = true };
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Controller.Create();
        _game.World.Run(2);
    }

    /// <summary>
    /// A bundle is skipped if the kept list has its name with the same crc, or if both lack one, as
    /// with "odd". Where "same" is listed twice, the later entry matches and it is skipped. A kept
    /// list that can't be used makes all bundles new.
    /// </summary>
    [Theory]
    [InlineData("", "new:1, same:1, changed:1, odd")]
    [InlineData("""{"asset_data": [{"filename": "same", "crc": "1"}, {"filename": "changed", "crc": "2"}, {"filename": "odd"}]}""", "new:1, changed:1")]
    [InlineData("""{"asset_data": [{"filename": "same", "crc": "2"}, {"filename": "same", "crc": "1"}]}""", "new:1, changed:1, odd")]
    [InlineData("""{"asset_data": 5}""", "new:1, same:1, changed:1, odd")]
    public void OnlyNewBundlesForTheTitleAreFetched(string kept, string expected)
    {
        // "later" is left out by its flag. Entries that are no objects, names that are no text and
        // names that lead out of the folder are dropped, also when the dots and the slash are
        // escaped.
        var reply = Json.Read("""
            {"asset_data": [
                {"filename": "new", "crc": "1", "is_cache_on_title": true}, {"filename": "later", "crc": "1", "is_cache_on_title": false},
                {"filename": "same", "crc": "1", "is_cache_on_title": true}, {"filename": "changed", "crc": "1", "is_cache_on_title": true},
                {"filename": "odd", "is_cache_on_title": true}, {"filename": {}, "is_cache_on_title": true}, 5, null,
                {"filename": "../a@b", "is_cache_on_title": true}, {"filename": "%2e%2e%2fa@b", "is_cache_on_title": true}]}
            """);
        var found = FindNewBundles(Json.TryRead(kept, out var local) ? local : default, reply);
        Assert.Equal(expected, string.Join(", ", found.Select(static bundle => bundle.Crc == null ? bundle.Name : $"{bundle.Name}:{bundle.Crc}")));
    }

    [Fact]
    public void OnlyACompleteSetIsRemembered()
    {
        string reply = Reply(7, "a@1.unity3d", "a@2.unity3d");
        _server.Answer(CheckPath, reply);
        _server.Answer(Bundles + "a/a@1.unity3d", "1");
        _server.Answer(Bundles + "a/a@2.unity3d", "2");
        Run(Check());
        Assert.Equal((InitCheckState.FINISHED, 7, reply), (CheckState, AssetVer, GetLocalCheckFile()));
        Assert.Equal((2, 2), (AbDownloadedNum, AbTotalNum));
        Assert.True(AssetBundleManager.IsAssetBundle("a@2.unity3d"));

        // The next version lacks one of its bundles.
        _server.Answer(CheckPath, Reply(8, "a@1.unity3d", "a@3.unity3d"));
        // a@1 is unchanged, so the missing a@3 is the one bundle that makes this check fail.
        _server.Answer(Bundles + "a/a@3.unity3d", "", 404);
        Run(Check());
        Assert.True(Controller.IsErrorOccurred);
        // The remembered list is empty and the version 0, so a half-fetched set can't pass for a
        // complete one at the next start. The two files fetched earlier stay on disk.
        Assert.Equal((InitCheckState.CACHEING, 0, ""), (CheckState, AssetVer, GetLocalCheckFile()));
        Assert.Equal(2, Directory.GetFiles(AssetBundleManager.CachePath, "*.unity3d").Length);
    }

    [Theory]
    [InlineData("data", "checkFile.json")]
    [InlineData("AssetBundle", "sound@a.unity3d")]
    public void AFolderThatCanNotBeWrittenIsNamedAndKeepsNobodyOut(string folder, string file)
    {
        _server.Answer(CheckPath, Reply(7, "sound@a.unity3d"));
        _server.Answer(Bundles + "sound/sound@a.unity3d", "1");
        folder = Path.Combine(AndroidApplication.InternalPersistentDataPath, folder);
        // A directory of the same name makes writing the file fail without any change of
        // permissions.
        Directory.CreateDirectory(Path.Combine(folder, file)); // in the file's place
        Run(Check());
        // A failed write is no failed check: the version counts and the bundle is known for this
        // run, and the player only gets a dialog that names the folder.
        Assert.Equal((InitCheckState.FINISHED, 7, false), (CheckState, AssetVer, Controller.IsErrorOccurred));
        Assert.True(AssetBundleManager.IsAssetBundle("sound@a.unity3d"));
        Assert.Contains(folder + "\n", Assert.IsType<AlertDialog>(Controller.GetTopDialog()).Detail);
    }

    [Fact]
    public void AnOlderListIsNotTakenForTheOneThatCouldNotBeSaved()
    {
        string kept = Reply(7, "a@1.unity3d"), path = Path.Combine(AssetBundleManager.CachePath, "../data/checkFile.json");
        _server.Answer(CheckPath, kept);
        _server.Answer(Bundles + "a/a@1.unity3d", "1");
        Run(Check());
        _server.Answer(CheckPath, Reply(8, "a@1.unity3d"));
        Run(Check());
        Assert.Equal(8, AssetVer);

        // Puts the list of version 7 back over that of version 8. Init must then give neither
        // number but 0, and a further Check has to save the list anew before Init gives 8.
        File.WriteAllText(path, kept); // as after a full disk
        Run(Init());
        Assert.Equal(0, AssetVer); // which leads to the loader
        Run(Check());
        Run(Init());
        Assert.Equal(8, AssetVer);
    }

    [Fact]
    public void ASoundWithARefusedNameIsNotMissed()
    {
        // The name is refused, so nothing is fetched for it. If Init counted it as a missing
        // sound, the version would be 0 at every start.
        _server.Answer(CheckPath, Reply(7, "sound/../a.unity3d"));
        Run(Check());
        Assert.Null(Controller.GetTopDialog());
        Run(Init());
        Assert.Equal(7, AssetVer);
    }

    /// <summary>A copy is called by its address, and not as the server writes it.</summary>
    [Theory]
    [InlineData("sound@Bgm.unity3d", "sound/sound@bgm.unity3d")]
    [InlineData("Sound@bgm", "sound/sound@bgm.unity3d")]
    [InlineData("soundbgm.unity3d", "/soundbgm.unity3d")]
    public void ASoundIsKeptWhateverItsName(string name, string address)
    {
        _server.Answer(CheckPath, Reply(7, name));
        // The one address that is answered: in small letters, with the extension added where it is
        // missing. A name without @ has an empty folder, hence the double slash.
        _server.Answer(Bundles + address, "1");
        Run(Check());
        Assert.Null(Controller.GetTopDialog());
        Run(Init());
        Assert.Equal(7, AssetVer);
    }

    [Fact]
    public void SoundsThatWereDeletedAreFetchedAgain()
    {
        _server.Answer(CheckPath, Reply(7, "sound@a.unity3d", "img@b.unity3d"));
        _server.Answer(Bundles + "sound/sound@a.unity3d", "1");
        _server.Answer(Bundles + "img/img@b.unity3d", "2");
        Run(Check());
        Run(Init());
        Assert.Equal(7, AssetVer);

        // The list lies in the data folder beside the cache and survives. Init still notices the
        // loss, because it looks for the sounds on disk; the img bundle is not looked for, so the
        // next Check fetches one file and not two.
        Directory.Delete(AssetBundleManager.CachePath, recursive: true);
        Run(Init());
        Assert.Equal(0, AssetVer); // which leads to the loader
        Run(Check());
        Assert.Equal((7, 1), (AssetVer, AbDownloadedNum));
        Assert.Equal("sound@a.unity3d", Path.GetFileName(Assert.Single(Directory.GetFiles(AssetBundleManager.CachePath, "*.unity3d"))));
    }

    [Theory]
    [InlineData("Hello", 200, InitCheckState.DOWNLOAD_ERROR)]
    [InlineData("[]", 200, InitCheckState.DOWNLOAD_ERROR)]
    [InlineData("", 500, InitCheckState.DOWNLOAD_ERROR)]
    [InlineData("{}", 200, InitCheckState.DOWNLOADED)]
    [InlineData("""{"apk_info": {"assetver": 0}}""", 200, InitCheckState.DOWNLOADED)]
    [InlineData("""{"apk_info": {"assetver": 1}}""", 200, InitCheckState.DOWNLOADED)]
    public void WithoutACheckFileAllStaysAsItWas(string reply, int status, InitCheckState expected)
    {
        string kept = Reply(7);
        _server.Answer(CheckPath, kept);
        Run(Check());
        _server.Answer(CheckPath, reply, status);
        Run(Check());
        Assert.True(Controller.IsErrorOccurred);
        // These replies fail before any bundle is fetched, so the earlier version and list stay,
        // unlike after a bundle that could not be had. Replies that are readable objects but lack
        // a usable list end as DOWNLOADED, the others as DOWNLOAD_ERROR.
        Assert.Equal((expected, 7, kept), (CheckState, AssetVer, GetLocalCheckFile()));
    }

    [Theory]
    [InlineData("""{"apk_info": {"assetver": 7}}""", InitCheckState.FINISHED, 0)]
    [InlineData("""{"assetver": "1"}""", InitCheckState.FINISHED, 1)]
    [InlineData("Hello", InitCheckState.DOWNLOAD_ERROR, 0)]
    public void ANewInstallationHasNoBundlesUnlessTheServerIsClosed(string reply, InitCheckState state, int version)
    {
        _server.Answer(CheckPath, reply);
        Run(Init());
        // With no list kept, the version inside apk_info does not count and 0 remains. An assetver
        // at the top level of the reply is taken over, even when written as text.
        Assert.Equal((state, version), (InitState, AssetVer));
    }

    [Fact]
    public void ASilentServerIsGivenUp()
    {
        // Still waiting after 3540 steps and given up by 3660, so the limit lies between the two.
        Run(Init(), steps: 59 * 60);
        Assert.Equal(InitCheckState.DOWNLOADING, InitState);
        _game.World.Run(2 * 60);
        Assert.Equal(InitCheckState.DOWNLOAD_ERROR, InitState);
    }

    [Fact]
    public void OddSettingsLeaveTheClientUsable()
    {
        _server.Answer(CheckPath, """
            {"fqdn": "file:///etc/", "ssl_base_url": 5, "asset_base_url": "", "apk_info": {"need_versionup": "TRUE", "chat_read_max": "many",
             "chat_interval_time_open": "2.5", "chat_interval_time_close": 1e300, "enterprise_version_num": "NaN", "ad_enable": 7,
             "enterprise_info_url": "file:///bin/sh"}}
            """);
        Run(Init());
        Assert.Equal((FakeServer.Address, FakeServer.Address), (NetworkManager.GetBaseServer(false), NetworkManager.GetBaseServer(true)));
        // Numbers written as text are read, so "2.5" gives 2.5. "many", 1e300 and "NaN" give 10,
        // 60 and 21 instead of reaching the client as they are.
        Assert.Equal((10, 2.5f, 60f, 21f),
            (SystemData.ChatReadMax, SystemData.ChatIntervalTimeWhenOpen, SystemData.ChatIntervalTimeWhenClose, SystemData.EnterpriseVersionNum));
        Assert.Equal((true, FakeServer.Address + "help/company"), (SystemData.NeedUpdate, SystemData.EnterpriseInfoUrl));
    }

    /// <summary>Else the next title would wait for it for ever.</summary>
    [Fact]
    public void ACheckThatEndsWithItsScreenHasFailed()
    {
        Run(Init());
        // Run calls the routine's object "Check". Destroying it stops Init in the middle of its
        // wait, long before the time limit, and a step later the state must have left DOWNLOADING.
        _game.World.Find("Check")!.Destroy();
        _game.World.Run(1);
        Assert.Equal(InitCheckState.DOWNLOAD_ERROR, InitState);
    }

    [Theory]
    [InlineData("7", 200, InitCheckState.DOWNLOADED, false)]
    [InlineData("8\n", 200, InitCheckState.DOWNLOADED, true)]
    [InlineData("eight", 200, InitCheckState.DOWNLOADED, false)]
    [InlineData("8", 500, InitCheckState.DOWNLOAD_ERROR, false)]
    [InlineData(null, 0, InitCheckState.TIMEOUT, false)]
    public void TheProbeTellsWhetherThereIsANewerVersion(string? reply, int status, InitCheckState state, bool isNewer)
    {
        // The reply is compared with this version: 8 is newer even with a line break behind it,
        // while 7 and "eight" are not. A failed or unanswered probe raises no error, so it can't
        // stop the player.
        AssetVer = 7;
        if (reply != null)
            _server.Answer("api/native/svninfo", reply, status);
        Run(CheckSvninfo(), steps: 31 * 60);
        Assert.Equal((state, isNewer, false), (SvninfoState, NeedCheck, Controller.IsErrorOccurred));
    }

    [Fact]
    public void TheSoundsWaitForASilentServerOnlyOnce()
    {
        // Keep writes a checksum that fits the damaged bytes, so the damage shows only when a
        // bundle is unpacked.
        foreach (string name in (string[])["sound@mastersettings", "sound@a", "sound@b", "sound@c"])
            Keep(name, "damaged"u8.ToArray());
        Keep("sound@categorysettings", BundleTests.Pack(TableWriter.Categories(("music", 0, null))));
        // The four damaged sounds share one wait, which ends between 299 and 301 times 60 steps.
        // Waits one after another would run past the second check.
        Run(AudioHelper.BootOrRebootAudioModule(), steps: 299 * 60);
        Assert.False(AudioHelper.CanUseAudioModule);
        _game.World.Run(2 * 60);
        Assert.True(AudioHelper.CanUseAudioModule);
        Assert.Equal(1, AudioManager.GetCategoryNum()); // a good copy needs no server
    }

    /// <summary>As tools that keep backups leave it.</summary>
    [Fact]
    public void ASoundThatLiesInTwoFoldersKeepsNobodyOut()
    {
        byte[] table = BundleTests.Pack(TableWriter.Categories(("music", 0, null)));
        Keep("sound@categorysettings", table);
        // The same file name now exists twice below the cache folder, and a search through its
        // subfolders has to cope with that.
        Keep("sound@categorysettings", table, folder: "backup");
        Run(AudioHelper.BootOrRebootAudioModule());
        Assert.Equal((true, 1), (AudioHelper.CanUseAudioModule, AudioManager.GetCategoryNum()));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A routine that hasn't ended after these steps goes on whenever the world runs again; the
    /// tests of time limits depend on it.
    /// </summary>
    void Run(IEnumerator<Wait> check, int steps = 60)
    {
        new SceneObject("Check") { IsKept = true }.Add<Canvas>().StartRoutine(check);
        _game.World.Run(steps);
    }

    /// <summary>
    /// An empty folder means the cache folder itself. The .crc file beside the bundle holds the
    /// checksum as eight small hex digits.
    /// </summary>
    static void Keep(string name, byte[] bundle, string folder = "")
    {
        string path = Path.Combine(Directory.CreateDirectory(Path.Combine(AssetBundleManager.CachePath, folder)).FullName, name + ".unity3d");
        File.WriteAllBytes(path, bundle);
        File.WriteAllText(path + ".crc", Crc32.HashToUInt32(bundle).ToString("x8"));
    }

    /// <summary>
    /// Each bundle has the crc 1, so a name that appears in two versions counts as unchanged, and a
    /// changed bundle needs a new name. Without names the list is empty but present, which is a
    /// valid reply.
    /// </summary>
    static string Reply(int version, params string[] bundles) => Json.Write(new Dictionary<string, object?>
    {
        ["apk_info"] = new Dictionary<string, object?> { ["assetver"] = version },
        ["asset_data"] = bundles.Select(static name => new Dictionary<string, object?> { ["filename"] = name, ["crc"] = "1", ["is_cache_on_title"] = true }),
    });
}
