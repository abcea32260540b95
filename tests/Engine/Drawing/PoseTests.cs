namespace Orvo.Engine.Tests;

public class PoseTests
{
    [Fact]
    public void ThingsStandBetweenTheirLastTwoPlaces()
    {
        var pose = new Pose();
        Assert.Equal(10, At(10, step: 1, progress: 0.5f)); // just appeared
        Assert.Equal(10, At(20, step: 2, progress: 0));
        Assert.Equal(15, At(20, step: 2, progress: 0.5f));
        Assert.Equal(25, At(30, step: 3, progress: 0.5f));
        Assert.Equal(90, At(90, step: 50, progress: 0.5f)); // away for long: no flight from there
        Assert.Equal(95, At(95, step: 50, progress: 1));

        float At(float x, long step, float progress) => pose.Between(Matrix4x4.CreateTranslation(x, 0, 0), step, progress).M41;
    }
}
