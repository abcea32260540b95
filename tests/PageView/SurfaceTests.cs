namespace Orvo.Pages.Tests;

using SkiaSharp;

public class SurfaceTests
{
    [Fact]
    public void ChangesNeverReachPastASmallerPicture()
    {
        using var surface = new PageSurface();
        surface.Resize(20, 40);
        surface.Paint(static canvas => canvas.Clear(SKColors.Red));
        surface.Resize(20, 10);
        surface.Paint(static canvas => canvas.Clear(SKColors.Red));
        Assert.Equal(new SKRectI(0, 0, 20, 10), surface.TakeChanges());
    }
}
