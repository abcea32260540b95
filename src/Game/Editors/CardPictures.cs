namespace Orvo.Editors;

using Orvo.AssetBundles;

/// <summary>
/// The card pictures of an editor, kept as long as it is open. Whoever waits for one asks again in each step, and only a few are fetched at
/// a time: cards that have scrolled past are never asked for.
/// </summary>
sealed class CardPictures : Component
{
    const int MostAtOnce = 6;

    /// <summary>The picture of cards whose own can't be had.</summary>
    public Picture EmptyCardSprite = null!;

    readonly Dictionary<string, AssetLoad<Picture>> _textureDic = [];

    /// <summary>The loads that were begun in this step, or are still under way.</summary>
    readonly List<AssetLoad> _recent = [];

    /// <summary>Seconds after which a picture is given up.</summary>
    public int TimeOut { get; set; } = 300;

    /// <summary>
    /// Whether no pictures are fetched. They share their few connections with saves and loads, which must not run out of time behind a
    /// picture that hangs.
    /// </summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            if (!value)
                return;
            foreach (var (thumb, load) in _textureDic.Where(static pair => !pair.Value.IsCompleted).ToArray())
            {
                AssetLoader.Cancel(load);
                _textureDic.Remove(thumb);
            }
        }
    }

    /// <returns>The card's picture; null while it is on its way.</returns>
    public Picture? LoadImage(DeckEditCard card)
    {
        if (card.Thumb.Length == 0)
            return EmptyCardSprite;
        if (!_textureDic.TryGetValue(card.Thumb, out var load) && !IsPaused && _recent.Count < MostAtOnce)
        {
            load = AssetLoader.Load<Picture>($"img/{card.Thumb}", TimeOut);
            _textureDic[card.Thumb] = load;
            _recent.Add(load);
        }

        return load is { IsCompleted: true } ? load.Asset ?? EmptyCardSprite : null;
    }

    /// <summary>Lets a picture that has failed be fetched again when it is next asked for.</summary>
    public void ForgetFailure(DeckEditCard card)
    {
        if (_textureDic.GetValueOrDefault(card.Thumb) is { IsCompleted: true, Asset: null })
            _textureDic.Remove(card.Thumb);
    }

    protected override void OnUpdate() => _recent.RemoveAll(static load => load.IsCompleted);
}
