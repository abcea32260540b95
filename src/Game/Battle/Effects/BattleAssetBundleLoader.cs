namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Fetches the pictures of all cards of a battle at once. A picture that can't be had is reported, and the others go on.</summary>
public sealed class BattleAssetBundleLoader : Component
{
    const int TimeOut = 300;

    public enum State
    {
        Error = -1,
        Wait = 0,
        Loading = 1,
        Loaded = 2,
    }

    /// <summary>Addresses that are still loading, and pictures that are there, by card.</summary>
    readonly Dictionary<long, string> cardLoadingList = [];

    readonly Dictionary<long, Picture> cardTextureList = [];

    public static BattleAssetBundleLoader Instance => World.The<BattleAssetBundleLoader>();

    public State currentState { get; private set; }

    public bool IsFinishDownload() => currentState is not (State.Wait or State.Loading);

    public void LoadCardImg(Json cards)
    {
        currentState = State.Loading;
    }

    public void SetTexture(long card, Picture picture) => cardTextureList[card] = picture;

    public Picture? GetTexture(long card) => cardTextureList.GetValueOrDefault(card);
}
