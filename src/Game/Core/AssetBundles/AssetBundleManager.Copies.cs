namespace Orvo.AssetBundles;

/// <summary>Looks after the folder with the copies of bundles on this machine.</summary>
public static partial class AssetBundleManager
{
    const int DaysKept = 32;

    /// <summary>The beginnings of names that are never deleted. Sounds are needed at every start, before any server is reached.</summary>
    static readonly string[] flushIgnorePrefixes = ["sound"];

    /// <summary>The folder of the copies. It is made when it is missing. If that fails, the game goes on without copies.</summary>
    public static string CachePath
    {
        get
        {
            string path = Path.Combine(AndroidApplication.InternalPersistentDataPath, "AssetBundle");
            try
            {
                if (File.Exists(path))
                {
                    World.Current.Log.Warning($"{path} is a file: the folder of the copies takes its place");
                    File.Delete(path);
                }

                Directory.CreateDirectory(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                World.Current.Log.Warning($"{path} can't be made: {e.Message}");
            }

            return path;
        }
    }

    /// <summary>Deletes what nobody has used for a month, and what a kill has left half written.</summary>
    public static void Flush()
    {
        var now = World.Current.Clock.Now.UtcDateTime;
        var files = new BundleFiles();
        foreach (string unfinished in files.Find("*.next"))
            Delete(unfinished);
        foreach (string crc in files.Find("*.crc"))
        {
            string bundle = crc[..^".crc".Length];
            if (Array.Exists(flushIgnorePrefixes, prefix => Path.GetFileName(bundle).StartsWith(prefix, StringComparison.Ordinal)))
                continue;
            if (LastUse(crc) is not { } used || (now - used).Days < DaysKept)
                continue;
            Delete(crc);
            Delete(bundle);
        }
    }

    /// <summary>Forgets all bundles and deletes all copies, one file in each step.</summary>
    public static IEnumerator<Wait> Clear()
    {
        foreach (var bundle in State.AssetBundleData.Values)
            bundle.Close();
        State.AssetBundleData.Clear();
        foreach (string file in new BundleFiles().Find("*", withSubfolders: false))
        {
            Delete(file);
            yield return Wait.Step;
        }

        State.LatestCrcs.Clear();
    }

    static DateTime? LastUse(string path)
    {
        try
        {
            return File.GetLastAccessTimeUtc(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{path} can't be looked at: {e.Message}");
            return null;
        }
    }

    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{path} can't be deleted: {e.Message}");
        }
    }
}
