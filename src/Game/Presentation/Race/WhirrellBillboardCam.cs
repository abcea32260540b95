namespace Orvo.Whirrell;

/// <summary>Turns its object the same way as a camera.</summary>
public sealed class WhirrellBillboardCam : Component
{
    /// <summary>Half a turn about the upright axis.</summary>
    static readonly Quaternion yReverseAngle = new(0, 1, 0, 0);

    public SceneObject? targetCamera;

    /// <summary>Whether it shows its back instead.</summary>
    public bool isYReverse;

    protected override void OnLateUpdate()
    {
        if (targetCamera.Exists)
            Object.Rotation = isYReverse ? targetCamera.Rotation * yReverseAngle : targetCamera.Rotation;
    }
}
