namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The player's piece: a few steps a turn, each paid with HP, and whatever it meets on the way.</summary>
sealed class GOPlayer : MapPlayer, IActor
{
    /// <summary>The least HP with which the last step ends the turn. With less it stays open, so that the player can think.</summary>
    const int LeastHpToEndTurn = 2;

    /// <summary>Whether the game begins with the defeat.</summary>
    public bool isGameOver;

    public SceneObject hpBar = null!;
    public GOMovableArea movableArea = null!;

    /// <summary>Whether the script moves the piece, which costs and triggers nothing.</summary>
    bool _isLed;

    /// <summary>The containers of the run, and the other finds of this visit.</summary>
    public Dictionary<ItemType, int> ItemDic { get; } = [];

    /// <summary>The steps that the player has taken in this turn.</summary>
    public int TurnMoveCount { get; private set; }

    public int StepsLeft => Math.Max(0, State.PlayerMoveRange - TurnMoveCount);

    public bool IsTurnOpen { get; private set; }

    /// <summary>After the last step nothing happens until the player attacks or ends the turn.</summary>
    public bool AwaitsOrder => IsTurnOpen && StepsLeft == 0 && !EndsItself;

    /// <summary>Nothing is left to be done in this turn.</summary>
    bool EndsItself => StepsLeft == 0 && State.HpNow >= LeastHpToEndTurn && SearchAround().Count == 0;

    public bool HasFallen { get; private set; }

    public override bool CanWalk => base.CanWalk && !State.isInputBlock;

    protected override string ImageKey => $"card_ms[{Index}]";

    GOManager Mode => (GOManager)mapManager;

    GOParams State => Mode.GOParams;

    GOUiManager Hud => Mode.GOUiManager;

    public override void Initialize(MapManager manager)
    {
        Index = manager.MapParams.VariableDic.Int($"map_ally{manager.MapParams.PlayerPosition}") ?? 0;
        base.Initialize(manager);
        Cursor.isCoverEnemy = false;
        movableArea.Initialize(Mode);
        pathFinding.RoadTo = RoadTo;
        for (var type = ItemType.Bronze_Container; type <= ItemType.Signal_Container; type++)
            ItemDic[type] = Page.Int($"item{(int)type}_num") ?? 0;
    }

    /// <returns>Whether there is a game to play.</returns>
    public bool GameStart()
    {
        if (isGameOver)
        {
            Lose();
            return false;
        }

        SearchUpdate();
        hpBar.Parent!.IsActive = true;
        return true;
    }

    public void TurnStart()
    {
        MapSoundManager.Play("se_comp_light");
        Mode.MapCamera.SetTarget(CameraTarget);
        TurnMoveCount = State.StepsTaken;
        State.StepsTaken = 0;
        IsTurnOpen = true;
        State.isInputBlock = false;
        CursorUpdate();
        Mode.GOEnemyManager.PlayerTurnStart();
        Hud.PlayerTurnStart();
        checkPoint();
    }

    public void TurnEnd()
    {
        nextButtonId = NoButton;
        TurnMoveCount = State.PlayerMoveRange;
        IsTurnOpen = false;
        State.isInputBlock = true;
        movableArea.Hide();
        Hud.PlayerTurnEnd();
    }

    /// <summary>Ends the turn with the steps that were taken.</summary>
    public void StandBy()
    {
        MapSoundManager.Play("se_event_join_me_cong");
        TurnEnd();
        Mode.GONetworkManager.CallbackStatus();
    }

    /// <summary>Ends the turn with the wish to recover. The steps that were taken go with it.</summary>
    public void Rest()
    {
        State.RecoverFlag = true;
        TurnEnd();
        Mode.GONetworkManager.CallbackStatus();
    }

    public void Lose()
    {
        HasFallen = true;
        locator.IsActive = false;
        Hud.Panels.Lose();
    }

    /// <summary>Puts the piece where a reply has it. Without a position, or with one off the board, it stays where it is.</summary>
    public void UpdateCommunicate(MapValues reply)
    {
        if (reply.Point("player_position_x", "player_position_y") is { } cell && Mode.Map.GetMapPiece(cell) != null)
            PlaceOn(cell);
        if (reply.Int($"map_ally{point}") is { } index && index != Index)
        {
            Index = index;
            LoadCardImage(ImageKey);
        }
    }

    /// <param name="flag">Whether the board is free; not while a recovery waits to be confirmed.</param>
    public void RecoverToggle(bool flag)
    {
        State.isInputBlock = !flag;
        if (flag)
            movableArea.Show();
        else
            movableArea.Hide();
    }

    public void ExceedHp(int hp)
    {
        State.HpMax += hp;
        Hud.UpdateHp();
    }

    public void RecoverHp(int hp)
    {
        State.HpNow = Math.Min(State.HpMax, State.HpNow + hp);
        Hud.UpdateHp();
    }

    public void UpdateHp()
    {
        hpBar.LocalScale = new Vector3(State.HpMax > 0 ? Math.Clamp((float)State.HpNow / State.HpMax, 0, 1) : 0, 1, 1);
        hpBar.Parent!.Get<Animator>()!.Set("isCaution", State.IsInDanger);
    }

    /// <summary>Finds the enemies that can be attacked without a step, as far as the player knows.</summary>
    public List<GOEnemy> SearchAround() =>
        [.. Reach.aroundPoint.Select(offset => Mode.GOEnemyManager.At(point + offset)).OfType<GOEnemy>().Where(static enemy => !enemy.IsInvisible)];

    /// <summary>Attacks an enemy beside the piece, after a click on it or on its marker.</summary>
    public void Challenge(GOEnemy enemy)
    {
        if (CanWalk && moveSequence == MoveSequence.None)
            Attack(enemy);
    }

    public override void MoveByButton(int id)
    {
        if (StepsLeft > 0)
            base.MoveByButton(id);
        else if (State.CanAttack && Mode.GOEnemyManager.At(point + OffsetOf(id)) is { } enemy)
            Challenge(enemy);
    }

    public override bool OffersArrow(Point target) => StepsLeft > 0 && base.OffersArrow(target);

    IEnumerator<Wait> IActor.Move(Point oldPoint, Point newPoint)
    {
        _isLed = true;
        PlaceOn(oldPoint);
        yield return Wait.All(MoveByRouteArrayExecute(RouteSearch.Find(oldPoint, newPoint, Mode.Map.IsWalkable)));
        _isLed = false;
    }

    public override IEnumerator<Wait> Damage(int hp)
    {
        yield return Wait.All(ShowHp(hp, "Damage"));
        if (hp < 1)
            yield return Wait.All(Disappear());
    }

    public override IEnumerator<Wait> Recover(int hp) => ShowHp(hp, "Recover");

    public override IEnumerator<Wait> Disappear()
    {
        if (!HasFallen)
            yield return Wait.All(WaitAnimation(animator, "Hide"));
        HasFallen = true;
        locator.IsActive = false;
    }

    protected override bool CanTouch(MapPiece piece) => movableArea.CanTouch(piece.Point) && (StepsLeft > 0 || piece.MapObject is GOEnemy);

    protected override void TouchEnd(MapPiece piece)
    {
        if (StepsLeft > 0)
            Move(piece.Point);
        else if (piece.MapObject is GOEnemy enemy)
            Attack(enemy);
    }

    protected override void TouchNothing() => Hud.ShowReach();

    protected override bool MayStep(Point target)
    {
        if (_isLed)
            return true;
        if (!CanWalk)
            return false;
        if (!State.CanPayStep)
            Hud.Panels.ExaustHp();
        else if (Mode.GOEnemyManager.At(target) is { } enemy)
            Attack(enemy);
        else
            return true;
        return false;
    }

    /// <summary>Lights the cells in reach again, after a walk has stopped short of an enemy, or for want of HP.</summary>
    protected override void CursorUpdate()
    {
        nextButtonId = NoButton;
        if (!IsTurnOpen)
            return;
        movableArea.UpdateSelf(point, StepsLeft);
        if (StepsLeft == 0)
            movableArea.ValidMapAround(point);
    }

    protected override void CompleteMove(CompleteMoveParams param)
    {
        var reached = param.point;
        if (_isLed)
        {
            base.CompleteMove(param);
            SearchUpdate();
            return;
        }

        CountStep(reached);
        TurnMoveCount++;
        State.HpNow -= State.HpPlayNum;
        var met = Piece.MapObject;
        if (met is GOItem { ItemTypeParams: var type })
            ItemDic[type] = ItemDic.GetValueOrDefault(type) + 1;
        met?.EncountPlayer();
        SearchUpdate();
        Hud.UpdateDisplayMove((met as GOItem)?.ItemTypeParams);

        bool isStop = met != null || StepsLeft == 0 || Piece.IsGoal;
        moveSequence = isStop || reached == goalPoint ? MoveSequence.None : MoveSequence.MoveToNext;
        if (moveSequence == MoveSequence.None)
            EndWalk(isStop, isEvent: met is GOTrader);
    }

    /// <param name="isStop">Whether something other than its length has ended the walk.</param>
    /// <param name="isEvent">Whether a trader's panel is open.</param>
    void EndWalk(bool isStop, bool isEvent)
    {
        int buffered = nextButtonId;
        CursorUpdate();
        if (isEvent)
            TurnEnd();
        else if (Piece.IsGoal)
            ReachGoal();
        else if (EndsItself)
            StandBy();
        else if (!State.CanPayStep && (!isStop || State.HpNow < State.HpPlayNum))
            Hud.Panels.ExaustHp();
        else if (!isStop && buffered != NoButton)
            MoveByButton(buffered);
    }

    /// <summary>Opens what the cell and the player's HP ask for at the start of a turn.</summary>
    void checkPoint()
    {
        if (Piece.IsGoal)
            ReachGoal();
        else if (Piece.MapObject is GOTrader trader)
            ResumeTrade(trader);
        else if (State is { HpNow: not 0, CanPayStep: false })
            Hud.Panels.ExaustHp();
    }

    /// <summary>Opens a trader's panel again, if the game was closed between the post of the walk and the trader's page.</summary>
    void ResumeTrade(GOTrader trader)
    {
        trader.EncountPlayer();
        TurnEnd();
    }

    void ReachGoal()
    {
        TurnEnd();
        Hud.Panels.Goal();
    }

    void Attack(GOEnemy enemy)
    {
        if (!State.CanAttack)
        {
            Hud.Panels.UnableAttack();
            return;
        }

        MapSoundManager.Play("se_evolve_eff2");
        Mode.MapCamera.SetTarget(enemy.CameraTarget);
        enemy.EncountPlayer();
    }

    /// <summary>Leads round the enemies that the player sees, if the steps of the turn suffice for that. Walking into one is an attack.</summary>
    Func<Point, bool> RoadTo(Point target)
    {
        return Reach.Search(point, StepsLeft, IsFree).Contains(target) ? IsFree : Mode.Map.IsWalkable;

        bool IsFree(Point cell) => Mode.Map.IsWalkable(cell) && (cell == target || Mode.GOEnemyManager.At(cell) is not { IsShown: true });
    }

    IEnumerator<Wait> ShowHp(int hp, string state)
    {
        State.HpNow = Math.Max(0, hp);
        Hud.UpdateHp();
        if (!HasFallen)
            yield return Wait.All(WaitAnimation(animator, state));
    }
}
