namespace Orvo.Game.Tests;

using static Orvo.Core.LogManager;

public sealed class MarkerLogTests : IDisposable
{
    readonly TestGame _game = new();

    static string Text => GetLogFileString(LogType.Crash).Replace(AppVersion.Name, "V");

    [Fact]
    public void MarkersComeAndGo()
    {
        Assert.Equal(-1, Count(LogType.Crash));
        AddLog(LogType.Crash, "Formation");
        AddLog(LogType.Crash, "BattleStart");
        AddLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation V,BattleStart V,Formation V,}", Text);
        RemoveLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation V,BattleStart V,}", Text);
        RemoveLog(LogType.Crash, "BattleStart");
        RemoveLog(LogType.Crash, "Formation");
        Assert.Equal(("{}", 0), (Text, Count(LogType.Crash)));
        AddLog(LogType.Crash, "Formation");
        Assert.Equal("{Formation V,}", Text);
    }

    [Fact]
    public void OnlyTheLatestTwentyAreKept()
    {
        for (int i = 0; i <= 20; i++)
            AddLog(LogType.Crash, $"{i}");
        Assert.Equal(20, Count(LogType.Crash));
        Assert.StartsWith("{1 V,2 ", Text);
    }

    public void Dispose() => _game.Dispose();
}
