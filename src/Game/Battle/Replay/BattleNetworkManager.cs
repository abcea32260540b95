namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Engine;
using Orvo.Presentation;

/// <summary>The pictures of support cards, still or moving. The battle begins when all have come, or failed.</summary>
public sealed class BattleNetworkManager : Component
{
    const int TimeOut = 30;

    /// <summary>By the address in the script. One that is on its way, or has failed, holds nothing.</summary>
    readonly Dictionary<string, TextureContainer> TextureDic = [];

    readonly Running supportCardCountRestNow = new();

    public void Initialize(Json baseDic, Json imageDic)
    {
        var supportCardIdList = BattleDefine.SIDE.SelectMany(side => baseDic["support_ability"][side].Items)
            .Where(static ability => ability["is_support_card"].Text == "1")
            .Select(static ability => ability["card_id"].Text);
        foreach (string? id in supportCardIdList)
        {
            string key = $"support_skill_{id}";
            if (imageDic[key].Text is not { } url)
                World.Log.Warning($"{key} is not found.");
            else if (TextureDic.TryAdd(url, default))
                StartRoutine(LoadImage(key, url));
        }
    }

    public bool isLoadComplete() => supportCardCountRestNow.IsOver;

    /// <param name="url">As the script's list of pictures gives it.</param>
    public Picture? GetTexture(string url) => TextureDic.GetValueOrDefault(url).Texture;

    /// <param name="url">As the script's list of pictures gives it.</param>
    public AnimationCardData? GetAnimation(string url) => TextureDic.GetValueOrDefault(url).AnimationData;

    /// <summary>One that is given beforehand is not fetched.</summary>
    public void SetTexture(string url, Picture picture) => TextureDic[url] = new(picture, null);

    IEnumerator<Wait> LoadImage(string key, string url)
    {
        using var _ = supportCardCountRestNow.Enter();
        int first = url.IndexOf("img/", StringComparison.Ordinal), last = url.LastIndexOf('/');
        if (first < 0)
        {
            World.Log.Warning($"Battle: {url} is no address of a picture");
            yield break;
        }

        string path = $"{AssetBundleManager.BaseUrl}{url[first..last]}/{AssetBundleManager.GetFilenameByUrl(url)}";
        AssetBundleManager.Request(path, TimeOut);
        while (AssetBundleManager.GetStatus(path) == AssetBundleManager.Status.Access)
            yield return Wait.Step;

        var bundle = AssetBundleManager.GetAssetBundle(path);
        if (bundle.LoadMainAsset<Picture>() is { } texture)
            TextureDic[url] = new(texture, null);
        else if (bundle.LoadMainAsset<AnimationCardData>() is { } animation)
            TextureDic[url] = new(null, animation);
        else
            World.Log.Warning($"Error Load Image {AssetBundleManager.GetStatus(path)} key: {key}, url: {path}");
        AssetBundleManager.Release(path);
    }

    readonly record struct TextureContainer(Picture? Texture, AnimationCardData? AnimationData);
}
