namespace Orvo.AssetBundles;

using Orvo.Network;

/// <summary>A bundle in use: a copy from this machine, or a download.</summary>
/// <param name="id">The request of a download.</param>
/// <param name="preloadedAssetBundle">The copy.</param>
sealed class AssetBundleData(string fileName, int id = 0, AssetBundle? preloadedAssetBundle = null)
{
    Lazy<AssetBundle?>? _downloaded;

    public AssetBundleManager.Status Status => LoadFromLocal ? AssetBundleManager.Status.Finished : Queue.GetStatus(id) switch
    {
        NetworkManagerSecured.StatusType.Busy => AssetBundleManager.Status.Access,
        NetworkManagerSecured.StatusType.Error => AssetBundleManager.Status.Error,
        NetworkManagerSecured.StatusType.TimeOut => AssetBundleManager.Status.TimeOut,
        NetworkManagerSecured.StatusType.Success => AssetBundleManager.Status.Finished,
        _ => AssetBundleManager.Status.NoAccess,
    };

    /// <summary>Null until it is finished, and when the server has sent something else.</summary>
    public AssetBundle? Bundle => LoadFromLocal || Status != AssetBundleManager.Status.Finished
        ? preloadedAssetBundle
        : (_downloaded ??= new(() => AssetBundle.Read(fileName, Queue.GetWww(id)!.Reply!.Bytes))).Value;

    static NetworkManagerSecured Queue => NetworkManagerSecured.Instance;

    bool LoadFromLocal => preloadedAssetBundle != null;

    public void Close()
    {
        if (!LoadFromLocal)
            Queue.Release(id);
    }
}
