namespace Orvo.Server.Tests;

public sealed class GrowthTests
{
    /// <summary>It takes 2,020 experience to reach the highest level, whose own bar has 2,040.</summary>
    [Theory]
    [InlineData(98, 2000, 30, "99 10")]
    [InlineData(98, 2000, 9999, "99 2040")]
    [InlineData(99, 2000, 39, "99 2039")]
    [InlineData(99, 2000, 60, "99 2040")]
    [InlineData(99, 1_232_168, 0, "99 2040")] // older accounts have counted on
    [InlineData(99, int.MaxValue, 60, "99 2040")]
    public async Task TheHighestLevelEndsWithAFullBar(int level, int experience, int gain, string expected)
    {
        using var server = new TestServer();
        var player = await TestPlayer.SignUp(server);
        player.Edit(account => (account.Level, account.Experience) = (level, experience));
        player.Edit(account => Growth.Gain(account, gain, server.Clock.GetUtcNow()));
        var home = await player.Home();
        Assert.Equal(expected, $"{home["player"]!["level"]} {home["header_player"]!["now_exp"]}");
    }
}
