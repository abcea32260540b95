namespace Orvo.Utils;

using Orvo.Engine;

/// <summary>How layout units, 320 to a screen, become pixels.</summary>
public static class CanvasUtil
{
    public const float DefaultWidth = ScreenLayout.Width;

    /// <summary>Pixels to a unit.</summary>
    public static float DefaultScaleFactor => Screen.Scale;

    /// <summary>Width divided by height.</summary>
    public static float AspectRatio => (float)Screen.Area.Width / Screen.Area.Height;

    static ScreenLayout Screen => World.The<Display>().Layout;
}
