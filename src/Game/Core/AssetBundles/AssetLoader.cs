namespace Orvo.AssetBundles;

/// <summary>
/// Brings pictures, clips, texts and other assets of the server, by the addresses that it gives. All who want the same one
/// share it, and nobody has to release anything:
/// <code>
/// var load = AssetLoader.Load&lt;Picture&gt;(address);
/// yield return Wait.Until(load);
/// image.sprite = load.Asset;
/// </code>
/// </summary>
public sealed class AssetLoader : Component
{
    readonly Dictionary<(Type, string), AssetLoad> _running = [];

    /// <summary>The assets that somebody still shows, so that they are not decoded a second time.</summary>
    readonly Dictionary<(Type, string), WeakReference<object>> _known = [];

    /// <param name="timeOut">The seconds after which it is given up.</param>
    /// <returns>A load that is over at once when somebody still has the asset.</returns>
    public static AssetLoad<T> Load<T>(string address, int timeOut = AssetBundleManager.DefaultTimeOut) where T : class =>
        World.The<AssetLoader>().Begin<T>(address, timeOut);

    /// <summary>Frees the connection of a load that is still under way. It ends without an asset, for all who share it.</summary>
    public static void Cancel(AssetLoad load)
    {
        var running = World.The<AssetLoader>()._running;
        foreach (var (key, _) in running.Where(pair => pair.Value == load).ToArray())
        {
            running.Remove(key);
            load.Finish(found: null);
        }
    }

    protected override void OnUpdate()
    {
        if (_running.Count == 0)
            return;
        foreach (var (key, load) in _running.ToArray())
        {
            if (load.TryFinish())
                Keep(key, load);
        }
    }

    AssetLoad<T> Begin<T>(string address, int timeOut) where T : class
    {
        string name = AssetBundleManager.GetFilenameByUrl(address), url = AssetBundleManager.GetUrlByFilename(name);
        var key = (typeof(T), $"{name} {AssetBundleManager.GetLatestCrc(name)}");
        if (_running.TryGetValue(key, out var other))
            return (AssetLoad<T>)other;
        if (_known.TryGetValue(key, out var reference) && reference.TryGetTarget(out object? known))
            return new AssetLoad<T>(url, (T)known);

        AssetBundleManager.Request(url, timeOut);
        var load = new AssetLoad<T>(url);
        if (load.TryFinish())
            Keep(key, load);
        else
            _running[key] = load;
        return load;
    }

    void Keep((Type, string) key, AssetLoad load)
    {
        _running.Remove(key);
        if (load.Found is { } asset)
            _known[key] = new WeakReference<object>(asset);
    }
}
