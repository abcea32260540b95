namespace Orvo.Quest;

/// <summary>The board: which card stands where, how cards enter, advance and leave, the clock, and the outcome.</summary>
public sealed class QuestStage
{
    /// <summary>The last seconds of the game, in which the time turns red.</summary>
    public const float AlertTime = 30;

    /// <summary>The key under which vehicles are counted, as they take no lane.</summary>
    public const string VehicleKey = "vehicle";

    readonly QuestGame _game;
    readonly QuestCard?[,] _cards;
    readonly BattleTick _tick;
    readonly List<QuestCard> _advancing = [];
    float _battleElapsedTime;

    public QuestStage(QuestGame game, int lines, int rows)
    {
        _game = game;
        _cards = new QuestCard?[lines, rows];
        _tick = new BattleTick(game);
    }

    public int Lines => _cards.GetLength(0);
    public int Rows => _cards.GetLength(1);

    /// <summary>Seconds between two advances of a card.</summary>
    [Bound] public float TurnIntervalTime { get; set; }

    /// <summary>Seconds between two battle ticks.</summary>
    [Bound] public float BattleIntervalTime { get; set; }

    /// <summary>Seconds that a card stays at the far end.</summary>
    [Bound] public float TimeDwell { get; set; }

    [Bound] public float MaxTime { get; set; }

    /// <summary>Seconds left; may fall below 0.</summary>
    [Bound] public float Time { get; set; }

    [Bound]
    public bool ShowStageElapsedTime
    {
        set
        {
            _game.UIManager.ShowTime = !value;
            _game.UIManager.ShowElapsedTime = value;
        }
    }

    [Bound] public bool ShowContainer { set => _game.UIManager.ShowContainer = value; }

    public float StageElapsedTime => MaxTime - Time;

    /// <summary>How many cards the player has put, by the lane's number or <see cref="VehicleKey"/>.</summary>
    public SortedDictionary<string, int> PutCount { get; } = new(StringComparer.Ordinal);

    public bool Contains(int line, int row) => line >= 0 && line < Lines && row >= 0 && row < Rows;

    public QuestCard? GetCard(int line, int row) => Contains(line, row) ? _cards[line, row] : null;

    /// <summary>Finds the first cell whose card has the serial of this one. A card on the board also knows its own.</summary>
    public Cell GetCardCell(QuestCard? card) => GetCardsList().Find(other => other.CardSerial == card?.CardSerial)?.Cell ?? Cell.None;

    /// <summary>The cards in a lane, from the player's end.</summary>
    public List<QuestCard> GetCardsListRow(int row, bool isPlayer, bool isEnemy) =>
        GetCardsList().FindAll(card => card.Cell.Row == row && (card.IsPlayer ? isPlayer : isEnemy));

    public List<QuestCard> GetPlayerCardsListRow(int row) => GetCardsListRow(row, isPlayer: true, isEnemy: false);

    public List<QuestCard> GetEnemyCardsListRow(int row) => GetCardsListRow(row, isPlayer: false, isEnemy: true);

    /// <summary>All cards on the board, line by line: the order in which they act.</summary>
    /// <param name="list">The list to empty and fill, where a new one would be garbage.</param>
    public List<QuestCard> GetCardsList(List<QuestCard>? list = null)
    {
        list ??= [];
        list.Clear();
        foreach (var card in _cards)
        {
            if (card != null)
                list.Add(card);
        }

        return list;
    }

    /// <summary>All cards on the board, lane by lane: the order in which skills and vehicles reach them.</summary>
    public List<QuestCard> GetCardsByLane() => [.. Enumerable.Range(0, Rows).SelectMany(row => GetCardsListRow(row, isPlayer: true, isEnemy: true))];

    public int CountCards(int row, QuestCharacter owner)
    {
        int count = 0;
        for (int line = 0; line < Lines; line++)
        {
            if (GetCard(line, row)?.Owner == owner)
                count++;
        }

        return count;
    }

    public bool CanPut(QuestCard? card, int row)
    {
        if (card?.Owner is not { } owner || !owner.CanPay(card))
            return false;
        if (!card.Marches)
            return card.IsVehicleCard;
        int line = EntryLineOf(card);
        return Contains(line, row) && !card.ExistsOnStage && _cards[line, row] == null
            && (owner.CardMaxPerRow <= 0 || CountCards(row, owner) < owner.CardMaxPerRow);
    }

    /// <summary>Puts a card onto the board. Its cost is the side's business.</summary>
    public bool Put(QuestCard card, int row)
    {
        if (!CanPut(card, row))
            return false;
        if (card.IsVehicleCard)
        {
            Strike(card);
            CountPut(card, VehicleKey);
            return true;
        }

        Place(card, new Cell(EntryLineOf(card), row));
        _game.PlaySound(card.IsPlayer ? QuestSound.LABEL_PLAYER_CARD_SET : QuestSound.LABEL_ENEMY_CARD_SET);
        PlacementBonuses.Apply(_game, card);
        CountPut(card, QuestUtil.Text(row));
        return true;
    }

    /// <summary>Brings back a card of an interrupted game: no cost, no sound, no bonus.</summary>
    public bool PutInResumePlay(QuestCard card, int line, int row)
    {
        if (!card.Marches || !Contains(line, row) || _cards[line, row] != null)
            return false;
        Place(card, new Cell(line, row));
        CountPut(card, QuestUtil.Text(row));
        return true;
    }

    /// <summary>Advances a card by one line, if the cell ahead is free. At the far end it hurts the other side.</summary>
    public bool Move(QuestCard card, out bool isEdge)
    {
        isEdge = false;
        var (line, row) = card.Cell;
        int next = line + card.Forward;
        if (!Contains(line, row) || !Contains(next, row) || _cards[next, row] != null)
            return false;
        _cards[line, row] = null;
        _cards[next, row] = card;
        card.Cell = new Cell(next, row);
        isEdge = !Contains(next + card.Forward, row);
        card.View?.OnAdvanced(isEdge);
        _game.PlaySound(card.IsPlayer ? QuestSound.LABEL_PLAYER_CARD_MOVE : QuestSound.LABEL_ENEMY_CARD_MOVE);
        if (isEdge)
        {
            card.DwellLeft = TimeDwell;
            _game.PlayLog.Pool(QuestPlayLog.LogLevel.Crossing, QuestPlayLog.LogIdCrossing, ("s", card.CardSerial), ("r", QuestUtil.Text(row)));
            card.DamageCharacter();
        }

        return true;
    }

    /// <summary>Takes a card off the board, to the end of its deck.</summary>
    internal void Remove(QuestCard card, bool hasCrossed = false)
    {
        _cards[card.Cell.Line, card.Cell.Row] = null;
        card.Cell = Cell.None;
        card.ExistsOnStage = false;
        card.TurnElapsedTime = 0;
        card.DwellLeft = null;
        card.View?.OnRemoved(hasCrossed);
        card.Owner.ReturnToDeck(card);
    }

    internal void Update(float delta)
    {
        if (_battleElapsedTime >= BattleIntervalTime)
        {
            _tick.Run();
            _battleElapsedTime = 0;
        }
        else
        {
            _battleElapsedTime += delta;
        }

        foreach (var card in GetCardsList(_advancing))
            Advance(card, delta);
        _game.Audio.PlaySoundTimerCountDown(AlertTime, Time, delta);
        Time -= delta;
        ShowTime();
        var outcome = Outcome;
        if (outcome != BattleStateType.None)
        {
            _game.PlayLog.Pool(QuestPlayLog.LogLevel.System, QuestPlayLog.LogIdEnd, ("s", QuestUtil.Text((int)outcome)));
            _game.BattleState = outcome;
        }
    }

    internal void ShowTime()
    {
        _game.UIManager.Time = (int)Time;
        _game.UIManager.ElapsedTime = (int)StageElapsedTime;
    }

    BattleStateType Outcome => (_game.Player.Life > 0, _game.Enemy.Life > 0) switch
    {
        _ when Time < 0 => BattleStateType.Lose,
        (false, false) => BattleStateType.Draw,
        (true, false) => BattleStateType.Win,
        (false, true) => BattleStateType.Lose,
        (true, true) => BattleStateType.None,
    };

    int EntryLineOf(QuestCard card) => card.IsPlayer ? 0 : Lines - 1;

    void Advance(QuestCard card, float delta)
    {
        card.DwellLeft -= delta;
        if (card.DwellLeft <= 0)
            Remove(card, hasCrossed: true);
        else if (card.TurnElapsedTime < TurnIntervalTime)
            card.TurnElapsedTime += delta;
        else if (Move(card, out _))
            card.TurnElapsedTime = 0;
    }

    void Place(QuestCard card, Cell cell)
    {
        _cards[cell.Line, cell.Row] = card;
        card.Cell = cell;
        card.ExistsOnStage = true;
        card.TurnElapsedTime = 0;
        card.View?.OnPut();
    }

    /// <summary>Lets a vehicle strike. It takes no cell: it is there just long enough to attack every hostile card.</summary>
    void Strike(QuestCard vehicle)
    {
        vehicle.ExistsOnStage = true;
        foreach (var target in GetCardsByLane().Where(vehicle.IsHostile))
            vehicle.AttackCard(target, 1);
        vehicle.View?.OnPut();
        vehicle.ExistsOnStage = false;
        vehicle.Owner.ReturnToDeck(vehicle);
        _game.PlaySound(QuestSound.LABEL_VEHICLE_ATTACK);
    }

    void CountPut(QuestCard card, string key)
    {
        if (!card.IsPlayer)
            return;
        PutCount[key] = PutCount.GetValueOrDefault(key) + 1;
        _game.PlayLog.Pool(QuestPlayLog.LogLevel.Put, QuestPlayLog.LogIdPut, ("s", card.CardSerial), ("r", key));
    }
}
