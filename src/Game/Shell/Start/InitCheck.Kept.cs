namespace Orvo.Core;

using Orvo.AssetBundles;

/// <summary>Keeps the check file of the last complete set of bundles between runs, and its version.</summary>
public static partial class InitCheck
{
    const string SVNINFO_KEY = "assetver", SVNINFO_CACHE_KEY = "assetver_v602", dataStorageDir = "data";

    /// <summary>A number that the server sends instead of a version when it is closed for now. The title then shows without new bundles.</summary>
    const int MaintenanceVersion = 1;

    static readonly string[] svnInfoOldCacheKeys = ["assetver", "assetver_v6"];

    /// <summary>The first version of the program whose copies this one can use.</summary>
    public static Version NeedCacheMinVersion => new(6, 0, 2);

    /// <summary>The version of the bundles for the title. 0 as long as they have never been fetched in full.</summary>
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

    /// <summary>Forgets the check file, so that the next start begins like the first one.</summary>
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

    /// <summary>Deletes all that was ever downloaded, while the player waits. The loader fetches it anew.</summary>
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
        long version = app[SVNINFO_KEY].Int ?? 0;
        return version is > 0 and <= int.MaxValue ? (int)version : 0;
    }
}
