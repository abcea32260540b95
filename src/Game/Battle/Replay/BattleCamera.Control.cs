namespace Orvo.Battle;

/// <summary>The player's hand on the camera.</summary>
public partial class BattleCamera
{
    /// <summary>The share of <see cref="XSpeed"/> and <see cref="YSpeed"/> that a drag of one layout unit turns by.</summary>
    const float DragFactor = 0.002f;

    /// <summary>Degrees.</summary>
    public float XSpeed = 250, YSpeed = 120, XMinLimit = -60, XMaxLimit = 60, YMinLimit = -20, YMaxLimit = 80;

    /// <summary>Whether turning round the board, and over it, ends at those limits.</summary>
    public bool XClamp, YClamp = true;

    /// <summary>From what it looks at, and how near and far the player may go. High screens get their own.</summary>
    public float Distance = DISTANCE_DEFAULT, DtcMin = 6, DtcMax = 20;

    /// <summary>For each line of the wheel.</summary>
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
