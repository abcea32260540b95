namespace Orvo.Utils;

/// <summary>Widens a camera's view on tall screens, so that the full width of its scene stays on the screen.</summary>
public sealed class CameraUtil : Component
{
    /// <summary>The angle of view in degrees, from top to bottom, on the screen that the scene was made for. It is the least on any.</summary>
    public float fieldOfView = 60;

    /// <summary>The height of that screen, when it is 320 wide.</summary>
    public float defaultHeight = 480;

    public float DefaultHeight => defaultHeight;

    /// <param name="aspect">The screen's width divided by its height.</param>
    public static float FieldOfView(float least, float defaultHeight, float aspect)
    {
        float tangent = MathF.Tan(least / 2 * MathF.PI / 180);
        float distance = defaultHeight / CanvasUtil.DefaultWidth * 0.5f / tangent;
        return Math.Max(least, 2 * MathF.Atan(0.5f / aspect / distance) * 180 / MathF.PI);
    }

    protected override void OnEnabled() => Apply();

    protected override void OnUpdate() => Apply();

    void Apply() => Object.Get<Camera>()!.fieldOfView = FieldOfView(fieldOfView, defaultHeight, CanvasUtil.AspectRatio);
}
