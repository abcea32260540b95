namespace Orvo.AssetBundles;

using Orvo.Engine;

/// <summary>Bundles by their address: asked for, looked at each step, read, and released.</summary>
public static class AssetBundleManager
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

    public static string BaseUrl { get => World.The<Memory>().BaseUrl; set => World.The<Memory>().BaseUrl = value; }

    public static string GetFilenameByUrl(string url) => url;

    public static string GetUrlByFilename(string name) => BaseUrl + name;

    /// <param name="crc">Empty for the newest that the server has named.</param>
    public static void Request(string url, int timeOut = DefaultTimeOut, string crc = "")
    {
    }

    public static Status GetStatus(string url) => Status.NoAccess;

    public static AssetBundle? GetAssetBundle(string url) => null;

    public static void Release(string url)
    {
    }

    public static void ReleaseAll()
    {
    }

    public static void Flush()
    {
    }

    public static IEnumerator<Wait> Clear()
    {
        yield break;
    }

    sealed class Memory
    {
        public string BaseUrl { get; set; } = "";
    }
}
