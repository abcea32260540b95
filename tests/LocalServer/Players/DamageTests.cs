namespace Orvo.Server.Tests;

public sealed class DamageTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <param name="place">The way to the value that is replaced.</param>
    [Theory]
    [InlineData("Cards", "null")]
    [InlineData("Cards", "[]")]
    [InlineData("Cards.3", "null")]
    [InlineData("Cards.3.Card", "4711")]
    [InlineData("Decks", "[]")]
    [InlineData("Decks.0.Places", """{"1": {"Serial": 5, "Units": 1}}""")]
    [InlineData("Decks.0.Places", """{"1": null}""")]
    [InlineData("Gifts.0", "null")]
    [InlineData("Energy", "null")]
    [InlineData("GalacticOps.Run", """{"Sector": 1, "Enemies": [{"Number": 0}]}""")]
    [InlineData("Name", "null")]
    [InlineData("Id", "\"../../elsewhere\"")]
    [InlineData("Level", "0")]
    [InlineData("Language", "\"xx\"")]
    [InlineData("TokenHash", "\"?\"")]
    public async Task AFileWithWrongContentGivesWayToItsCopyAndIsKept(string place, string value)
    {
        var player = await TestPlayer.SignUp(_server);
        var file = JsonNode.Parse(File.ReadAllText(player.AccountFile))!;
        string[] steps = place.Split('.');
        var owner = steps[..^1].Aggregate(file, (node, step) => node is JsonArray ? node[Index(step)]! : node[step]!);
        if (owner is JsonArray)
            owner[Index(steps[^1])] = JsonNode.Parse(value);
        else
            owner[steps[^1]] = JsonNode.Parse(value);
        _server.Restart(() => File.WriteAllText(player.AccountFile, file.ToJsonString()));

        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
        Assert.Equal(200, (int)(await player.Home())["code"]!);
        Assert.Equal(file.ToJsonString(), File.ReadAllText(player.AccountFile + ".damaged"));
        Assert.Single(_server.Log);

        static int Index(string step) => step[0] - '0';
    }

    [Fact]
    public async Task WhenBothAreLostTheSignInSaysSoEachTime()
    {
        var player = await TestPlayer.SignUp(_server);
        _server.Restart(() => Array.ForEach(["", ".old"], ending => File.WriteAllText(player.AccountFile + ending, "null")));
        for (int start = 0; start < 2; start++)
        {
            Assert.Matches("both damaged.*\nTo begin anew", (string?)(await player.SignIn())["message"]);
            _server.Restart();
        }
    }

    [Fact]
    public async Task OnlyTheOwnerReadsAccountsAlsoThoseOfEarlierVersions()
    {
        if (OperatingSystem.IsWindows())
            return;
        var player = await TestPlayer.SignUp(_server);
        var ownerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Assert.Equal(ownerOnly, File.GetUnixFileMode(player.AccountFile));

        File.SetUnixFileMode(player.AccountFile, ownerOnly | UnixFileMode.OtherRead);
        _server.Restart();
        await player.SignIn();
        Assert.Equal(ownerOnly, File.GetUnixFileMode(player.AccountFile + ".old"));
    }
}
