namespace Orvo.MapBase;

using Orvo.AssetBundles;

/// <summary>The pictures that the page names. Each address is loaded once, whoever asks, and kept as long as the map.</summary>
sealed class MapPictures : MapBase<MapManager>
{
    const int TimeOut = 30;

    readonly Dictionary<string, AssetLoad<Picture>> TextureDic = [];
    readonly Running _awaited = new();

    /// <summary>Tells whether every picture that the start waits for has come or failed.</summary>
    public bool IsLoadImageComplete() => _awaited.IsCompleted;

    /// <summary>Tells whether nothing more will come for a key: its picture is there, has failed, or was never asked for.</summary>
    public bool HasSettled(string key) => AddressOf(key) is not { } address || TextureDic.GetValueOrDefault(address) is not { IsCompleted: false };

    /// <summary>Loads a picture, unless that has been done before.</summary>
    /// <param name="show">Takes the picture; never called for a key that the page lacks or a picture that can't be had.</param>
    /// <param name="isAwaited">Whether the map stays covered until the picture is there.</param>
    public void LoadImage(string key, Action<Picture>? show = null, bool isAwaited = true)
    {
        if (AddressOf(key) is not { } address)
            return;
        bool isNew = !TextureDic.TryGetValue(address, out var load);
        if (load == null)
        {
            load = AssetLoader.Load<Picture>(address, TimeOut);
            TextureDic[address] = load;
        }

        StartRoutine(Deliver(load, isAwaited ? _awaited.Enter() : default, show, isNew ? key : null));
    }

    /// <returns>The picture; null unless it was asked for and has come.</returns>
    public Picture? GetTexture(string key) => AddressOf(key) is { } address ? TextureDic.GetValueOrDefault(address)?.Asset : null;

    string? AddressOf(string key) => mapManager.MapParams.ImageDic.Text(key) is { Length: > 0 } address ? address : null;

    IEnumerator<Wait> Deliver(AssetLoad<Picture> load, Running.Ticket ticket, Action<Picture>? show, string? reportedKey)
    {
        using var _ = ticket;
        if (!load.IsCompleted)
            yield return Wait.Until(load);
        if (load.Asset is { } picture)
            show?.Invoke(picture);
        else if (reportedKey != null)
            World.Log.Warning($"The map's picture '{reportedKey}' can't be loaded.");
    }
}
