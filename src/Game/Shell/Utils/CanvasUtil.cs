namespace Orvo.Utils;

/// <summary>Tells how layout units, 320 to a screen, become pixels. Beside a canvas, it holds that one to this scale.</summary>
public sealed class CanvasUtil : Component
{
    public const float DefaultWidth = ScreenLayout.Width;

    /// <summary>Whether the canvas keeps a scale of its own.</summary>
    public bool behaveAsCanvasScaler;

    /// <summary>The pixels of a layout unit.</summary>
    public static float DefaultScaleFactor => Screen.Scale;

    /// <summary>The screen's width divided by its height.</summary>
    public static float AspectRatio => (float)Screen.Area.Width / Screen.Area.Height;

    static ScreenLayout Screen => World.The<Display>().Layout;

    protected override void OnEnabled() => Apply();

    protected override void OnUpdate() => Apply();

    void Apply()
    {
        if (!behaveAsCanvasScaler && Object.Get<Canvas>() is { inSpace: false } canvas)
            canvas.scaleFactor = 0; // as wide as the screen
    }
}
