/*
 * Checks that one world step hands out job results in the order the jobs were queued, and that a
 * job whose work or callback throws still completes.
 */
namespace Orvo.Engine.Tests;

public class JobsTests
{
    [Fact]
    public void ResultsComeInTheOrderOfTheirJobsWhicheverEndsFirst()
    {
        using var world = new World { JobTimeout = TimeSpan.FromMinutes(1) };
        var results = new List<int>();
        TaskCompletionSource<int> slow = new(), quick = new();
        world.Jobs.Run(() => slow.Task, results.Add);
        world.Jobs.Run(() => quick.Task, results.Add);
        world.Jobs.Post(() => results.Add(3));
        // The second task ends before the first, so adding results as tasks end would give 2, 1
        // instead of 1, 2.
        quick.SetResult(2);
        slow.SetResult(1);

        world.Run(1);
        Assert.Equal([1, 2, 3], results);
    }

    [Theory]
    [InlineData("work")]
    [InlineData("result")]
    public void AJobThatFailsIsOverAllTheSame(string what)
    {
        using var world = new World { JobTimeout = TimeSpan.FromMinutes(1) };
        var job = world.Jobs.Run(() => what == "work" ? throw new IOException() : 1, _ => throw new IOException());
        Assert.False(job.IsCompleted);
        world.Run(2);
        Assert.True(job.IsCompleted);
    }
}
