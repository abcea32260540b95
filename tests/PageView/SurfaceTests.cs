namespace Orvo.Pages.Tests;

public class SurfaceTests
{
    [Theory]
    [InlineData(true, 7)]
    [InlineData(false, 40)]
    public void WithoutAccelerationEveryPictureIsDrawnWhole(bool isAccelerated, int rows)
    {
        using var surface = new PageSurface { IsAccelerated = isAccelerated };
        surface.Resize(20, 40);
        surface.Paint(static canvas => canvas.Clear(SKColors.Red));
        surface.TakeChanges();
        surface.Invalidate(SKRect.Create(5, 5, 5, 5));
        surface.Paint(static canvas => canvas.Clear(SKColors.Blue));
        Assert.Equal(rows, surface.TakeChanges().Height);
    }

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
