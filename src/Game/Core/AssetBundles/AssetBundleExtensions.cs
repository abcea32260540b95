namespace Orvo.AssetBundles;

public static class AssetBundleExtensions
{
    /// <summary>
    /// Finds the first picture, template, clip, text, bytes or stored record; null when there is no bundle, or nothing of this type
    /// in it. It stays when the bundle is released.
    /// </summary>
    public static T? LoadMainAsset<T>(this AssetBundle? bundle) where T : class => bundle?.Find<T>();
}
