namespace Orvo.Battle;

/// <summary>Turns its object like a camera.</summary>
public sealed class BillboardCam : Component
{
    /// <summary>Half a turn about y.</summary>
    public static readonly Quaternion yReverseAngle = new(0, 1, 0, 0);

    public Camera? targetCamera;

    /// <summary>Shows the back.</summary>
    public bool isYReverse;

    protected override void OnLateUpdate()
    {
        if (targetCamera.Exists)
            Object.Rotation = targetCamera.Object.Rotation * (isYReverse ? yReverseAngle : Quaternion.Identity);
    }
}
