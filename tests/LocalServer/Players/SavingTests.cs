/*
 * Checks that an account stays whole when saving fails, when work on it throws, and when its file
 * lacks newer properties. A failed save is provoked by a directory that has the name of the file
 * with ".new" at its end; deleting it lets saving work again. The tests then compare what the
 * player is told with what `player.Stored` holds. The last test needs no server and walks the
 * stored types by reflection instead.
 */
namespace Orvo.Server.Tests;

using System.Net;
using System.Runtime.CompilerServices;
using System.Text.Json.Serialization;

public sealed class SavingTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task WhatCannotBeSavedIsUndoneAndTold()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gacha/draw"); // the free one
        int cards = player.Stored.Cards.Count;
        // No file can be written where a directory has its name, so changes to this account fail
        // from here until the obstacle is deleted.
        var obstacle = Directory.CreateDirectory(player.AccountFile + ".new");

        // The failure is told in the form that each caller reads: as text on a page, as status
        // 500, and as the message of a sign-in. A page that only shows something still opens.
        Assert.Contains("could not be saved", await player.PostForPage("gacha/draw"));
        Assert.Equal(HttpStatusCode.InternalServerError, (await player.Fetch("setting/update?enable=0&start_time=3&end_time=4&is_dst=0")).StatusCode);
        Assert.Contains("could not be saved", (string?)(await player.SignIn())["message"]);
        Assert.Equal(HttpStatusCode.OK, (await player.Fetch("card/top")).StatusCode);

        obstacle.Delete();
        await player.Home();
        // Crystals and cards are as they were after the free draw, and the start time is still 8
        // rather than the 3 that was sent. The call to home comes first, so that a change left
        // over in memory could show itself once saving works.
        Assert.Equal((50, cards, 8), (player.Stored.Crystals, player.Stored.Cards.Count, player.Stored.Push.Start));
    }

    [Theory]
    [InlineData("accounts/ID.json.new")]
    [InlineData("guild.json.new")]
    public async Task AChatLineThatCannotBeSavedIsNotThereAndTheNextTryIsOne(string file)
    {
        var player = await TestPlayer.SignUp(_server);
        // The line touches the player's account and the guild's file, and either one failing must
        // undo both.
        var obstacle = Directory.CreateDirectory(Path.Combine(_server.DataFolder, file.Replace("ID", player.Id)));
        Assert.Contains("could not be saved", (string?)(await Say())["message"]);
        // Also holds when only the guild's file is blocked: the account's goals must not count a
        // line that nobody can read.
        Assert.DoesNotContain(player.Stored.Goals, goal => goal.Done > 0);
        Assert.Equal(0, await Lines());
        _server.Clock.Pass(TimeSpan.FromHours(1)); // for the others it would be time to say something
        Assert.NotNull((await player.Post("api/guild/check_chat_update"))["nid"]);

        obstacle.Delete();
        Assert.True((bool)(await Say())["success"]!);
        // One line and not two: the failed try must not turn up later beside the one that
        // succeeded.
        Assert.Equal(1, await Lines());

        Task<JsonNode> Say() => player.Post("api/guild/chat/write_do", ("message", "Is it full?"), ("chat_type", "0"), ("state", "0"));
        // Splitting gives one piece more than there are occurrences, so a single line makes two
        // pieces and counts as 1.
        async Task<int> Lines() => (await player.Post("unity/chat/reload_do", ("disp_num", "50"))).ToJsonString().Split("Is it full?").Length - 1;
    }

    [Fact]
    public async Task WorkThatFailsHalfwayLeavesNothingBehind()
    {
        var player = await TestPlayer.SignUp(_server);
        // The exception has to come out of `Edit` unchanged, and the crystals that were already
        // set to 0 have to be back at 50 for the next reader.
        Assert.Throws<InvalidOperationException>(() => player.Edit(account =>
        {
            account.Crystals = 0;
            throw new InvalidOperationException();
        }));
        Assert.Equal(50, (int)(await player.Home())["crystal"]!["total_num"]!);
    }

    [Fact]
    public async Task AFileOfTheFirstVersionStillPlays()
    {
        const string firstProperties = "Id Since TokenHash SessionHashes Name Energy Battle LeaderSerial Cards Decks Formation Lane Hangar Gifts";
        var player = await TestPlayer.SignUp(_server);
        var file = JsonNode.Parse(File.ReadAllText(player.AccountFile))!.AsObject();
        // The names are gathered in an array first, because removing from the object while it is
        // being enumerated would throw.
        foreach (string? later in file.Select(property => property.Key).Except(firstProperties.Split(' ')).ToArray())
            file.Remove(later);
        _server.Restart(() => File.WriteAllText(player.AccountFile, file.ToJsonString()));

        // What the file lacks must get usable defaults: home answers, a battle starts, and nothing
        // is written to the log.
        Assert.Equal(200, (int)(await player.Home())["code"]!);
        Assert.Contains("scene=Battle", await player.PostForPage("battle/start", ("kind", "rival"), ("number", "0")));
        Assert.Empty(_server.Log);
    }

    /// <summary>What has no setter is left out of the file without a word, and gone after a restart.</summary>
    [Fact]
    public void EveryStoredPropertyCanBeReadBack()
    {
        // Types already visited. Without it, types that refer to each other would be walked
        // without end.
        var seen = new HashSet<Type>();
        List<string> wrong = [];
        Check(typeof(Account));
        Assert.Empty(wrong);

        void Check(Type type)
        {
            // Goes through arrays and generic types of the framework to what they hold, so
            // `List<X>` leads to `X`. This has to come before the return below, which stops at
            // foreign types.
            Array.ForEach(type.HasElementType ? [type.GetElementType()!] : type.GenericTypeArguments, Check);
            // The members of a value tuple are fields, which the JSON serializer leaves out by
            // default.
            if (typeof(ITuple).IsAssignableFrom(type))
                wrong.Add($"{type} is stored as an empty object");
            if (type.Assembly != typeof(Account).Assembly || !seen.Add(type))
                return;
            // Only the getters of automatic properties bear this attribute. Computed properties
            // hold nothing of their own and need no setter.
            foreach (var property in type.GetProperties().Where(property => property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute), false)))
            {
                if (property.IsDefined(typeof(JsonIgnoreAttribute), false) || property.GetMethod!.IsStatic)
                    continue;
                // A property with only `get` has no `SetMethod` and is reported; `init` counts as
                // a setter. A setter that is not public passes only with `[JsonInclude]`.
                bool canBeSet = property.SetMethod is { } setter && (setter.IsPublic || property.IsDefined(typeof(JsonIncludeAttribute), false));
                if (!canBeSet)
                    wrong.Add($"{type.Name}.{property.Name} needs a public setter, or [JsonInclude] beside a private one");
                Check(property.PropertyType);
            }
        }
    }
}
