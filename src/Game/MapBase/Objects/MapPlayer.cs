namespace Orvo.MapBase;

using SkiaSharp;
using static Orvo.MapBase.MapUtil;

/// <summary>
/// The player's piece. It turns arrows, keys and presses on the board into walks, keeps the cells that the server has not yet
/// heard of, and lifts the dark. What happens at the end of a step is the mode's.
/// </summary>
abstract class MapPlayer : MapCard
{
    protected const int NoButton = -1;

    /// <summary>The ids of the arrows that the arrow keys press.</summary>
    static readonly Dictionary<Key, int> ArrowKeys = new() { [Key.Up] = 1, [Key.Left] = 2, [Key.Right] = 3, [Key.Down] = 4 };

    /// <summary>The order in which a way on is looked for where turning back is forbidden.</summary>
    static readonly Point[] Onward = [new(0, -1), new(0, 1), new(-1, 0), new(1, 0)];

    public MapCardCursor Cursor = null!;

    readonly List<Point> _movePoint = [];
    MapPiece? _touched;

    /// <summary>Whether something came over the board while a cell was held. That press orders nothing any more.</summary>
    bool _isPressGivenUp;

    /// <summary>The cell of the last accepted post, then every cell entered since.</summary>
    public IReadOnlyList<Point> MovePoint => _movePoint;

    /// <summary>The cell from which the player came, on boards that forbid turning back.</summary>
    public Point PassedPoint { get; private set; }

    public MapPathFinding pathFinding => field ??= mapManager.Object.Find<MapPathFinding>()!;

    public MapPieceCursor mapPieceCursor => field ??= mapManager.Object.Find<MapPieceCursor>()!;

    /// <summary>Whether the player may walk: nothing lies over the board, and no post is under way.</summary>
    public virtual bool CanWalk => mapManager.IsStarted && !mapManager.MapUiManager.IsLocked && !Params.IsCommunication && !Params.isEpExausted();

    /// <summary>The goal of the current walk.</summary>
    protected Point goalPoint { get; set; }

    /// <summary>The arrow that was pressed during a step.</summary>
    protected int nextButtonId { get; set; } = NoButton;

    /// <summary>The image key of the player's picture.</summary>
    protected virtual string ImageKey => "player_img_m";

    /// <summary>The step to which an arrow leads: 1 up, 2 left, 3 right, 4 down.</summary>
    public static Point OffsetOf(int id) => id switch { 1 => new(0, -1), 2 => new(-1, 0), 3 => new(1, 0), 4 => new(0, 1), _ => default };

    public override void Initialize(MapManager manager)
    {
        Initialize(manager, manager.MapParams.PlayerPosition, MapObjectParams.Player);
        PassedPoint = Params.PassedPosition;
        goalPoint = point;
        _movePoint.Add(point);
        LoadCardImage(ImageKey);
        pathFinding.Initialize(manager);
        Cursor.Initialize(manager);
        World.The<Input>().KeyDown.Add(OnKey);
        if (manager.UsePathFinding)
            World.The<Input>().IsGroundPressable = pointer => CanWalk && PieceUnder(pointer) is { } piece && manager.Map.IsWalkable(piece.Point);
        Show();
    }

    [Callable]
    public virtual void MoveByButton(int id)
    {
        if (!CanWalk)
            return;
        if (moveSequence != MoveSequence.None)
        {
            nextButtonId = id;
            return;
        }

        if (Params.IsPlayerNotBack)
            MoveOnward();
        else if (IsEnableMove(id))
            Move(point + OffsetOf(id));
    }

    /// <summary>Tells whether there is road in an arrow's direction, whatever else may keep the piece from walking there.</summary>
    public bool IsEnableMove(int id) => OffsetOf(id) != default && mapManager.Map.IsWalkable(point + OffsetOf(id));

    /// <summary>Tells whether an arrow points at a neighbouring cell.</summary>
    public virtual bool OffersArrow(Point target) => mapManager.Map.IsWalkable(target) && !(Params.IsPlayerNotBack && target == PassedPoint);

    /// <summary>Walks to a cell by a shortest way, as soon as that is found.</summary>
    public virtual void Move(Point target)
    {
        goalPoint = target;
        moveSequence = MoveSequence.Moving;
        var search = pathFinding.GetPath(point, target);
        pathFinding.HidePath();
        Walk(WalkWhenFound(search));
    }

    /// <summary>Begins a new record of steps, once the server has accepted the walk so far.</summary>
    public void MovePointClear()
    {
        _movePoint.Clear();
        _movePoint.Add(point);
        Params.MapMoveClearCount++;
    }

    /// <summary>Ends the walk with a post if one is needed, or if enough steps have gathered.</summary>
    public void OnTheWayCommunication(bool isNeedCommunication)
    {
        if (!isNeedCommunication && !Params.IsPostDue)
            return;
        moveSequence = MoveSequence.None;
        nextButtonId = NoButton;
        PostWalk();
    }

    /// <summary>Reveals the cells in sight.</summary>
    public void SearchUpdate()
    {
        var map = mapManager.Map;
        foreach (var cell in Sight.From(point, Params.PlayerSearch, map.MapScale, BlocksSight))
        {
            if (map.GetMapPiece(cell) is { IsVisible: false } piece)
                ShowSearchPiece(piece);
        }

        bool BlocksSight(Point cell) => Params.IsWallVisible && map.GetMapPiece(cell) is { IsObstacle: true };
    }

    /// <summary>Enters the step in the record for the next post.</summary>
    protected void CountStep(Point reached)
    {
        point = reached;
        Params.ExecCount++;
        _movePoint.Add(reached);
    }

    protected virtual void PostWalk() => mapManager.MapNetworkManager.CallbackStatus();

    protected virtual void ShowSearchPiece(MapPiece piece) => piece.Show();

    /// <summary>Tells whether the pointer is held on the board, and not on something of the HUD.</summary>
    protected virtual bool isTouch() => World.The<Input>().Pointer is { IsDown: true, Pressed: null } && !_isPressGivenUp;

    /// <summary>Tells whether the pointer has been let go on a cell. A press that ends because the window loses the focus orders nothing.</summary>
    protected virtual bool isTouchEnd() =>
        _touched != null && World.The<Input>().Pointer is { IsDown: false, IsCanceled: false } pointer && IsOverBoard(pointer);

    protected override bool MayStep(Point target) => CanWalk;

    /// <summary>Tells whether a press on a cell shows the way there.</summary>
    protected virtual bool CanTouch(MapPiece piece) => true;

    /// <summary>Called when the pointer was let go on a cell.</summary>
    protected virtual void TouchEnd(MapPiece piece) => Move(piece.Point);

    /// <summary>Called when the pointer was pressed on the board where that orders nothing.</summary>
    protected virtual void TouchNothing()
    {
    }

    protected override void OnUpdate()
    {
        if (mapManager is not { UsePathFinding: true })
            return;
        var pointer = World.The<Input>().Pointer;
        bool isFree = CanWalk && moveSequence == MoveSequence.None && Controller.GetTopDialog() == null;
        if (pointer.Phase == PointerPhase.Began)
            _isPressGivenUp = false;
        else if (!isFree && _touched != null)
            _isPressGivenUp = true;
        if (isFree && isTouchEnd())
            TouchEnd(_touched!);
        Touch(isFree && isTouch() ? PieceUnder(pointer) : null);
        if (isFree && isTouch() && _touched == null && pointer.Phase == PointerPhase.Began)
            TouchNothing();
    }

    protected override void OnDestroyed()
    {
        if (World.Find<Input>() is not { } input)
            return;
        input.KeyDown.Remove(OnKey);
        input.IsGroundPressable = null;
    }

    /// <summary>Tells whether neither the HUD nor the scenery beside the game lies under the pointer. Arrows lie on the board.</summary>
    bool IsOverBoard(Pointer pointer) =>
        ((SKRect)World.The<Display>().Layout.Area).Contains(pointer.Pixel.X, pointer.Pixel.Y) && !pointer.IsOver(mapManager.MapUiManager.Object);

    /// <summary>
    /// Finds the cell that a click means. Cards stand upright and cover the cells behind them: a click on a face means its card.
    /// Through the player's own face, and those of cards that can't be reached, it means the cell behind.
    /// </summary>
    MapPiece? PieceUnder(Pointer pointer)
    {
        if (!IsOverBoard(pointer))
            return null;
        var card = CardUnder(pointer.Pixel);
        var piece = card == this ? null : card?.Piece;
        if (piece == null && mapManager.MapCamera.PointAt(pointer.Pixel) is { } cell)
            piece = mapManager.Map.GetMapPiece(cell);
        return piece != null && piece != Piece && CanTouch(piece) ? piece : null;
    }

    MapCard? CardUnder(Vector2 pixel)
    {
        var ray = mapManager.MapCamera.Camera.RayAt(pixel);
        MapCard? nearest = IsUnder(ray) ? this : null;
        float distance = nearest == null ? float.MaxValue : DistanceTo(this);
        var pieces = mapManager.Map.Pieces;
        for (int i = 0; i < pieces.Count; i++)
        {
            if (pieces[i].MapObject is not { IsShown: true } card || !CanTouch(pieces[i]) || !card.IsUnder(ray) || DistanceTo(card) >= distance)
                continue;
            nearest = card;
            distance = DistanceTo(card);
        }

        return nearest;

        float DistanceTo(MapCard card) => Vector3.Dot(card.Object.Position - ray.Start, ray.Direction);
    }

    void Touch(MapPiece? piece)
    {
        if (piece == _touched)
            return;
        _touched = piece;
        if (piece == null)
        {
            mapPieceCursor.Hide();
            pathFinding.HidePath();
        }
        else
        {
            mapPieceCursor.Show(Map.FloorOf(piece.Point));
            pathFinding.ShowPath(point, piece.Point);
        }
    }

    void OnKey(Key key)
    {
        if (ArrowKeys.TryGetValue(key, out int id))
            MoveByButton(id);
    }

    /// <summary>Walks on where turning back is forbidden. Every arrow then means the one way that is left.</summary>
    void MoveOnward()
    {
        var onward = GetNextMovePointNotBack();
        if (onward == Point.None)
            return;
        PassedPoint = point;
        Move(onward);
    }

    Point GetNextMovePointNotBack() =>
        Onward.Select(offset => point + offset).FirstOrDefault(cell => cell != PassedPoint && mapManager.Map.IsWalkable(cell), Point.None);

    IEnumerator<Wait> WalkWhenFound(RouteSearch search)
    {
        if (search.RoutePieceArray == null)
            yield return Wait.All(MapPathFinding.ExecutePathFinding(search));
        yield return Wait.All(MoveByRouteArrayExecute(search.RoutePieceArray!));
    }
}
