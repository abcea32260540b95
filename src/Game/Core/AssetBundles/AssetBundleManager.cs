namespace Orvo.AssetBundles;

/// <summary>
/// Bundles by their address: asked for, looked at each step, read, and released. One bundle serves all who ask for it until
/// the first of them releases it: <see cref="AssetLoader"/> spares its callers all that. This file: bundles in use.
/// </summary>
public static partial class AssetBundleManager
{
    /// <summary>The seconds after which a download is given up.</summary>
    public const int DefaultTimeOut = 300;

    public enum Status
    {
        Error = -9,
        TimeOut = -1,
        NoAccess = 0,
        Access = 1,
        Finished = 2,
    }

    static Memory State => World.The<Memory>();

    /// <summary>
    /// Gets a bundle: from the copy on this machine if it is the newest, else from the server. Does nothing for one in use, also
    /// after it has failed.
    /// </summary>
    /// <param name="crc">The version. Empty takes the newest that the server has named.</param>
    public static void Request(string url, int timeOut = DefaultTimeOut, string crc = "")
    {
        string name = GetFilenameByUrl(url);
        if (!AcceptName(name) || GetStatus(url) != Status.NoAccess)
            return;
        if (string.IsNullOrEmpty(crc))
            crc = GetLatestCrc(name);
        if (crc.Length == 0)
        {
            World.Current.Log.Warning($"ABM: Invalid crc. The server has no bundle {name}.");
            return;
        }

        string address = url.Contains("://") ? url : GetUrlByFilename(name); // some ask by the bare name
        State.AssetBundleData[name] = new AssetBundleData(name, address, timeOut, crc);
    }

    /// <summary>Gets a bundle, for routines. The wait lasts one step, not until the bundle is there.</summary>
    /// <param name="mode">The name of who asks. It makes no difference.</param>
    public static IEnumerator<Wait> Request(string mode, string url, int timeOut, string crc)
    {
        Request(url, timeOut, crc);
        yield return Wait.Step;
    }

    /// <summary>Waits until a bundle that was asked for has come or failed. It takes no step when that is so already.</summary>
    public static Wait Arrival(string url) => Wait.While(() => GetStatus(url) == Status.Access);

    public static Status GetStatus(string url) => Find(url)?.Status ?? Status.NoAccess;

    /// <summary>Whether a bundle has to come from the server, since there is no good copy of it.</summary>
    internal static bool IsDownloading(string url) => Find(url)?.IsDownloading == true;

    /// <returns>Null until it is finished.</returns>
    public static AssetBundle? GetAssetBundle(string url) => Find(url)?.Bundle;

    /// <summary>Releases a bundle for all who use it. Assets that were taken out of it stay.</summary>
    public static void Release(string url)
    {
        if (State.AssetBundleData.Remove(GetFilenameByUrl(url), out var bundle))
            bundle.Close();
    }

    /// <summary>Releases all bundles but those of sounds.</summary>
    public static void ReleaseAll()
    {
        foreach (string name in State.AssetBundleData.Keys.ToArray())
        {
            if (!name.StartsWith("sound@", StringComparison.Ordinal) && State.AssetBundleData.Remove(name, out var bundle))
                bundle.Close();
        }
    }

    static AssetBundleData? Find(string url) => State.AssetBundleData.GetValueOrDefault(GetFilenameByUrl(url));

    sealed class Memory
    {
        public string BaseUrl { get; private set; } = DefaultBaseUrl;

        /// <summary>The names of bundles, by the addresses that have been asked for.</summary>
        public Dictionary<string, string> Names { get; } = [];

        /// <summary>The newest versions, by the names of the bundles.</summary>
        public Dictionary<string, string> LatestCrcs { get; } = [];

        /// <summary>The bundles in use, by their names.</summary>
        public Dictionary<string, AssetBundleData> AssetBundleData { get; } = [];

        public void SetBaseUrl(string url)
        {
            if (url == BaseUrl)
                return;
            BaseUrl = url;
            Names.Clear();
        }
    }
}
