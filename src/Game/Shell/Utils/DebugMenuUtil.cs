namespace Orvo.Utils;

/// <summary>
/// Lets debug menus, which place their controls in code, count in layout units on every screen. They begin below a strip for
/// their title.
/// </summary>
public static class DebugMenuUtil
{
    /// <summary>The height of the strip, in pixels.</summary>
    public const float TitleAdjustHeight = 100;

    /// <summary>The pixels by which the menu is moved further down.</summary>
    public static float AdjustHeight { get => State.AdjustHeight; set => State.AdjustHeight = value; }

    /// <summary>The matrix from the places that a menu names to pixels of the screen, y down.</summary>
    public static Matrix4x4 Matrix => State.Matrix;

    static Memory State => World.The<Memory>();

    public static void BeginAdjustedScreenScale() =>
        State.Matrix = Matrix4x4.CreateScale(CanvasUtil.DefaultScaleFactor) * Matrix4x4.CreateTranslation(0, AdjustHeight + TitleAdjustHeight, 0);

    public static void EndAdjustedScreenScale() => State.Matrix = Matrix4x4.Identity;

    public static void ResetAdjustHeight() => AdjustHeight = 0;

    sealed class Memory
    {
        public float AdjustHeight { get; set; }

        public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    }
}
