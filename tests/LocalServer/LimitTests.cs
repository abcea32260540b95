namespace Orvo.Server.Tests;

public sealed class LimitTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <param name="taken">What only the answer to an accepted text says.</param>
    [Theory]
    [InlineData("api/guild/chat/write_do", "message", 1, 200, "\"success\":true")]
    [InlineData("player/update_name", "nickname", 1, 14, "\"ng_lng\":0")]
    [InlineData("card/deck/save_template_name_do", "name", 1, 16, "result=1")]
    [InlineData("user/password_form", "password", 8, 42, "Your password is registered.")]
    [InlineData("contact/form", "text", 1, 4000, "Your message has arrived.")]
    public async Task ATextMayBeExactlyAsLongAsItsLimit(string path, string field, int shortest, int longest, string taken)
    {
        var player = await TestPlayer.SignUp(_server);
        await Assert.AllAsync([shortest - 1, shortest, longest, longest + 1], async length =>
        {
            string answer = await player.PostForPage(path, (field, new string('a', length)), ("deck_no", "1"));
            Assert.Equal(length >= shortest && length <= longest, answer.Contains(taken));
        });
    }

    [Fact]
    public async Task TheNinthSignInEndsTheFirst()
    {
        var player = await TestPlayer.SignUp(_server);
        var first = new TestPlayer(_server) { Session = player.Session };
        for (int signIns = 2; signIns <= 9; signIns++)
        {
            Assert.True(await IsSignedIn(first));
            await player.SignIn();
            Assert.True(await IsSignedIn(player));
        }

        Assert.False(await IsSignedIn(first));

        static async Task<bool> IsSignedIn(TestPlayer device) => (await device.Home())["player"] != null;
    }
}
