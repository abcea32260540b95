namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Something that stands on a cell and can walk from cell to cell.</summary>
abstract class MapObj : MapBase<MapManager>
{
    /// <summary>Seconds that a step takes.</summary>
    const float MOVE_TIME = 0.13f;

    Routine? _walk;

    public Point point { get; protected set; }

    public MapObjectParams MapObjectParamsData { get; private set; }

    public MapObjectStatus MapObjectStatusData { get; protected set; } = MapObjectStatus.None;

    public MoveSequence moveSequence { get; protected set; }

    /// <summary>Whether the object is on its way between two cells.</summary>
    public bool IsStepping { get; private set; }

    /// <summary>Whether the object is never shown. It can be met all the same.</summary>
    public bool IsInvisible { get; protected set; }

    public bool IsShown { get; private set; }

    public MapPiece Piece => mapManager.Map.GetMapPiece(point)!;

    /// <summary>The object that the camera follows.</summary>
    public SceneObject CameraTarget => Object;

    /// <summary>The part that stands on the floor and faces the camera.</summary>
    public SceneObject locator => field ??= Object.Find("Locator")!;

    public Animator animator => field ??= Object.Find<Animator>("Locator/AnimationObject")!;

    /// <summary>The face, which has the picture.</summary>
    public SceneObject obj => field ??= Object.Find("Locator/AnimationObject/Object")!;

    protected MapParams Params => mapManager.MapParams;

    /// <summary>The object's place, from the middle of its cell.</summary>
    protected virtual Vector3 positionOffset => Vector3.Zero;

    public void Initialize(MapManager manager, Point cell, MapObjectParams kind)
    {
        base.Initialize(manager);
        MapObjectParamsData = kind;
        PlaceOn(cell);
        locator.Get<MapBillboard>()?.Initialize(manager.MapCamera.Object);
    }

    /// <summary>Puts the object on a cell without a walk.</summary>
    public void PlaceOn(Point cell)
    {
        point = cell;
        Object.LocalPosition = Map.PositionOf(cell) + positionOffset;
    }

    /// <summary>Marks the object's cell on the small map, whatever may be searched for.</summary>
    public void CreateMiniMap(Color color) => Piece.PaintMiniMap(color);

    public virtual void Show()
    {
        if (IsInvisible)
            return;
        IsShown = true;
        if (animator.enabled)
            animator.Restart("Show");
        else
            animator.Object.Get<Group>()!.alpha = 1;
    }

    /// <summary>Hides the object, which has gone into the dark.</summary>
    protected void Conceal()
    {
        IsShown = false;
        animator.Restart("Invisible");
    }

    /// <summary>Walks a route that begins with the object's own cell, instead of any other walk.</summary>
    public void MoveByRouteArray(IReadOnlyList<Point> route) => Walk(MoveByRouteArrayExecute(route));

    protected void Walk(IEnumerator<Wait> walk)
    {
        _walk?.Stop();
        _walk = StartRoutine(walk);
    }

    /// <summary>Walks a route step by step, as long as <see cref="CompleteMove"/> ends each step with <see cref="MoveSequence.MoveToNext"/>.</summary>
    protected IEnumerator<Wait> MoveByRouteArrayExecute(IReadOnlyList<Point> route)
    {
        for (int i = 1; i < route.Count && MayStep(route[i]); i++)
        {
            InputMove(route[i]);
            while (IsStepping)
                yield return Wait.Step;
            if (moveSequence != MoveSequence.MoveToNext)
                yield break;
        }

        moveSequence = MoveSequence.None;
        CursorUpdate();
    }

    /// <summary>Tells whether the walk may go on, before each step of a route.</summary>
    protected virtual bool MayStep(Point target) => true;

    /// <summary>Begins a step to a neighbouring cell.</summary>
    protected virtual void InputMove(Point target)
    {
        MapSoundManager.Play("se_factionbattle_switch");
        moveSequence = MoveSequence.Moving;
        IsStepping = true;
        bool isMoveStop = mapManager.Map.isExistMapObject(target) || Params.IsPostDue;
        Object.LocalMoveTo(Map.PositionOf(target) + positionOffset, MOVE_TIME, Ease.CubicOut).Then(() =>
        {
            IsStepping = false;
            CompleteMove(new CompleteMoveParams(target, isMoveStop));
        });
        if (IsShown)
            animator.Restart((target - point) switch { { x: -1 } => "Left", { y: -1 } => "Up", { y: 1 } => "Down", _ => "Right" });
    }

    /// <summary>Called when a step has ended. It leaves <see cref="moveSequence"/> at None to end the walk, or at MoveToNext.</summary>
    protected virtual void CompleteMove(CompleteMoveParams param)
    {
        point = param.point;
        moveSequence = MoveSequence.MoveToNext;
    }

    /// <summary>Called when a walk has ended by itself.</summary>
    protected virtual void CursorUpdate()
    {
    }

    /// <summary>The end of a step.</summary>
    /// <param name="isMoveStop">Whether the walk ends there: something stands on the cell, or a post is due.</param>
    protected readonly record struct CompleteMoveParams(Point point, bool isMoveStop);
}
