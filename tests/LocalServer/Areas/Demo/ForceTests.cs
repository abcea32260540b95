/*
 * Checks that replies forced through demo/set and home switches set through demo/switch reach the
 * player who asked for them and leave others as they were. Each test signs up its players on a
 * server of its own, sets something as one of them and then compares what the players are served.
 * Paths that all players share follow a stricter rule, which the last test holds.
 */
namespace Orvo.Server.Tests;

public sealed class ForceTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AStrangerForcesNothing()
    {
        var player = await TestPlayer.SignUp(_server);
        await new TestPlayer(_server).Fetch("demo/set?path=api/login/authorize&code=302&jump_url=vazidav://trans.success/");
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
    }

    [Fact]
    public async Task AForcedReplyServesOnlyThePlayerWhoSetIt()
    {
        var player = await TestPlayer.SignUp(_server);
        var other = await TestPlayer.SignUp(_server);
        await player.Fetch("demo/set?path=api/login/authorize&code=400");
        await player.Fetch("demo/set?path=card/top&empty=1&times=2");

        Assert.Equal(200, (int)(await other.SignIn())["code"]!);
        Assert.NotEmpty(await other.Text("card/top"));
        // The forced emptiness lasts for two replies, so both are joined and must be empty
        // together; the third fetch is served normally again.
        Assert.Empty(await player.Text("card/top") + await player.Text("card/top"));
        Assert.NotEmpty(await player.Text("card/top"));
        player.Session = ""; // at the title only the token tells who it is
        Assert.Equal(400, (int)(await player.SignIn())["code"]!);
    }

    [Fact]
    public async Task OnePlayersSwitchesLeaveAnothersHomeAlone()
    {
        var player = await TestPlayer.SignUp(_server);
        var other = await TestPlayer.SignUp(_server);
        await player.Fetch("demo/switch?tutorial=battle&popup=event");

        Assert.Equal(("battle", true), Shown(await player.Home()));
        Assert.Equal(("", false), Shown(await other.Home()));

        static (string?, bool) Shown(JsonNode home) => ((string?)home["tutorial_data"]!["type"], (bool)home["is_popup_dialog"]!);
    }

    /// <summary>
    /// The set call answers 302 whether or not the setting is taken, so only the later fetch tells.
    /// A body or a jump drops the whole setting, its status included: status=404&amp;body=mine
    /// still serves 200. An unusable delay such as NaN doesn't spoil the 404 beside it.
    /// </summary>
    [Theory]
    [InlineData("api/init/check_unity", "body=mine", 200)]
    [InlineData("/api/init/check_unity/?x", "code=302&jump_url=mine", 200)]
    [InlineData("api/init/check_unity", "status=404&body=mine", 200)]
    [InlineData("api/init/check_unity", "status=404&delay=NaN", 404)]
    [InlineData("img/1001_l.png", "body=mine", 200)]
    [InlineData("img/1001_l.png", "status=404", 404)]
    public async Task WhatAllPlayersShareCanOnlyBeMissingOrLate(string path, string how, int status)
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Equal(302, (int)(await player.Fetch($"demo/set?path={path}&{how}")).StatusCode);

        using var reply = await player.Fetch(ForcedReplies.PathOf(path));
        Assert.Equal(status, (int)reply.StatusCode);
        // Matches a text that begins with the word, or JSON where it follows a colon and a quote.
        Assert.DoesNotMatch("^mine|:.mine", await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }
}
