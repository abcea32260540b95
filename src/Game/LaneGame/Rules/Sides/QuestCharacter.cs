namespace Orvo.Quest;

using System.Runtime.InteropServices;

/// <summary>One of the two sides: its life, cost, cards and deck, and the tables by which its cards fight.</summary>
public abstract class QuestCharacter(QuestGame game)
{
    QuestCard[] _cards = [];
    float _life;

    /// <summary>All cards of this side, in the server's order.</summary>
    public IReadOnlyList<QuestCard> Cards => _cards;

    /// <summary>The cards that can be dealt, the next one first.</summary>
    public List<QuestCard> Deck { get; } = [];

    public int CardsNum => _cards.Length;

    public int DeckLeft => Deck.Count;

    /// <summary>The deck has been built.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The cards, for the server's set-up: setting it makes as many new cards as the array has places.</summary>
    [Bound] public QuestCard[] CardsArray { get => _cards; set => _cards = [.. value.Select(_ => new QuestCard(game, this))]; }

    [Bound] public bool ShouldShuffleDeck { get; set; }

    /// <summary>The full life: the first value of <see cref="Life"/>, unless it was set before.</summary>
    [Bound] public float DefaultLife { get; set; } = -1;

    [Bound]
    public float Life
    {
        get => _life;
        set
        {
            if (DefaultLife <= 0)
                DefaultLife = value;
            if (Bar.Max <= 0)
                Bar.Fill(DefaultLife);
            Bar.Set(value);
            _life = value;
            game.PlayLog.Pool(QuestPlayLog.LogLevel.Life, LifeLogId, ("l", QuestUtil.OneDecimal(value)));
        }
    }

    [Bound] public virtual float CurrentCost { get; set; } = -1;

    /// <summary>The size of the cost pool. Setting it fills the pool too, if that has not been set yet.</summary>
    [Bound]
    public virtual float CostMax
    {
        get;
        set
        {
            field = value;
            if (CurrentCost < 0)
                CurrentCost = value;
        }
    }

    /// <summary>Cost regained in a second.</summary>
    [Bound] public float CostIncrement { get; set; }

    /// <summary>The most cards that the side may have in a lane; 0 is no limit.</summary>
    [Bound] public int CardMaxPerRow { get; set; }

    /// <summary>Cards with this attribute get <see cref="FactionSideEffect"/> percent on the named parameters.</summary>
    [Bound] public int FactionSide { get; set; }

    public bool IsLightSide => FactionSide == 1;
    public bool IsDarkSide => FactionSide == 2;

    [Bound] public float FactionSideEffect { get; set; }
    [Bound] public List<string> FactionSideEffectParameter { get; set; } = [];
    [Bound] public float LeaderEffect { get; set; }
    [Bound] public List<string> LeaderEffectParameter { get; set; } = [];
    [Bound] public float AccuracyRateMax { get; set; }
    [Bound] public float AccuracyRateMin { get; set; }

    /// <summary>Percent of the attack, by a card's range.</summary>
    [Bound] public Dictionary<int, float> AttackCoefficients { get; set; } = [];

    /// <summary>Percent of the attack for all but the main target, by the pattern's name.</summary>
    [Bound] public Dictionary<string, float> SpecialCoefficients { get; set; } = [];

    /// <summary>Percent of the attack that is healed, for "Heal" and "Repair".</summary>
    [Bound] public Dictionary<string, float> RecoveryCoefficients { get; set; } = [];

    /// <summary>Damage to the other side, by a card's rarity.</summary>
    [Bound] public List<int> LifeAttackCoefficients { get; set; } = [];

    /// <summary>Seconds between two automatic puts.</summary>
    [Bound] public float IntervalTime { get; set; }

    /// <summary>The number of this side's <see cref="LaneStrategy"/>. A side that was never given one chooses no lane.</summary>
    [Bound] public int Intelligence { get => Strategy ?? 0; set => Strategy = value; }

    protected QuestGame Game => game;

    /// <summary>Seconds towards the next automatic put.</summary>
    protected float ElapsedTime { get; set; }

    protected abstract QuestHud.LifeBar Bar { get; }

    protected abstract string LifeLogId { get; }

    int? Strategy { get; set; }

    public bool CanPay(QuestCard card) => CurrentCost - card.Cost >= 0;

    /// <returns>The lane for an automatic put; -1 when there is none.</returns>
    public int DetermineRow() => Strategy is { } strategy ? LaneStrategy.Choose(game, strategy) : -1;

    /// <returns>The card, dealt anew. Null when there is no such card, or it is still seen leaving the board.</returns>
    public QuestCard? DrawCard(int index) =>
        index >= 0 && index < DeckLeft && Deck[index].View?.HasFinishedPlayingCardAnimation != false ? Deal(Deck[index]) : null;

    public QuestCard? GetCardBySerial(string serial) => Array.Find(_cards, card => card.CardSerial == serial);

    public QuestCard? GetDeckCardBySerial(string serial) => Deck.Find(card => card.CardSerial == serial);

    public QuestCard? DrawSerialCardInResumePlay(string serial) => GetDeckCardBySerial(serial) is { } card ? Deal(card) : null;

    /// <returns>The card on its cell. Null when it is not in the deck, or the cell can't take it.</returns>
    public QuestCard? SetStageSerialCardInResumePlay(string serial, int line, int row)
    {
        if (DrawSerialCardInResumePlay(serial) is not { } card)
            return null;
        if (game.Stage.PutInResumePlay(card, line, row))
            return card;
        ReturnToDeck(card);
        return null;
    }

    public bool ReturnToDeck(QuestCard card)
    {
        if (card.Owner != this || Deck.Contains(card))
            return false;
        Deck.Add(card);
        return true;
    }

    public void ShuffleDeck(int seed) => new Random(seed).Shuffle(CollectionsMarshal.AsSpan(Deck));

    /// <summary>Adds to the report each card's serial, its number of hits and heals, and the largest of them. The server looks for cheats in them.</summary>
    public OrderedDictionary<string, string> GetCheatCheckCardParamator(OrderedDictionary<string, string> report)
    {
        foreach (var (i, card) in _cards.Index())
        {
            report[$"cid{i}"] = card.CardSerial;
            report[$"cac{i}"] = QuestUtil.Text(card.LogAttackCount);
            report[$"cax{i}"] = QuestUtil.Text(card.LogAttackMax);
        }

        return report;
    }

    internal virtual void SetUp()
    {
        Deck.AddRange(_cards);
        if (ShouldShuffleDeck)
            ShuffleDeck(game.Random.Next());
        IsInitialized = true;
    }

    QuestCard Deal(QuestCard card)
    {
        card.UseDefaultParameter();
        Deck.Remove(card);
        return card;
    }
}
