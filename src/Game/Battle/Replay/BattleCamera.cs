namespace Orvo.Battle;

/// <summary>
/// Flies in, then circles round a point before the viewer's front row. From the second turn on the player turns it, and comes
/// closer or goes away.
/// </summary>
public sealed partial class BattleCamera : Component
{
    public enum CameraSetting
    {
        /// <summary>The camera flies by itself, in the opening.</summary>
        SceneStart = 0,

        /// <summary>The camera glides into its circle.</summary>
        BattleStart = 1,

        /// <summary>The camera follows the player's hand at once.</summary>
        BattleSequence = 2,
    }

    /// <summary>Degrees from which the camera looks down on the board.</summary>
    const float CAMERA_INIT_ANGLE = 35;

    /// <summary>Degrees with which the opening flight begins.</summary>
    const float OpeningAngle = 30;

    /// <summary>The height at which that flight ends.</summary>
    const float OpeningHeight = 4;

    /// <summary>Seconds that the camera's opening flight takes.</summary>
    const float OpeningTime = 3.5f;

    /// <summary>Seconds of the opening flight in which the camera lowers its gaze.</summary>
    const float OpeningTurnTime = 2;

    /// <summary>Seconds that the camera takes to glide into its circle, about.</summary>
    const float GlideTime = 0.5f;

    /// <summary>Distance from what the camera looks at, before the player changes it.</summary>
    const float DISTANCE_DEFAULT = 6;

    /// <summary>The nearest and the farthest that the player may choose.</summary>
    const float DISTANCE_MIN = 4, DISTANCE_MAX = 8;

    /// <summary>Height by width of a screen. On higher ones the camera stands farther away, or the sides of the board would be cut off.</summary>
    const float ASPECT_THRESHOULD = 1.4615f;

    /// <summary>The share of the distance that is added for each 1 beyond that.</summary>
    const float RATIO_VALUE = 0.55f;

    /// <summary>The depth of the gap between the sides when they have met.</summary>
    const float StageMiddle = 2.6f;

    /// <summary>The point that the camera looks at, in the group of the viewer's side.</summary>
    static readonly Vector3 TARGET_INIT_POSITION = new(0, 0, -2.5f);

    /// <summary>The place from which the opening flight begins.</summary>
    static readonly Vector3 CAMERA_INIT_POSITION = new(0.06f, 7, 0);

    /// <summary>The columns of the board are not quite symmetrical.</summary>
    static readonly Vector3 Offset = new(0.035f, 0, 0);

    /// <summary>How fast the camera turns after the player's hand, a second.</summary>
    public float Damping = 1;

    /// <summary>Degrees that the stage leans towards the viewer, like a lectern: its rows then lie one above the other.</summary>
    public float StageTilt;

    /// <summary>The point that the camera looks at rides on the viewer's side.</summary>
    public bool FollowFlag = true;

    /// <summary>The camera that sees the lights on their way to the lamps. It stays where it is put, so they arrive although this one moves on.</summary>
    public Camera uiCamera = null!;

    BattleManager bMgr = null!;
    Camera gameCamera = null!;
    CameraSetting cameraSetting;
    int gridIntervalNum;
    float _yaw, _pitch, _factor;
    Vector3 _speed;

    /// <summary>How far the camera still is from its place on the circle.</summary>
    Vector3 _gap;

    /// <summary>The point that the camera looks at. Whoever shakes it shakes the picture.</summary>
    public SceneObject TargetObj { get; private set; } = null!;

    public CameraSetting CameraSettingValue
    {
        set
        {
            if (value == cameraSetting)
                return;
            Object.StopTweens();
            cameraSetting = value;
            _speed = Vector3.Zero;
        }
    }

    public void Initialize(BattleManager manager, int gridInterval)
    {
        bMgr = manager;
        gridIntervalNum = gridInterval;
        gameCamera = Object.Get<Camera>()!;
        TargetObj ??= World.Find("Target")!; // later it stands among cards, which may have any name
        TargetObj.StopTweens();
        if (FollowFlag)
        {
            TargetObj.SetParent(BattleBoard.GroupOf(0));
            TargetObj.LocalPosition = TARGET_INIT_POSITION;
        }

        _yaw = 0;
        _pitch = CAMERA_INIT_ANGLE;
        _factor = 0; // the distance begins anew in windows of every shape
        FitScreen();
        gameCamera.fieldOfView = FIELD_OF_VIEW_DEFAULT;
        Object.Position = BeforeStage(CAMERA_INIT_POSITION with { Z = -Distance });
        Object.LocalRotation = Facing(OpeningAngle, 0); // while the board is still dark the view already gets as wide as it must be
        CameraSettingValue = CameraSetting.SceneStart;
    }

    /// <summary>Lets <see cref="uiCamera"/> see the board as this one does now.</summary>
    public void InitializeUiCamera()
    {
        uiCamera.Object.Position = Object.Position;
        uiCamera.Object.Rotation = Object.Rotation;
        uiCamera.fieldOfView = gameCamera.fieldOfView;
    }

    /// <summary>How much farther away the camera must stand for this screen.</summary>
    public static float FactorFor(ScreenLayout layout) => 1 + Math.Max(0, layout.Height / ScreenLayout.Width - ASPECT_THRESHOULD) * RATIO_VALUE;

    /// <summary>Begins the opening flight, down to the board.</summary>
    public void StartCameraAnimation()
    {
        float depth = Distance - (7 - gridIntervalNum) * BattleDefine.GRID_INTERVAL + 0.8f;
        Object.MoveTo(BeforeStage(new Vector3(Object.Position.X, OpeningHeight, -depth)), OpeningTime, Ease.ExpoOut);
        Object.RotateTo(Facing(CAMERA_INIT_ANGLE, 0), OpeningTurnTime, Ease.CubicOut);
    }

    /// <summary>Takes the camera back to where it began to circle.</summary>
    public void Reset()
    {
        TweenV3(FollowFlag ? TARGET_INIT_POSITION : Vector3.Zero);
        _yaw = 0;
        _pitch = CAMERA_INIT_ANGLE;
    }

    /// <summary>Lets the camera's gaze glide to another point.</summary>
    public void TweenV3(Vector3 to) => TargetObj.LocalMoveTo(to, 0.8f, Ease.ExpoOut);

    protected override void OnLateUpdate()
    {
        if (!TargetObj.Exists)
            return;
        if (bMgr.Turn <= 1)
            Widen(KeepInSight(WholeBoard).View); // the sides are farthest apart now
        if (cameraSetting == CameraSetting.SceneStart)
            return;
        FitScreen();
        Control();
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Facing(_pitch, _yaw), Math.Min(1, Clock.RealDelta * Damping));
        var place = TargetObj.Position + Vector3.Transform(Offset with { Z = -Distance }, Object.Rotation);
        _gap = cameraSetting == CameraSetting.BattleSequence
            ? Smooth.Towards(_gap, Vector3.Zero, ref _speed, GlideTime, Clock.RealDelta) // what the glide had left when the fight began
            : Smooth.Towards(Object.Position, place, ref _speed, GlideTime, Clock.RealDelta) - place;
        Object.Position = place + _gap;
    }

    /// <summary>Fits the distance to the window, which may get another shape in the middle of a battle.</summary>
    void FitScreen()
    {
        float factor = FactorFor(World.The<Display>().Layout);
        if (factor == _factor)
            return;
        _factor = factor;
        Distance = DISTANCE_DEFAULT * factor;
        DtcMin = DISTANCE_MIN * factor;
        DtcMax = DISTANCE_MAX * factor;
    }

    /// <summary>Turns the camera. The stage keeps its level coordinates, in which cards move and shots fly: the camera makes up for its tilt.</summary>
    Quaternion Facing(float pitch, float yaw) => Rotations.FromDegrees(pitch + StageTilt, yaw, 0);

    Vector3 BeforeStage(Vector3 place)
    {
        var hinge = new Vector3(0, 0, StageMiddle - gridIntervalNum * BattleDefine.GRID_INTERVAL / 2);
        return hinge + Vector3.Transform(place - hinge, Rotations.FromDegrees(StageTilt, 0, 0));
    }
}
