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
    [InlineData("Cards.3.Level", "0")]
    [InlineData("Decks", "[]")]
    [InlineData("Decks.0.Places", """{"1": {"Serial": 5, "Units": 1}}""")]
    [InlineData("Decks.0.Places", """{"1": null}""")]
    [InlineData("Gifts.0", "null")]
    [InlineData("Energy", "null")]
    [InlineData("GalacticOps.Run", """{"Sector": 1, "Enemies": [{"Number": 0}]}""")]
    [InlineData("Name", "null")]
    [InlineData("Id", "\"../../elsewhere\"")]
    [InlineData("Level", "0")]
    [InlineData("TokenHash", "\"?\"")]
    public async Task AFileWithWrongContentGivesWayToItsCopyAndIsKept(string place, string value)
    {
        var player = await TestPlayer.SignUp(_server);
        string file = Changed(File.ReadAllText(player.AccountFile), place, value);
        _server.Restart(() => File.WriteAllText(player.AccountFile, file));

        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
        Assert.Equal(200, (int)(await player.Home())["code"]!);
        Assert.Equal(file, File.ReadAllText(player.AccountFile + ".damaged"));
        Assert.Single(_server.Log);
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
    public async Task AFolderThatCantBeEnteredIsNamedAndNobodyInItIsUnknown()
    {
        var player = await TestPlayer.SignUp(_server);
        string folder = Path.Combine(_server.DataFolder, "accounts");
        _server.Restart(() =>
        {
            Directory.Move(folder, folder + ".aside");
            File.CreateSymbolicLink(folder, folder); // leads nowhere, also for those who may enter everything
        });
        Assert.Contains($"can't be read: {folder}.", (string?)(await player.SignIn())["message"]);

        File.Delete(folder);
        Directory.Move(folder + ".aside", folder);
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
    }

    [Theory]
    [InlineData("accounts/ID.json")]
    [InlineData("accounts/ID.json.old")]
    [InlineData("guild.json")]
    [InlineData("guild.json.old")]
    public async Task AFileThatCantBeReadIsNamedAndLeftAloneUntilItCan(string name)
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Post("api/guild/chat/write_do", ("message", "Still here?"), ("chat_type", "0"), ("state", "0"));
        await player.Post("api/guild/chat/write_do", ("message", "Yes."), ("chat_type", "0"), ("state", "0"));
        string file = Path.Combine(_server.DataFolder, name.Replace("ID", player.Id));
        FileStream? lost = null;
        _server.Restart(() =>
        {
            if (file.EndsWith(".old"))
                File.Delete(file[..^4]);
            lost = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None); // for the others that is as good as no permission
        });
        var before = Contents();

        Assert.Contains(file, (string?)(await player.SignIn())["message"]);
        Assert.Contains(file, (string?)(await player.Post("unity/chat/reload_do"))["message"]);
        Assert.Equal(before, Contents());

        lost!.Dispose();
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
        Assert.Contains("Still here?", (await player.Post("unity/chat/reload_do")).ToJsonString());

        List<(string, long, DateTime)> Contents() =>
            [.. new DirectoryInfo(_server.DataFolder).GetFiles("*.json*", SearchOption.AllDirectories).Select(found => (found.Name, found.Length, found.LastWriteTime)).Order()];
    }

    [Theory]
    [InlineData("accounts/ID.json", "Language", "\"es\"")]
    [InlineData("accounts/ID.json", "Level", "100")]
    [InlineData("accounts/ID.json", "Decks.0.Places", """{"19": {"Serial": 70001}}""")]
    [InlineData("accounts/ID.json", "GalacticOps.Run", """{"Sector": 1, "Enemies": [{"Number": 9}]}""")]
    [InlineData("accounts/ID.json", "Cards.3.Card", "4711")]
    [InlineData("accounts/ID.json", "Happenings.0", """{"Text": "", "Page": "", "Card": 4711}""")]
    [InlineData("accounts/ID.json", "Format", "99")]
    [InlineData("accounts/ID.json", "Format", "99999999999")]
    [InlineData("accounts/ID.json.old", "Format", "99")]
    [InlineData("guild.json", "Format", "99")]
    [InlineData("guild.json.old", "Format", "\"2.0\"")]
    public async Task AFileOfANewerVersionWaitsForIt(string name, string place, string value)
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Post("api/guild/chat/write_do", ("message", "Still here?"), ("chat_type", "0"), ("state", "0"));
        await player.Post("api/guild/chat/write_do", ("message", "Yes."), ("chat_type", "0"), ("state", "0"));
        string file = Path.Combine(_server.DataFolder, name.Replace("ID", player.Id));
        string known = File.ReadAllText(file);
        Assert.Contains($"\"Format\": {StoredJson.Format},", known);
        string newer = Changed(known, place, value);
        _server.Restart(() =>
        {
            File.WriteAllText(file, newer);
            if (file.EndsWith(".old"))
                File.WriteAllText(file[..^4], "{"); // else the copy is not asked for
        });

        Assert.Contains("newer version", (string?)(await player.SignIn())["message"]);
        Assert.Equal(newer, File.ReadAllText(file));
        Assert.Empty(Directory.GetFiles(_server.DataFolder, "*.damaged", SearchOption.AllDirectories));

        _server.Restart(() => File.WriteAllText(file, known)); // stands in for the version that can read it
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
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

    /// <param name="place">The way to the value that is replaced.</param>
    static string Changed(string file, string place, string value)
    {
        var root = JsonNode.Parse(file)!;
        string[] steps = place.Split('.');
        var owner = steps[..^1].Aggregate(root, (node, step) => node is JsonArray ? node[Index(step)]! : node[step]!);
        if (owner is JsonArray)
            owner[Index(steps[^1])] = JsonNode.Parse(value);
        else
            owner[steps[^1]] = JsonNode.Parse(value);
        return root.ToJsonString();

        static int Index(string step) => step[0] - '0';
    }
}
