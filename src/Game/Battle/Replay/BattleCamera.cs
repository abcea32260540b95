namespace Orvo.Battle;

/// <summary>
/// Flies in, then circles round a point before the viewer's front row. From the second turn on the player turns it, and comes
/// closer or goes away.
/// </summary>
public sealed partial class BattleCamera : Component
{
    public enum CameraSetting
    {
        /// <summary>The opening: it flies by itself.</summary>
        SceneStart = 0,

        /// <summary>It glides into its circle.</summary>
        BattleStart = 1,

        /// <summary>It follows at once.</summary>
        BattleSequence = 2,
    }

    const float CAMERA_INIT_ANGLE = 35, OpeningAngle = 30, OpeningHeight = 4, OpeningTime = 3.5f, OpeningTurnTime = 2;
    const float DISTANCE_DEFAULT = 6, DISTANCE_MIN = 4, DISTANCE_MAX = 8;

    /// <summary>Screens higher than this by their width show everything smaller: the camera goes away by so much for each 1 beyond it.</summary>
    const float ASPECT_THRESHOULD = 1.4615f, RATIO_VALUE = 0.55f;

    /// <summary>The depth of the gap between the sides when they have met.</summary>
    const float StageMiddle = 2.6f;

    static readonly Vector3 TARGET_INIT_POSITION = new(0, 0, -2.5f), CAMERA_INIT_POSITION = new(0.06f, 7, 0), Offset = new(0.035f, 0, 0);

    /// <summary>How fast it turns after the player's finger, a second.</summary>
    public float Damping = 1;

    /// <summary>Degrees that the stage leans towards the viewer, like a lectern: its rows then lie one above the other.</summary>
    public float StageTilt;

    /// <summary>What it looks at rides on the viewer's side.</summary>
    public bool FollowFlag = true;

    /// <summary>Sees the lights that fly to the lamps. It stays where it is put, so they arrive although this one moves on.</summary>
    public Camera uiCamera = null!;

    BattleManager bMgr = null!;
    Camera gameCamera = null!;
    CameraSetting cameraSetting;
    int gridIntervalNum;
    float _yaw, _pitch, _factor;
    Vector3 _speed;

    /// <summary>What it looks at. Whoever shakes this shakes the picture.</summary>
    public SceneObject TargetObj { get; private set; } = null!;

    public CameraSetting CameraSettingValue
    {
        set
        {
            if (value == cameraSetting)
                return;
            Object.StopTweens();
            (cameraSetting, _speed) = (value, Vector3.Zero);
        }
    }

    public void Initialize(BattleManager manager, int gridInterval)
    {
        (bMgr, gridIntervalNum) = (manager, gridInterval);
        gameCamera = Object.Get<Camera>()!;
        TargetObj ??= World.Find("Target")!; // later it stands among cards, which may have any name
        TargetObj.StopTweens();
        if (FollowFlag)
        {
            TargetObj.SetParent(BattleBoard.GroupOf(0));
            TargetObj.LocalPosition = TARGET_INIT_POSITION;
        }

        (_yaw, _pitch) = (0, CAMERA_INIT_ANGLE);

        _factor = 1;
        FitScreen();
        gameCamera.fieldOfView = FIELD_OF_VIEW_DEFAULT;
        Object.Position = BeforeStage(CAMERA_INIT_POSITION with { Z = -Distance });
        CameraSettingValue = CameraSetting.SceneStart;
    }

    /// <summary>Lets <see cref="uiCamera"/> see the board as this one does now.</summary>
    public void InitializeUiCamera() =>
        (uiCamera.Object.Position, uiCamera.Object.Rotation, uiCamera.fieldOfView) = (Object.Position, Object.Rotation, gameCamera.fieldOfView);

    /// <summary>How much farther away it must be for this screen.</summary>
    public static float FactorFor(ScreenLayout layout) => 1 + Math.Max(0, layout.Height / ScreenLayout.Width - ASPECT_THRESHOULD) * RATIO_VALUE;

    /// <summary>The opening flight, down to the board.</summary>
    public void StartCameraAnimation()
    {
        float depth = Distance - (7 - gridIntervalNum) * BattleDefine.GRID_INTERVAL + 0.8f;
        Object.MoveTo(BeforeStage(new Vector3(Object.Position.X, OpeningHeight, -depth)), OpeningTime, Ease.ExpoOut);
        Object.LocalRotation = Facing(OpeningAngle, 0);
        Object.RotateTo(Facing(CAMERA_INIT_ANGLE, 0), OpeningTurnTime, Ease.CubicOut);
    }

    /// <summary>Back to where it began to circle.</summary>
    public void Reset()
    {
        TweenV3(FollowFlag ? TARGET_INIT_POSITION : Vector3.Zero);
        (_yaw, _pitch) = (0, CAMERA_INIT_ANGLE);
    }

    /// <summary>Lets its gaze glide to another point.</summary>
    public void TweenV3(Vector3 to) => TargetObj.LocalMoveTo(to, 0.8f, Ease.ExpoOut);

    protected override void OnLateUpdate()
    {
        if (!TargetObj.Exists || cameraSetting == CameraSetting.SceneStart)
            return;
        FitScreen();
        Control();
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Facing(_pitch, _yaw), Math.Min(1, Clock.RealDelta * Damping));
        var place = TargetObj.Position + Vector3.Transform(Offset with { Z = -Distance }, Object.Rotation);
        Object.Position = cameraSetting == CameraSetting.BattleSequence ? place : Smooth.Towards(Object.Position, place, ref _speed, 0.5f, Clock.RealDelta);
    }

    /// <summary>Also in the middle of a battle, when the window gets another shape.</summary>
    void FitScreen()
    {
        float factor = FactorFor(World.The<Display>().Layout);
        if (factor != _factor)
            (_factor, Distance, DtcMin, DtcMax) = (factor, DISTANCE_DEFAULT * factor, DISTANCE_MIN * factor, DISTANCE_MAX * factor);
    }

    /// <summary>The stage keeps its level coordinates, in which cards move and shots fly: it is the camera that makes up for its tilt.</summary>
    Quaternion Facing(float pitch, float yaw) => Rotations.FromDegrees(pitch + StageTilt, yaw, 0);

    Vector3 BeforeStage(Vector3 place)
    {
        var hinge = new Vector3(0, 0, StageMiddle - gridIntervalNum * BattleDefine.GRID_INTERVAL / 2);
        return hinge + Vector3.Transform(place - hinge, Rotations.FromDegrees(StageTilt, 0, 0));
    }
}
