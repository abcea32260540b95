namespace Orvo.Battle;

using Orvo.AssetBundles;

/// <summary>A bundle that a battle asks for, takes one thing out of, and lets go again, also when the player leaves before it has come.</summary>
sealed class BattleBundle : IEnding, IDisposable
{
    readonly string _url;

    public BattleBundle(string url, int timeOut = AssetBundleManager.DefaultTimeOut)
    {
        _url = url;
        AssetBundleManager.Request(url, timeOut);
    }

    public AssetBundleManager.Status Status => AssetBundleManager.GetStatus(_url);

    /// <summary>The bundle has come, or failed.</summary>
    public bool IsCompleted => Status != AssetBundleManager.Status.Access;

    public T? Take<T>() where T : class => AssetBundleManager.GetAssetBundle(_url).LoadMainAsset<T>();

    public void Dispose() => AssetBundleManager.Release(_url);
}
