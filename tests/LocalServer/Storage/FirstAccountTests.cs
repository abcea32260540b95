/*
 * Loads a stored account file and checks that no value is lost by reading and writing it, and that
 * its owner can sign in and play on from there.
 */
namespace Orvo.Server.Tests;

/// <summary>An account of 6.0.2, left in the middle of maps, an operation, a war and a lane game. Players have such files, so none of it may change.</summary>
public sealed class FirstAccountTests : IDisposable
{
    const string Id = "404532856", Token = "01088e514ce623fc9c2efb304167cb83404532856";

    static readonly byte[] Stored = File.ReadAllBytes(Path.Combine(Repository.Root, "tests/LocalServer/Storage/FirstAccount.json"));

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Compared in one direction only: the written account may hold more than the file, but each
    /// value of the file must be there at the same path.
    /// </summary>
    [Fact]
    public void AllThatItHoldsIsStillKnown() =>
        Assert.Empty(ValuesIn(JsonNode.Parse(Stored)).Except(ValuesIn(JsonNode.Parse(StoredJson.Write(StoredJson.Read<Account>(Stored))))));

    [Fact]
    public async Task ItGoesOnWhereItWasLeft()
    {
        var player = new TestPlayer(_server);
        player.TakeOver(Id, Token);
        // The server has not saved an account here yet, so the folder may be missing. The file
        // must be in place before the sign-in that reads it.
        Directory.CreateDirectory(Path.GetDirectoryName(player.AccountFile)!);
        await File.WriteAllBytesAsync(player.AccountFile, Stored, TestContext.Current.CancellationToken);
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);

        var walker = new TestWalker(player);
        await walker.Open("map/enter?map=karrow");
        await walker.Post("L");
        Assert.Equal((new MapCell(1, 3), new MapCell(3, 1)), (player.Stored.QuestMap.Runs["karrow"].Cell, player.Stored.GalacticOps.Run!.Cell));
        Assert.Contains("98", $"{TestPlayer.ParametersOf(await player.Text("operations/map"))["variable"]!["hp_now"]}");
        Assert.Contains("1 / 8", await player.Text(WarPages.Top));
        Assert.Equal("Little Anchor", $"{(await player.Get(LaneCalls.LoadDeck))["Messages"]!["EnemyName"]}");
        Assert.Empty(_server.Log);
    }

    /// <summary>
    /// Gives one text for each single value, its path and its JSON. Null and empty containers give
    /// nothing, so a null property and a missing one are the same.
    /// </summary>
    static IEnumerable<string> ValuesIn(JsonNode? node) => node switch
    {
        null => [],
        JsonObject owner => owner.SelectMany(property => ValuesIn(property.Value)),
        JsonArray list => list.SelectMany(ValuesIn),
        _ => [$"{node.GetPath()} {node.ToJsonString()}"],
    };
}
