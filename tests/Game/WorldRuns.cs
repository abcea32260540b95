namespace Orvo.Game.Tests;

/// <summary>Lets game time pass.</summary>
static class WorldRuns
{
    const int StepsPerSecond = 60;

    public static void RunSeconds(this World world, double seconds) => world.Run((int)Math.Round(seconds * StepsPerSecond));

    public static void RunUntil(this World world, Func<bool> isThere, int mostSeconds = 60)
    {
        for (int i = 0; i < mostSeconds * StepsPerSecond && !isThere(); i++)
            world.Run(1);
        Assert.True(isThere(), $"It has not come within {mostSeconds} seconds.");
    }
}
