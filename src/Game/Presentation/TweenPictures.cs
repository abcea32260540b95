namespace Orvo.Presentation;

using Orvo.AssetBundles;
using Orvo.Network;
using SkiaSharp;

/// <summary>The pictures of a presentation by their linkage names: each a <see cref="Picture"/> or an <see cref="AnimationCardData"/>.</summary>
sealed class TweenPictures
{
    readonly Dictionary<string, object> _byLinkage = [];

    /// <summary>The white that stands in for every picture that can't be had.</summary>
    public Picture White { get; } = new StoredPicture("white", new SKSizeI(4, 4), static () =>
    {
        var bitmap = new SKBitmap(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.White);
        return bitmap;
    });

    public object? this[string linkage] => _byLinkage.GetValueOrDefault(linkage);

    /// <summary>Fetches the pictures one after another, each path once. A fetch ends with the routine that runs this.</summary>
    /// <param name="images">The paths of the pictures by linkage name.</param>
    public IEnumerator<Wait> Fetch(Json images)
    {
        var byPath = new Dictionary<string, object> { [""] = White };
        foreach (var (linkage, image) in images.Members)
        {
            string path = TweenVariables.ToText(image.Value) ?? "";
            if (!byPath.ContainsKey(path))
            {
                string bundle = AssetBundleManager.GetFilenameByUrl(path);
                void Keep(object? picture) => byPath[path] = picture ?? White;
                yield return Wait.All(AssetBundleManager.IsAssetBundle(bundle) ? Unpack(bundle, Keep) : Download(path, Keep));
            }
            _byLinkage[linkage] = byPath.GetValueOrDefault(path, White);
        }
    }

    /// <summary>Forgets the pictures. They are never destroyed, since other screens may show the same ones.</summary>
    /// <returns>Whether there were any.</returns>
    public bool Clear()
    {
        bool hadAny = _byLinkage.Count > 0;
        _byLinkage.Clear();
        return hadAny;
    }

    static IEnumerator<Wait> Unpack(string name, Action<object?> keep)
    {
        string url = AssetBundleManager.GetUrlByFilename(name);
        AssetBundleManager.Request(url);
        try
        {
            yield return AssetBundleManager.Arrival(url);
            var bundle = AssetBundleManager.GetAssetBundle(url);
            keep(bundle.LoadMainAsset<AnimationCardData>() ?? (object?)bundle.LoadMainAsset<Picture>());
        }
        finally
        {
            AssetBundleManager.Release(url);
        }
    }

    static IEnumerator<Wait> Download(string address, Action<object?> keep)
    {
        var queue = NetworkManagerSecured.Instance;
        int id = queue.Request(address, autoRelease: false);
        try
        {
            while (queue.GetStatus(id) == NetworkManagerSecured.StatusType.Busy)
                yield return Wait.Step;
            bool hasCome = queue.GetStatus(id) == NetworkManagerSecured.StatusType.Success;
            keep(hasCome ? StoredPicture.From(NetworkUtility.RemoveQuery(address), queue.GetWww(id)!.Reply!.Bytes) : null);
        }
        finally
        {
            queue.Release(id);
        }
    }
}
