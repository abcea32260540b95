namespace Orvo.Core;

using Orvo.AssetBundles;

/// <summary>Fetches bundles while the loader shows.</summary>
public static partial class InitCheck
{
    /// <summary>The seconds after which a bundle is given up. Music takes its time on a slow line.</summary>
    const int assetBundleDownloadTimeOutLoader = 600;

    /// <summary>
    /// Finds the bundles marked for the title that are new, or another version than the kept check file has, in the server's
    /// order; also sounds whose copy was deleted. Screens fetch all others again when they need them.
    /// </summary>
    internal static List<(string Name, string? Crc)> FindNewBundles(Json local, Json file)
    {
        var known = new Dictionary<string, string>();
        foreach (var bundle in local["asset_data"].Items)
        {
            if (bundle["filename"].Text is { } name)
                known[name] = bundle["crc"].Text ?? "";
        }

        var missing = FindMissingSounds(local);
        return [.. from bundle in file["asset_data"].Items
                   let name = bundle["filename"].Text
                   where name != null && bundle["is_cache_on_title"].Flag == true && (known.GetValueOrDefault(name) != (bundle["crc"].Text ?? "") || missing.Contains(name))
                   where AssetBundleManager.AcceptName(name)
                   select (name, bundle["crc"].Text)];
    }

    /// <summary>Finds the sounds without a copy among those that were fetched for the title.</summary>
    static HashSet<string> FindMissingSounds(Json local)
    {
        var copies = new BundleFiles().Find("sound@*").Select(Path.GetFileName).ToHashSet();
        return [.. from bundle in local["asset_data"].Items
                   let name = bundle["filename"].Text
                   where name != null && bundle["is_cache_on_title"].Flag == true && AssetBundleManager.AcceptName(name)
                   let copy = AssetBundleManager.GetFilenameByUrl(AssetBundleManager.GetUrlByFilename(FileNameOf(name)))
                   where copy.StartsWith("sound@", StringComparison.Ordinal) && !copies.Contains(copy)
                   select name];
    }

    /// <summary>Adds the ending to a name, which servers may leave out.</summary>
    static string FileNameOf(string name) => name.EndsWith(AssetBundleManager.Ending, StringComparison.Ordinal) ? name : name + AssetBundleManager.Ending;

    /// <summary>Fetches the new bundles one after the other. Without a complete set the state never becomes <see cref="InitCheckState.CACHED"/>.</summary>
    static IEnumerator<Wait> CacheAllAssetBundle(Json local, Json file)
    {
        int version = file["apk_info"].Exists ? GetAssetVerFromDict(file) : 0;
        if (version <= MaintenanceVersion)
        {
            Log.Warning(version == MaintenanceVersion ? "Maintenance." : "Failed to download check json. wrong format. no assetver");
            yield break;
        }

        var bundles = FindNewBundles(local, file);
        State.AbTotalNum = bundles.Count;
        if (bundles.Count > 0)
            CheckState = InitCheckState.CACHEING;
        foreach (var (name, crc) in bundles)
        {
            string url = AssetBundleManager.GetUrlByFilename(FileNameOf(name));
            State.AbDownloadFileName = Path.GetFileName(url);
            AssetBundleManager.Release(url);
            AssetBundleManager.Request(url, assetBundleDownloadTimeOutLoader, crc ?? "false");
            yield return AssetBundleManager.Arrival(url);
            var status = AssetBundleManager.GetStatus(url);
            AssetBundleManager.Release(url);
            if (status != AssetBundleManager.Status.Finished)
            {
                DeleteLocalData();
                bool isLate = status == AssetBundleManager.Status.TimeOut;
                Controller.OnError(isLate ? Controller.ErrorType.NetworkTimeOut : Controller.ErrorType.NetworkCommunication, name);
                yield break;
            }

            State.AbDownloadedNum++;
        }

        CheckState = InitCheckState.CACHED;
        yield return Wait.All(AudioHelper.BootOrRebootAudioModule());
    }
}
