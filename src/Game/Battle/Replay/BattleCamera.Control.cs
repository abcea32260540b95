namespace Orvo.Battle;

/// <summary>The player's hand on the camera.</summary>
public partial class BattleCamera
{
    /// <summary>The share of <see cref="XSpeed"/> and <see cref="YSpeed"/> that a drag of one layout unit turns by.</summary>
    const float DragFactor = 0.002f;

    /// <summary>Degrees by which a drag turns the camera round the board; see <see cref="DragFactor"/>.</summary>
    public float XSpeed = 250;

    /// <summary>Degrees by which a drag raises or lowers the camera; see <see cref="DragFactor"/>.</summary>
    public float YSpeed = 120;

    /// <summary>Degrees round the board at which the way ends, if <see cref="XClamp"/> is set.</summary>
    public float XMinLimit = -60, XMaxLimit = 60;

    /// <summary>Degrees of height at which the way ends, if <see cref="YClamp"/> is set.</summary>
    public float YMinLimit = -20, YMaxLimit = 80;

    /// <summary>The way round the board has an end.</summary>
    public bool XClamp;

    /// <summary>The way up and down has an end.</summary>
    public bool YClamp = true;

    /// <summary>Distance from the camera to what it looks at. High screens get one of their own.</summary>
    public float Distance = DISTANCE_DEFAULT;

    /// <summary>The nearest that the player may come.</summary>
    public float DtcMin = 6;

    /// <summary>The farthest that the player may go.</summary>
    public float DtcMax = 20;

    /// <summary>How far the camera moves for each line of the wheel.</summary>
    public float DistanceSpeed = 0.5f;

    /// <summary>Drags that begin here set the speed.</summary>
    public SceneObject sliderRect = null!;

    bool collision2DFlag;
    BattleCard? targetBC;

    /// <summary>The player may turn it.</summary>
    public bool CanControl { get; set; }

    static Pointer Pointer => World.The<Input>().Pointer;

    public static float ClampAngle(float value, float min, float max) => Math.Clamp(value % 360, min, max);

    /// <summary>The nearest card under the last press that it was asked about.</summary>
    public BattleCard? FocusRay()
    {
        FocusRay2D();
        if (Pointer.Phase != PointerPhase.Began || collision2DFlag)
            return targetBC;
        var ray = gameCamera.RayAt(Pointer.Pixel);
        return targetBC = bMgr.Deck.OfType<BattleCard>().Where(card => Hits(ray, card.obj_card)).MinBy(card => Vector3.Distance(ray.Start, card.obj.Position));
    }

    /// <summary>Faces are one unit wide and high before they are scaled.</summary>
    static bool Hits(Ray ray, SceneObject face) =>
        ray.TryHit(face.Position, Vector3.Transform(Vector3.UnitZ, face.Rotation), out var point)
        && Vector3.Abs(Vector3.Transform(point, face.Matrix.Inverse())) is { X: <= 0.5f, Y: <= 0.5f };

    void FocusRay2D()
    {
        if (Pointer.Phase == PointerPhase.Began)
            collision2DFlag = Pointer.IsIn(sliderRect);
    }

    void Control()
    {
        FocusRay2D();
        if (!CanControl)
            return;

        // What begins on a button or a dialog belongs to that.
        if (Pointer.Phase == PointerPhase.Moved && (Pointer.Pressed == null || Pointer.Pressed == bMgr.skipScreenButton.Object) && !collision2DFlag)
        {
            _yaw += Pointer.Moved.X * XSpeed * DragFactor;
            _pitch -= Pointer.Moved.Y * YSpeed * DragFactor;
        }

        if (XClamp)
            _yaw = ClampAngle(_yaw, XMinLimit, XMaxLimit);
        if (YClamp)
            _pitch = ClampAngle(_pitch, YMinLimit, YMaxLimit);
        if (Pointer.Pinch != 0)
            Distance = Math.Clamp(Distance - Pointer.Pinch * DistanceSpeed, DtcMin, DtcMax);
    }
}
