namespace Orvo.Quest;

/// <summary>The human side: a hand that refills from the deck, a cost pool that refills with time, and auto play.</summary>
public sealed class QuestPlayer(QuestGame game) : QuestCharacter(game)
{
    /// <summary>The least number of seconds between two cards that come into the hand.</summary>
    const float TimeSecondsDrawingCard = 0.2f;

    /// <summary>The most slots that a hand has: more could not be told apart on the screen.</summary>
    const int MostSlots = 20;

    QuestCard?[] _hands = [];
    float _drawingCardElapsedTime;

    /// <summary>The cards in the slots of the hand; an empty slot is null.</summary>
    public IReadOnlyList<QuestCard?> Hands => _hands;

    public IEnumerable<QuestCard> HandsList => _hands.OfType<QuestCard>();

    public int HandsLeft => HandsList.Count();

    /// <summary>The card that the player holds over the board. It keeps its slot meanwhile.</summary>
    public QuestCard? SelectedCard { get; private set; }

    [Bound] public int HandsMax { get => _hands.Length; set => _hands = new QuestCard?[Math.Clamp(value, 0, MostSlots)]; }
    [Bound] public bool UseAutoMode { get; set; }

    /// <summary>Number of enemy cards that have been destroyed.</summary>
    [Bound] public int DestroyCardNum { get; set; }

    public override float CurrentCost
    {
        get => base.CurrentCost;
        set
        {
            base.CurrentCost = value;
            Game.UIManager.Cost = value;
        }
    }

    public override float CostMax
    {
        get => base.CostMax;
        set
        {
            base.CostMax = value;
            Game.UIManager.CostMax = value;
        }
    }

    protected override QuestHud.LifeBar Bar => Game.UIManager.Player;

    protected override string LifeLogId => QuestPlayLog.LogIdLife;

    /// <returns>The slot of a card; -1 when it is not in the hand.</returns>
    public int SlotOf(QuestCard? card) => Array.IndexOf(_hands, card);

    /// <summary>Takes up the card of a slot, if it can be paid.</summary>
    public void Grab(int slot)
    {
        if (SelectedCard != null || _hands[slot] is not { } card || !CanPay(card))
            return;
        Select(card);
        Game.PlaySound(QuestSound.LABEL_PLAYER_CARD_SELECT);
    }

    /// <summary>Lets go of the held card. It stays in the hand, for free, when there is no lane or the lane refuses it.</summary>
    /// <param name="row">The lane over which the card is let go; -1 for none.</param>
    public void Release(int row = -1)
    {
        if (SelectedCard is not { } card)
            return;
        Select(null);
        Put(card, row);
    }

    public void DrawHandsSerialCardInResumePlay(string serial)
    {
        int slot = EmptySlot;
        if (slot >= 0 && DrawSerialCardInResumePlay(serial) is { } card)
            Hold(card, slot);
    }

    internal void Update(float delta)
    {
        if (_drawingCardElapsedTime >= TimeSecondsDrawingCard)
            Draw();
        if (UseAutoMode && ElapsedTime >= IntervalTime && ChooseCard() is { } chosen)
            Put(chosen, DetermineRow());
        CurrentCost = Math.Min(CostMax, CurrentCost + CostIncrement * delta);
        ElapsedTime += delta;
        _drawingCardElapsedTime += delta;
    }

    int EmptySlot => SlotOf(null);

    void Select(QuestCard? card)
    {
        SelectedCard = card;
        Game.UIManager.CostDiminution = card?.Cost ?? 0;
        Game.UIManager.Puttable = card == null || CanPay(card);
    }

    /// <summary>Draws the next card of the deck into an empty slot, if there are both.</summary>
    void Draw()
    {
        int slot = EmptySlot;
        if (slot < 0 || DrawCard(0) is not { } card)
            return;
        _drawingCardElapsedTime = 0;
        Hold(card, slot);
        Game.PlaySound(QuestSound.LABEL_PLAYER_CARD_INHAND);
        if (!card.HasCoefPlanet || card.View?.IsPlayingEffectCardAnimationOf(card.CoefPlanet.EffectKey) == true)
            return;
        card.View?.PlayEffectCardAnimation(card.CoefPlanet.EffectKey);
        Game.PlaySound(card.CoefPlanet.EffectSe);
    }

    void Hold(QuestCard card, int slot)
    {
        _hands[slot] = card;
        card.CostVisible = true;
        card.View?.OnDrawn();
    }

    /// <summary>Chooses a card of the hand that can be paid, each with the same chance: reservoir sampling, which needs no list of them.</summary>
    QuestCard? ChooseCard()
    {
        QuestCard? chosen = null;
        int candidates = 0;
        foreach (var card in _hands)
        {
            if (card == null || !CanPay(card))
                continue;
            candidates++;
            if (Game.Random.Next(candidates) == 0)
                chosen = card;
        }

        return chosen;
    }

    void Put(QuestCard card, int row)
    {
        if (row < 0 || !Game.Stage.Put(card, row))
            return;
        ElapsedTime = 0;
        CurrentCost -= card.Cost;
        card.CostVisible = false;
        _hands[SlotOf(card)] = null;
    }
}
