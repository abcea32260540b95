namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Looks at the board from the page's angle, follows a target, and lets the player drag the view for a while.</summary>
sealed class MapCamera : MapBase<MapManager>
{
    /// <summary>The camera's size at which <see cref="GetOrthographicRatio"/> is 1.</summary>
    const float DEFAULT_ORTHOGRAPHIC_SCALE = 250;

    /// <summary>How far the pointer drags the board before the buttons are locked.</summary>
    const float INPUT_VALID_THRESHOULD = 50;

    /// <summary>The share of the way that the camera turns in a second.</summary>
    const float Damping = 1;

    /// <summary>The page's angle from above is kept between these.</summary>
    const float YMinLimit = -20, YMaxLimit = 80;

    const float Distance = 6;

    /// <summary>Units of the world in a layout unit: a cell is 49 layout units wide in every window.</summary>
    const float WorldPerUnit = Map.PIECE_SIZE / 49f;

    /// <summary>The page's speed of dragging at which the board stays under the pointer.</summary>
    const float TrueDragSpeed = 50;

    static readonly Vector3 DEFAULT_TARGET_POSITION = new(0, 27, 28);

    Vector3 _followed, _dragged;
    float _travel;
    bool _isDragging, _holdsLock;

    public Camera Camera => field ??= Object.Get<Camera>()!;

    /// <summary>The object to which the view glides.</summary>
    public SceneObject? targetObj { get; set; }

    /// <summary>Whether the board can be dragged where the page allows it. The eye switch sets it.</summary>
    public bool CanControl { get; set; } = true;

    /// <summary>The angle that the page wants, within its limits; the camera turns to it.</summary>
    public Quaternion RestingRotation { get; private set; }

    /// <summary>The share of the way that the view covers in a step.</summary>
    float Share => Math.Min(1, mapManager.MapParams.CameraInterpolationRatio * Clock.Scale);

    public static float ClampAngle(float value, float min, float max)
    {
        if (value < -360)
            value += 360;
        else if (value > 360)
            value -= 360;
        return Math.Clamp(value, min, max);
    }

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        var angles = Page.Vector("camera_rot") ?? Object.WorldAngles;
        Object.Rotation = Rotations.FromDegrees(angles);

        // Angles count from 0 to 360, so a view from below ends at the upper limit.
        RestingRotation = Rotations.FromDegrees(ClampAngle((angles.X % 360 + 360) % 360, YMinLimit, YMaxLimit), angles.Y, 0);
        Fit();
    }

    public void SetTarget(SceneObject target) => targetObj = target;

    public void JumpTo(SceneObject target)
    {
        targetObj = target;
        _followed = Desired(target);
        Object.Position = _followed;
    }

    public float GetOrthographicRatio() => Camera.size / DEFAULT_ORTHOGRAPHIC_SCALE;

    public float GetOrthographicRatioInv() => DEFAULT_ORTHOGRAPHIC_SCALE / Camera.size;

    /// <summary>Finds the cell whose floor lies under a pixel of the window; the board need not have it.</summary>
    public Point? PointAt(Vector2 pixel)
    {
        // Without perspective the floor may as well lie behind the camera.
        var ray = Camera.RayAt(pixel);
        return MathF.Abs(ray.Direction.Y) < 0.01f ? null : Map.PointAt(ray.Start + ray.Direction * ((Map.FLOOR_BASE_HEIGHT - ray.Start.Y) / ray.Direction.Y));
    }

    protected override void OnLateUpdate()
    {
        if (!targetObj.Exists)
            return;
        Fit();
        Common(World.The<Input>().Pointer);
        if (Object.Rotation != RestingRotation)
            Object.Rotation = Turned();
        var desired = Desired(targetObj);
        _followed = mapManager.MapParams.IsValidCameraNoneInterpolation ? desired : Vector3.Lerp(_followed, desired, Share);
        Object.Position = _followed + _dragged;
    }

    Quaternion Turned() => MathF.Abs(Quaternion.Dot(Object.Rotation, RestingRotation)) > 0.999999f
        ? RestingRotation
        : Quaternion.Slerp(Object.Rotation, RestingRotation, Math.Min(1, Clock.Delta * Damping));

    Vector3 Desired(SceneObject target) => target.Position + DEFAULT_TARGET_POSITION - Object.Forward * Distance;

    void Fit() => Camera.size = World.The<Display>().Layout.Height / 2 * WorldPerUnit;

    /// <summary>Follows a drag of the board, and eases back after it.</summary>
    void Common(Pointer pointer)
    {
        if (pointer.Phase == PointerPhase.Began)
            _isDragging = CanControl && mapManager.MapParams.IsValidMapMove && pointer.Pressed == null;
        else if (_isDragging && pointer.IsDown)
            MoveBy(pointer);
        else
            LetGo();
    }

    void MoveBy(Pointer pointer)
    {
        var moved = pointer.Moved;
        _dragged -= (Object.Right * moved.X + Object.Up * moved.Y) * (WorldPerUnit * mapManager.MapParams.MapMoveSpeed / TrueDragSpeed);
        _travel += (MathF.Abs(moved.X) + MathF.Abs(moved.Y)) * pointer.Scale;
        HoldLock(_travel > INPUT_VALID_THRESHOULD);
    }

    void LetGo()
    {
        _isDragging = false;
        _travel = 0;
        _dragged = Vector3.Lerp(_dragged, Vector3.Zero, Share);
        HoldLock(holds: false);
    }

    void HoldLock(bool holds)
    {
        if (holds != _holdsLock)
            mapManager.MapUiManager.SetInputEnable(!holds);
        _holdsLock = holds;
    }
}
