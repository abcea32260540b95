namespace Orvo.Gacha.Gacha;

using Orvo.Tween;

/// <summary>
/// Steps through the cards of a draw and switches its two buttons. The order of the show lives in the states of the animator
/// beside it, whose events call these operations.
/// </summary>
public sealed class GachaGachaHelper : TweenObject, IFacts
{
    /// <summary>The rarity from which on the wait for a card can't be skipped.</summary>
    const int UnskippableRarity = 3;

    const int DefaultHits = 3;

    /// <summary>The seconds in which the lights of a card give way to those of the next. The state lasts longer, so nothing is left of them.</summary>
    const float CardChange = 0.2f;

    public Text textCurrentCardIndex = null!;
    public Button buttonSkip = null!, buttonNext = null!;
    public GachaGachaCard card = null!;
    public GachaGachaBars bars = null!;

    Animator _animator = null!;
    int _length = 1;
    EventData _redraw3, _warship, _nineTile;

    /// <summary>The number of the card that is in the gate or on show. 0 before the first.</summary>
    public int ShownCard => NextCard - 1;

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["card"] = ShownCard,
        ["cards"] = _length,
        ["rarity"] = (int)_animator.Get("rarity"),
        ["picture"] = card.body.texture?.Name,
    };

    int NextCard => (int)_animator.Get("card_now");

    bool HasEvent => _redraw3.IsOn || _warship.IsOn || _nineTile.IsOn;

    /// <summary>Goes on to the next card, or after the last one to the closing sequence.</summary>
    [Callable]
    public void Forward()
    {
        if ((ShownCard >= _length ? TakeClosingState() : "Forward") is { } state)
            _animator.CrossFade(state, state == "Forward" ? CardChange : 0);
    }

    /// <summary>Goes on by itself as long as there is more to see; the last picture waits for the player.</summary>
    [Callable]
    public void ForwardUnlessLast()
    {
        if (!buttonNext.Object.IsActive)
            Forward();
    }

    /// <summary>Puts the next card into the gate.</summary>
    [Callable]
    public void UpdateState()
    {
        int number = NextCard;
        textCurrentCardIndex.Set($"{number}");
        card.OnNext(number);
        bars.OnNext(number);
        _animator.Set("rarity", manager.RarityOf(number));
        _animator.Set("card_now", number + 1);
    }

    [Callable]
    public void SetSkipAndNextDisabled() => ShowButtons(skip: false, next: false);

    [Callable]
    public void SetSkipEnabledAndNextDisabled() => ShowButtons(skip: true, next: false);

    [Callable]
    public void SetSkipDisabledAndNextEnabled() => ShowButtons(skip: false, next: true);

    [Callable]
    public void SetSkipAndNextWhenBeforeStart()
    {
        if (manager.RarityOf(NextCard) >= UnskippableRarity)
            SetSkipAndNextDisabled();
        else if (!HasEvent)
            ShowSkipOrNext(isMoreToCome: NextCard < _length);
    }

    [Callable]
    public void SetSkipAndNextWhenMainEnd() => ShowSkipOrNext(isMoreToCome: ShownCard < _length || HasEvent);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _animator = Object.Get<Animator>()!;
    }

    protected override void OnStart()
    {
        _length = manager.GetInt("card_num");
        _redraw3.Flag = manager.GetInt("event_num");
        _warship.Flag = manager.GetInt("legion_num");
        _nineTile.Flag = manager.GetInt("tile_num");
    }

    /// <returns>The state to play. Null when the redraw has played both of its halves.</returns>
    string? TakeClosingState()
    {
        if (!_redraw3.IsOn)
            return _warship.IsOn ? "LegionWar0" : _nineTile.IsOn ? "9TileStart" : "Forward";
        int hits = manager.GetInt("hit_num");
        return _redraw3.Counter++ switch
        {
            0 => "Redraw3Start",
            1 => $"Redraw3End0{(hits == 0 ? DefaultHits : hits)}",
            _ => null,
        };
    }

    void ShowSkipOrNext(bool isMoreToCome) => ShowButtons(skip: isMoreToCome, next: !isMoreToCome);

    void ShowButtons(bool skip, bool next)
    {
        buttonSkip.Object.IsActive = skip;
        buttonNext.Object.IsActive = next;
    }

    /// <summary>A closing sequence: whether the page has asked for it, and how often its end has been reached.</summary>
    public record struct EventData(int Flag, int Counter)
    {
        public readonly bool IsOn => Flag == 1;
    }
}
