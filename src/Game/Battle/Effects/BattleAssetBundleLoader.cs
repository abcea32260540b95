namespace Orvo.Battle;

using Orvo.AssetBundles;

/// <summary>Fetches the pictures of all cards of a battle at once. A picture that can't be had is reported, and the others go on.</summary>
public sealed class BattleAssetBundleLoader : Component
{
    const int TimeOut = 300;

    /// <summary>Seconds between two notes of what is still on its way.</summary>
    const float ReportTime = 5;

    /// <summary>Addresses of the pictures that are still on their way, by card.</summary>
    readonly Dictionary<long, string> cardLoadingList = [];

    readonly Dictionary<long, Picture> cardTextureList = [];

    float intervalTime;

    public enum State
    {
        Error = -1,
        Wait = 0,
        Loading = 1,
        Loaded = 2,
    }

    /// <summary>The loader of the running battle.</summary>
    public static BattleAssetBundleLoader Instance =>
        World.Current.Find<BattleAssetBundleLoader>() ?? throw new InvalidOperationException("There is no battle.");

    public State currentState { get; private set; }

    public void LoadCardImg(ScriptCard[] cards)
    {
        foreach (var card in cards)
        {
            long id = card.Id;
            if (cardTextureList.ContainsKey(id) || cardLoadingList.ContainsKey(id))
                continue;
            string url = AssetBundleManager.GetUrlByFilename(AssetBundleManager.GetFilenameByUrl(PictureOf(card)));
            cardLoadingList.Add(id, url);
            AssetBundleManager.Request(url, TimeOut);
        }

        currentState = State.Loading;
    }

    public bool IsFinishDownload() => currentState is not (State.Wait or State.Loading);

    public Picture? GetTexture(long card)
    {
        if (cardTextureList.TryGetValue(card, out var picture))
            return picture;
        World.Log.Note("battle", $"BattleAssetBundleLoader:Failed to get card texture. card ID:{card}");
        return null;
    }

    public void SetTexture(long card, Picture picture) => cardTextureList[card] = picture;

    /// <summary>The name of a card's picture. Those of vehicles have the shape of the cells that they cover, depth first.</summary>
    internal static string PictureOf(ScriptCard card)
    {
        string cells = card.Type == BattleDefine.CARD_TYPE.CARD_TYPE_VEHICLE ? $"_b{card.Depth}{card.Width}" : "";
        return $"img/{card.Thumb}{cells}_m.png";
    }

    protected override void OnCreated() => World.Set(this);

    protected override void OnUpdate()
    {
        if (isFinishLoading())
            currentState = State.Loaded;
    }

    /// <summary>Takes the pictures that have come.</summary>
    bool isFinishLoading()
    {
        if (currentState != State.Loading)
            return false;
        Report();

        // Cards may share a picture: it is released when all have it.
        foreach (var cards in cardLoadingList.GroupBy(static card => card.Value, static card => card.Key).ToArray())
        {
            string url = cards.Key;
            var status = AssetBundleManager.GetStatus(url);
            if (status == AssetBundleManager.Status.Access)
                continue;
            var picture = AssetBundleManager.GetAssetBundle(url).LoadMainAsset<Picture>();
            if (picture == null)
                World.Log.Warning($"failed to load battle card image. url:{url}, mode:{status}");
            foreach (long card in cards)
            {
                cardLoadingList.Remove(card);
                if (picture != null)
                    SetTexture(card, picture);
            }

            AssetBundleManager.Release(url);
        }

        return cardLoadingList.Count == 0;
    }

    void Report()
    {
        intervalTime += Clock.Delta;
        if (intervalTime < ReportTime)
            return;
        intervalTime = 0;
        foreach (var (card, url) in cardLoadingList)
            World.Log.Note("battle", $"Loading:{card}, {url}");
    }
}
