namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Engine;
using Orvo.Presentation;

/// <summary>The pictures of support cards, still or moving. The battle begins when all have come, or failed.</summary>
public sealed class BattleNetworkManager : Component
{
    const int TimeOut = 30;

    /// <summary>By the address in the script.</summary>
    readonly Dictionary<string, object?> _pictures = [];

    readonly Running _loading = new();

    public void Initialize(BattleManager manager)
    {
        var images = manager.imageDic;
        foreach (string side in BattleDefine.SIDE)
        {
            foreach (var ability in manager.BaseDic["support_ability"][side].Items)
            {
                string key = $"support_skill_{ability["card_id"].Text}";
                if (ability["is_support_card"].Text != "1")
                    continue;
                if (images[key].Text is not { } url)
                    World.Log.Warning($"Battle: there is no picture {key}");
                else if (_pictures.TryAdd(url, null))
                    StartRoutine(LoadImage(url));
            }
        }
    }

    public bool isLoadComplete() => _loading.IsOver;

    /// <param name="url">As the script's list of pictures gives it.</param>
    public Picture? GetTexture(string url) => _pictures.GetValueOrDefault(url) as Picture;

    /// <param name="url">As the script's list of pictures gives it.</param>
    public AnimationCardData? GetAnimation(string url) => _pictures.GetValueOrDefault(url) as AnimationCardData;

    public void SetTexture(string url, Picture picture) => _pictures[url] = picture;

    IEnumerator<Wait> LoadImage(string url)
    {
        using var _ = _loading.Enter();
        int first = url.IndexOf("img/", StringComparison.Ordinal), last = url.LastIndexOf('/');
        if (first < 0 || last <= first)
        {
            World.Log.Warning($"Battle: {url} is no address of a picture");
            yield break;
        }

        string path = $"{AssetBundleManager.BaseUrl}{url[first..last]}/{AssetBundleManager.GetFilenameByUrl(url)}";
        AssetBundleManager.Request(path, TimeOut);
        yield return Wait.Step;
        while (AssetBundleManager.GetStatus(path) == AssetBundleManager.Status.Access)
            yield return Wait.Step;

        var bundle = AssetBundleManager.GetAssetBundle(path);
        _pictures[url] = (object?)bundle.LoadMainAsset<Picture>() ?? bundle.LoadMainAsset<AnimationCardData>();
        if (_pictures[url] == null)
            World.Log.Warning($"Battle: the picture {path} did not come: {AssetBundleManager.GetStatus(path)}");
        AssetBundleManager.Release(path);
    }
}
