/*
 * Checks the sums that lead from window pixels to layout units, world points and canvas points,
 * and back. Windows of known size stand in for a real desktop, so each expected number can be
 * worked out by hand. Units run upwards and pixels downwards, which is why heights and signs turn
 * round between the two.
 */
namespace Orvo.Engine.Tests;

using SkiaSharp;

public class CameraTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each starts with a world of its own.
    /// </summary>
    readonly World _world = new();

    /// <summary>
    /// Up to a shape of 3:4 the whole window is used, as at 768 by 1024. One pixel wider and it
    /// becomes a 9:16 column in the middle: 1024 * 9 / 16 = 576 across, and (769 - 576) / 2 leaves
    /// 96 on the left.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0, 540)]
    [InlineData(768, 1024, 0, 768)]
    [InlineData(769, 1024, 96, 576)]
    [InlineData(1920, 1080, 656, 607)]
    public void WideWindowsGetTheColumnOfTheSmallOne(int width, int height, int left, int across)
    {
        var layout = ScreenLayout.Fit(new SKSizeI(width, height));
        Assert.Equal(SKRectI.Create(left, 0, across, height), layout.Area);
        // The top left pixel is the highest unit, the bottom right one is (320, 0): the width is
        // 320 units in any window.
        Assert.Equal(new Vector2(0, layout.Height), layout.ToUnits(new Vector2(left, 0)));
        Assert.Equal(new Vector2(320, 0), layout.ToUnits(new Vector2(left + across, height)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(125)]
    public void RaysFindWhatIsSeenThere(float size)
    {
        World.The<Display>().Desktop = new NoWindow(1000, 800);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.size = size;
        // The camera gets the upper half of the window, pixels 0 to 400 down, whose middle is
        // (500, 200). It looks at the origin, so the last check expects the origin there.
        camera.corner = new Vector2(0, 0.5f);
        camera.extent = new Vector2(1, 0.5f);
        camera.Object.Position = new Vector3(-4, 6, -4);
        camera.Object.Rotation = Rotations.Towards(-camera.Object.Position, Vector3.UnitY);

        // The point lies on the plane y = 0, so the ray through its pixel must strike that plane
        // just there.
        var point = new Vector3(1.5f, 0, -2);
        var pixels = camera.ToPixels(point);
        Assert.True(camera.RayAt(new Vector2(pixels.X, pixels.Y)).TryHit(Vector3.Zero, Vector3.UnitY, out var hit));
        Assert.Equal(0, Vector3.Distance(point, hit), 0.01);
        // Z is the depth along the camera's view, not the straight distance to the point.
        Assert.Equal(Vector3.Dot(point - camera.Object.Position, camera.Object.Forward), pixels.Z, 0.001);
        Assert.Equal(new Vector2(500, 200), Flat(camera.ToPixels(Vector3.Zero)), Near);
    }

    [Fact]
    public void CanvasPointsAndPixelsMeet()
    {
        World.The<Display>().Desktop = new NoWindow(1000, 800);
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var child = new SceneObject("Child", canvas.Object);
        child.Box!.Pin(new Vector2(0, 1), new Vector2(10, -20), new Vector2(100, 30));

        // At 1000 by 800 the column is 800 * 9 / 16 = 450 pixels wide and starts at (1000 - 450) /
        // 2 = 275.
        float scale = 450 / 320f;
        Assert.Equal(new Vector2(320, 800 / scale), canvas.Object.Box!.Size);
        var shown = canvas.ToPixels(child);
        // The child hangs from the top left corner; its -20 units upwards become 20 * scale pixels
        // downwards.
        Assert.Equal(new Vector2(275 + 10 * scale, 20 * scale), new Vector2(shown.Left, shown.Top), Near);
        Assert.Equal(new Vector2(100 * scale, 30 * scale), new Vector2(shown.Width, shown.Height), Near);
        // This pixel is 50 units across and 30 down, within the child's 10 to 110 and 20 to 50.
        Assert.True(canvas.TryFind(new Vector2(275 + 50 * scale, 30 * scale), out var point));
        Assert.True(child.Box.Contains(point));
    }

    [Fact]
    public void ACanvasFillsItsCamerasPartOfTheScreen()
    {
        // At 2:3 the window is narrow enough to be used whole, so a unit is one pixel. The
        // camera's half of the height is 240, starting a quarter down at 120.
        World.The<Display>().Desktop = new NoWindow(320, 480);
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        canvas.camera = new SceneObject("Camera").Add<Camera>();
        canvas.camera.corner = new Vector2(0, 0.25f);
        canvas.camera.extent = new Vector2(1, 0.5f);
        var child = new SceneObject("Child", canvas.Object);
        child.Box!.Fill(0, 0, 0, 0);
        World.Current.Run(1);

        Assert.Equal(new Vector2(320, 240), canvas.Object.Box!.Size);
        Assert.Equal(SKRect.Create(0, 120, 320, 240), canvas.ToPixels(child));
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    /// <summary>
    /// A hundredth of a pixel or unit absorbs the rounding of floats.
    /// </summary>
    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.01f;
}
