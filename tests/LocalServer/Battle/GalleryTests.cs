namespace Orvo.Server.Tests;

public sealed class GalleryTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EveryBattleOfTheDemoPageHasASoundScript()
    {
        var player = await TestPlayer.SignUp(_server);
        int shown = 0;
        foreach (string? part in (await player.Text("demo")).Split("/demo/battle?show=").Skip(1))
        {
            string show = part[..part.IndexOf('"')];
            var script = TestPlayer.ParametersOf(await player.Text("demo/battle?show=" + show));
            if (show != "results") // its cards fall and are struck again, on purpose
                new ScriptReplay(script, 1).Run(isWholeBattle: show is "fight" or "defend");
            shown++;
        }
        Assert.NotEqual(0, shown);
    }
}
