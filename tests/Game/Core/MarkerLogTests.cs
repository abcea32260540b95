namespace Orvo.Game.Tests;

using static Orvo.Core.LogManager;

public sealed class MarkerLogTests : IDisposable
{
    readonly TestGame _game = new();

    [Fact]
    public void MarkersComeAndGo()
    {
        Assert.Equal(-1, Count(LogType.Crash));
        AddLog(LogType.Crash, "Formation");
        AddLog(LogType.Crash, "BattleStart");
        AddLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation 6.0.2,BattleStart 6.0.2,Formation 6.0.2,}", GetLogFileString(LogType.Crash));
        RemoveLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation 6.0.2,BattleStart 6.0.2,}", GetLogFileString(LogType.Crash));
        RemoveLog(LogType.Crash, "BattleStart");
        RemoveLog(LogType.Crash, "Formation");
        Assert.Equal(("{}", 0), (GetLogFileString(LogType.Crash), Count(LogType.Crash)));
        AddLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation 6.0.2,}", GetLogFileString(LogType.Crash));
    }

    [Fact]
    public void OnlyTheLatestTwentyAreKept()
    {
        for (int i = 0; i <= 20; i++)
            AddLog(LogType.Crash, $"{i}");
        Assert.Equal(20, Count(LogType.Crash));
        Assert.StartsWith("{1 6.0.2,2 ", GetLogFileString(LogType.Crash));
    }

    public void Dispose() => _game.Dispose();
}
