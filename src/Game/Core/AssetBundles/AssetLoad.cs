namespace Orvo.AssetBundles;

/// <summary>An asset on its way, and then the asset.</summary>
public sealed class AssetLoad<T> : AssetLoad where T : class
{
    internal AssetLoad(string url, T? known = null) : base(url, known)
    {
    }

    /// <summary>The asset. Null until the load is over, and when there is none.</summary>
    public T? Asset => (T?)Found;

    private protected override object? Take(AssetBundle? bundle) => bundle.LoadMainAsset<T>();
}

/// <summary>The part of a load that <see cref="AssetLoader"/> knows, whatever the asset's type.</summary>
public abstract class AssetLoad : IEnding
{
    readonly string _url;

    private protected AssetLoad(string url, object? known)
    {
        _url = url;
        Found = known;
        IsCompleted = known != null;
    }

    public bool IsCompleted { get; private set; }

    internal object? Found { get; private set; }

    internal bool TryFinish()
    {
        if (AssetBundleManager.GetStatus(_url) == AssetBundleManager.Status.Access)
            return false;
        Finish(Take(AssetBundleManager.GetAssetBundle(_url)));
        return true;
    }

    internal void Finish(object? found)
    {
        Found = found;
        AssetBundleManager.Release(_url);
        IsCompleted = true;
    }

    private protected abstract object? Take(AssetBundle? bundle);
}
