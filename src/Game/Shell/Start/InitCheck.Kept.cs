namespace Orvo.Core;

using Orvo.AssetBundles;

/// <summary>What is kept between runs: the check file of the last complete set of bundles, and its version.</summary>
public static partial class InitCheck
{
    const string SVNINFO_KEY = "assetver", SVNINFO_CACHE_KEY = "assetver_v602", dataStorageDir = "data";

    /// <summary>Instead of a version: the server is closed for now, and the title shows without new bundles.</summary>
    const int MaintenanceVersion = 1;

    static readonly string[] svnInfoOldCacheKeys = ["assetver", "assetver_v6"];

    /// <summary>Older versions of the program have left copies that this one can't use.</summary>
    public static Version NeedCacheMinVersion => new(6, 0, 2);

    /// <summary>0 as long as the bundles for the title have never been fetched in full.</summary>
    public static int AssetVer
    {
        get => World.The<Preferences>().Get(SVNINFO_CACHE_KEY, 0);
        set => World.The<Preferences>().Set(SVNINFO_CACHE_KEY, value);
    }

    static string StoragePath => Path.Combine(AndroidApplication.InternalPersistentDataPath, dataStorageDir);

    static string LocalCheckFilePath => Path.Combine(StoragePath, "checkFile.json");

    static Json LocalCheckFile => Json.TryRead(GetLocalCheckFile(), out var file) ? file : default;

    /// <returns>Empty when there is none.</returns>
    public static string GetLocalCheckFile() => GetLocalFile(LocalCheckFilePath);

    /// <summary>The next start begins like the first one.</summary>
    public static void DeleteLocalData()
    {
        AssetVer = 0;
        try
        {
            if (File.Exists(LocalCheckFilePath))
                File.Delete(LocalCheckFilePath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The kept check file can't be deleted: {e.Message}");
        }

        foreach (string key in svnInfoOldCacheKeys)
            World.The<Preferences>().Remove(key);
    }

    /// <summary>All that was ever downloaded, while the player waits: the loader fetches it anew.</summary>
    internal static IEnumerator<Wait> ClearAllCaches()
    {
        Controller.StartProcessing();
        yield return Wait.All(AudioHelper.BootOrRebootAudioModule());
        DeleteLocalData();
        yield return Wait.All(AssetBundleManager.Clear());
        Controller.EndProcessing();
    }

    static string GetLocalFile(string path) => File.Exists(path) ? LogManager.ReadFile(path) : "";

    static bool SetLocalFile(string path, string text)
    {
        try
        {
            SafeFile.Write(path, text);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("failed to save check file", e);
            return false;
        }
    }

    /// <returns>0 when the file names none.</returns>
    static int GetAssetVerFromDict(Json file)
    {
        var app = file["apk_info"].Exists ? file["apk_info"] : file;
        return app[SVNINFO_KEY].Int is > 0 and <= int.MaxValue and var version ? (int)version : 0;
    }
}
