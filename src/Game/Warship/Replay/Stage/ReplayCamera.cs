namespace Orvo.WarshipCombat;

/// <summary>
/// Puts the camera where the current shot wants it. Shots are written once, as seen from the player's ship, and mirrored for
/// states whose name ends in 2. Every window sees the same width; a taller one sees more sky.
/// </summary>
public sealed class ReplayCamera : Component
{
    /// <summary>The width that is seen, as a share of the distance.</summary>
    public const float WidthPerDistance = 2f / 3;

    /// <summary>The share of the width by which the subject stands above the middle, clear of the HUD.</summary>
    const float Lift = 0.08f;

    public Camera lens = null!;
    public Animator shots = null!;

    /// <summary>The object that the shots move: x along the line of battle from the acting ship, y up, z towards the ships.</summary>
    public SceneObject Shot = null!;

    /// <summary>The player's ship, in the line of battle whose middle lies between the two.</summary>
    public SceneObject ship = null!;

    float _shipX;

    /// <summary>Height of the picture as a share of its width.</summary>
    public float HeightPerWidth { get; private set; } = 1;

    protected override void OnCreated() => _shipX = ship.LocalPosition.X;

    protected override void OnLateUpdate()
    {
        var view = lens.Viewport;
        HeightPerWidth = view.Height / (float)Math.Max(1, view.Width);
        lens.fieldOfView = float.RadiansToDegrees(2 * MathF.Atan(WidthPerDistance / 2 * HeightPerWidth));

        int direction = shots.State.EndsWith('2') ? -1 : 1;
        var shot = Shot.LocalPosition;
        var subject = Vector3.Transform(Vector3.UnitX * (direction * (_shipX + shot.X)), ship.Parent!.LocalRotation);
        Object.LocalPosition = subject + new Vector3(0, shot.Y + shot.Z * WidthPerDistance * Lift, shot.Z);
        Object.LocalRotation = direction > 0 ? Shot.LocalRotation : Quaternion.Inverse(Shot.LocalRotation);
    }
}
