namespace Orvo.AssetBundles;

/// <summary>Knows the newest version of each bundle, as the server's check file says. A bundle that isn't in it is never asked for.</summary>
public static partial class AssetBundleManager
{
    /// <param name="list">The objects of the bundles, with a "filename" and a "crc".</param>
    public static void SetAssetBundleVersionList(Json list)
    {
        foreach (var bundle in list.Items)
        {
            if (bundle["filename"].Text is { } name && AcceptName(name))
                State.LatestCrcs[name] = bundle["crc"].Text ?? "";
        }
    }

    /// <param name="path">An address, or the name of a bundle.</param>
    public static bool IsAssetBundle(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path).Contains('@') ? path : GetFilenameByUrl(path);
        return GetLatestCrc(name).Length > 0;
    }

    /// <summary>Finds the newest version of a bundle. Empty when the server has no such bundle.</summary>
    internal static string GetLatestCrc(string name) => State.LatestCrcs.GetValueOrDefault(name, "");
}
