namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Presentation;

/// <summary>The pictures of support cards, still or moving. The battle begins when all have come, or failed.</summary>
public sealed class BattleNetworkManager : Component
{
    const int TimeOut = 30;

    /// <summary>The pictures by their addresses in the script.</summary>
    readonly Dictionary<string, TextureContainer> TextureDic = [];
    readonly Running supportCardCountRestNow = new();

    ScriptBase BaseDic = null!;
    IReadOnlyDictionary<string, string> ImageDic = null!;
    string[] supportCardIdList = [];

    public delegate void LoadImageMethod(Picture? texture);

    public int supportCardCount => supportCardIdList.Length;

    public void Initialize(ScriptBase baseDic, IReadOnlyDictionary<string, string> imageDic)
    {
        BaseDic = baseDic;
        ImageDic = imageDic;
        SetSupportCardCount();
        foreach (string id in supportCardIdList)
            StartRoutine(LoadImage($"support_skill_{id}"));
    }

    /// <summary>Finds the support cards of both sides, the owner's first.</summary>
    public void SetSupportCardCount() => supportCardIdList =
        [.. BaseDic.Sides.SelectMany(static side => side.Abilities).Where(static ability => ability.IsSupportCard).Select(static ability => ability.Card)];

    public bool isLoadComplete() => supportCardCountRestNow.IsCompleted;

    /// <param name="url">The address, as the script's list of pictures gives it.</param>
    public Picture? GetTexture(string url) => Find(url, "Texture Missing").Texture;

    /// <param name="url">The address, as the script's list of pictures gives it.</param>
    public AnimationCardData? GetAnimation(string url) => Find(url, "AnimationData Missing").AnimationData;

    /// <summary>Gives the battle a picture. One that is given beforehand is not fetched.</summary>
    public void SetTexture(string url, Picture picture) => TextureDic[url] = new(TextureContainer.Status.Success, picture);

    /// <summary>Fetches a picture. One that somebody has asked for already is neither fetched again nor waited for.</summary>
    /// <param name="key">The picture's key in the script's list of pictures.</param>
    public IEnumerator<Wait> LoadImage(string key, LoadImageMethod? method = null)
    {
        using var _ = supportCardCountRestNow.Enter();
        string? url = ImageDic.GetValueOrDefault(key);
        if (url == null)
            World.Log.Warning($"{key} is not found.");
        else if (TextureDic.TryAdd(url, new(TextureContainer.Status.Access)))
            yield return Wait.All(Fetch(key, url));
        method?.Invoke(url == null ? null : GetTexture(url));
    }

    IEnumerator<Wait> Fetch(string key, string url)
    {
        int first = url.IndexOf("img/", StringComparison.Ordinal), last = url.LastIndexOf('/');
        if (first < 0)
        {
            Fail(url, $"Battle: {url} is no address of a picture");
            yield break;
        }

        string path = $"{AssetBundleManager.BaseUrl}{url[first..last]}/{AssetBundleManager.GetFilenameByUrl(url)}";
        using var bundle = new BattleBundle(path, TimeOut);
        yield return Wait.Until(bundle);
        if (bundle.Take<Picture>() is { } texture)
            SetTexture(url, texture);
        else if (bundle.Take<AnimationCardData>() is { } animation)
            TextureDic[url] = new(TextureContainer.Status.Success, AnimationData: animation);
        else
            Fail(url, $"Error Load Image {bundle.Status} key: {key}, url: {path}");
    }

    void Fail(string url, string why)
    {
        World.Log.Warning(why);
        TextureDic[url] = new(TextureContainer.Status.Failure);
    }

    TextureContainer Find(string url, string missing)
    {
        if (!TextureDic.TryGetValue(url, out var found))
            World.Log.Warning(missing);
        return found;
    }

    public readonly record struct TextureContainer(TextureContainer.Status StatusParam, Picture? Texture = null, AnimationCardData? AnimationData = null)
    {
        public enum Status
        {
            None = 0,
            Access = 1,
            Success = 2,
            Failure = 3,
        }
    }
}
