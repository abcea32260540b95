namespace Orvo.Server.Tests;

public sealed class GalleryTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Every_battle_of_the_demo_page_has_a_sound_script()
    {
        var player = await TestPlayer.SignUp(server);
        var shown = 0;
        foreach (var part in (await player.Text("demo")).Split("/demo/battle?show=").Skip(1))
        {
            var show = part[..part.IndexOf('"')];
            var script = PlayTests.ScriptOf(await player.Text("demo/battle?show=" + show));
            if (show != "results") // its cards fall and are struck again, on purpose
                new ScriptReplay(script, 1).Run(isWholeBattle: show is "fight" or "defend");
            shown++;
        }
        Assert.NotEqual(0, shown);
    }
}
