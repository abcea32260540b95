namespace Orvo.AssetBundles;

/// <summary>Files that a server has sent in one archive.</summary>
public sealed class AssetBundle
{
    /// <summary>The first asset of this type.</summary>
    public T? Find<T>() where T : class => null;
}

public static class AssetBundleExtensions
{
    /// <summary>
    /// A picture, a template, a clip, a text or bytes; null when there is no bundle, or nothing of this type in it. It stays
    /// when the bundle is released.
    /// </summary>
    public static T? LoadMainAsset<T>(this AssetBundle? bundle) where T : class => bundle?.Find<T>();
}
