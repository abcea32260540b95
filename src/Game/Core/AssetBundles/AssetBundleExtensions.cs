namespace Orvo.AssetBundles;

public static class AssetBundleExtensions
{
    /// <summary>
    /// A picture, a template, a clip, a text, bytes or a stored record; null when there is no bundle, or nothing of this type
    /// in it. It stays when the bundle is released.
    /// </summary>
    public static T? LoadMainAsset<T>(this AssetBundle? bundle) where T : class => bundle?.Find<T>();
}
