/*
 * Collects the battle links from the demo page, fetches the script behind each one and replays it,
 * so a newly linked battle is tested without a change here.
 */
namespace Orvo.Server.Tests;

public sealed class GalleryTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EveryBattleOfTheDemoPageHasASoundScript()
    {
        var player = await TestPlayer.SignUp(_server);
        // The piece before the first link is dropped; each other piece begins with the name, which
        // ends at the next quotation mark.
        var shows = (await player.Text("demo")).Split("/demo/battle?show=").Skip(1).Select(part => part[..part.IndexOf('"')]).ToList();
        Assert.NotEmpty(shows);
        await Assert.AllAsync(shows, async show =>
        {
            var script = TestPlayer.ParametersOf(await player.Text("demo/battle?show=" + show));
            if (show != "results") // its cards fall and are struck again, on purpose
                new ScriptReplay(script, 1).Run(isWholeBattle: show is "fight" or "defend");
        });
    }
}
