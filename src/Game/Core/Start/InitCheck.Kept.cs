namespace Orvo.Core;

using Orvo.Engine;

/// <summary>What is kept between runs: the check file of the last complete set of bundles, and its version.</summary>
public static partial class InitCheck
{
    const string SVNINFO_CACHE_KEY = "assetver_v602";

    /// <summary>Instead of a version: the server is closed for now, and the title shows without new bundles.</summary>
    const int MaintenanceVersion = 1;

    static readonly string[] svnInfoOldCacheKeys = ["assetver", "assetver_v6"];

    /// <summary>Older versions of the program have left copies that this one can't use.</summary>
    public static Version NeedCacheMinVersion => new(6, 0, 2);

    /// <summary>0 as long as the bundles for the title have never been fetched in full.</summary>
    public static int AssetVer
    {
        get => World.The<Preferences>().Get(SVNINFO_CACHE_KEY, 0);
        private set => World.The<Preferences>().Set(SVNINFO_CACHE_KEY, value);
    }

    static string LocalCheckFilePath => Path.Combine(AndroidApplication.InternalPersistentDataPath, "data", "checkFile.json");

    /// <returns>Empty when there is none.</returns>
    public static string GetLocalCheckFile()
    {
        try
        {
            return File.Exists(LocalCheckFilePath) ? File.ReadAllText(LocalCheckFilePath) : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"The kept check file can't be read: {e.Message}");
            return "";
        }
    }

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
            World.Current.Log.Warning($"The kept check file can't be deleted: {e.Message}");
        }

        foreach (string key in svnInfoOldCacheKeys)
            World.The<Preferences>().Remove(key);
    }

    static bool SetLocalCheckFile(string text)
    {
        try
        {
            SafeFile.Write(LocalCheckFilePath, text);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Error("The check file can't be kept", e);
            return false;
        }
    }

    /// <returns>0 when the file names none.</returns>
    static int GetAssetVer(Json file)
    {
        var app = file["apk_info"].Exists ? file["apk_info"] : file;
        return app["assetver"].Whole is > 0 and <= int.MaxValue and var version ? (int)version : 0;
    }
}
