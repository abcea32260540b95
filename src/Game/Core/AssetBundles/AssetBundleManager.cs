namespace Orvo.AssetBundles;

/// <summary>
/// Bundles by their address: asked for, looked at each step, read, and released. One bundle serves all who ask for it until
/// the first of them releases it: <see cref="AssetLoader"/> spares its callers all that. This file: bundles in use.
/// </summary>
public static partial class AssetBundleManager
{
    /// <summary>In seconds.</summary>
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

    /// <summary>From the copy on this machine if it is the newest, else from the server. Does nothing for a bundle in use, also after it has failed.</summary>
    /// <param name="crc">The version; empty for the newest that the server has named.</param>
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

    /// <summary>The same for a routine to wait for; it lasts one step, not until the bundle is there.</summary>
    /// <param name="mode">Who asks. It makes no difference.</param>
    public static IEnumerator<Wait> Request(string mode, string url, int timeOut, string crc)
    {
        Request(url, timeOut, crc);
        yield return Wait.Step;
    }

    /// <summary>Waits until a bundle that was asked for has come or failed. It takes no step when that is so already.</summary>
    public static Wait Arrival(string url) => Wait.While(() => GetStatus(url) == Status.Access);

    public static Status GetStatus(string url) => Find(url)?.Status ?? Status.NoAccess;

    /// <returns>Null until it is finished.</returns>
    public static AssetBundle? GetAssetBundle(string url) => Find(url)?.Bundle;

    /// <summary>For all who use it. What has been taken out of it stays.</summary>
    public static void Release(string url)
    {
        if (State.AssetBundleData.Remove(GetFilenameByUrl(url), out var bundle))
            bundle.Close();
    }

    /// <summary>Sounds stay.</summary>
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

        /// <summary>Of the addresses that have been asked for.</summary>
        public Dictionary<string, string> Names { get; } = [];

        /// <summary>By the names of the bundles, as all.</summary>
        public Dictionary<string, string> LatestCrcs { get; } = [];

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
