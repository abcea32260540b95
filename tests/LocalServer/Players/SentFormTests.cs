/*
 * Sends the forms of a fetched battle page repeatedly, to see that a form counts once, that a
 * repeat gets the first answer again, and that a fight which could not be saved may be sent once
 * more.
 */
namespace Orvo.Server.Tests;

using System.Text.RegularExpressions;

/// <summary>When a button counts. That each form counts once is seen by <see cref="PageTests"/>.</summary>
public sealed class SentFormTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AButtonCountsOnceAPageAndAgainOnTheNext()
    {
        var player = await TestPlayer.SignUp(_server);
        string page = await player.Text("battle/top");
        string first = await Fight(0);
        Assert.Equal((first, 1), (await Fight(0), Fought()));
        await Fight(1); // after "Back" to a page that the player has seen before
        Assert.Equal((first, 2), (await Fight(0), Fought()));

        page = await player.Text("battle/top");
        var obstacle = Directory.CreateDirectory(player.AccountFile + ".new");
        Assert.Contains("could not be saved", await Fight(0));
        obstacle.Delete();
        // The failed try must not use up the form, so the very same fields work now.
        Assert.Contains("scene=Battle", await Fight(0));
        Assert.Equal(3, Fought());

        // Reads `page` at the time of the call, so assigning a newly fetched page gives the next
        // fight new fields.
        Task<string> Fight(int rival)
        {
            string form = Regex.Match(page, $"<form[^>]* id=\"opponent{rival}\".*?</form>", RegexOptions.Singleline).Value;
            var fields = Regex.Matches(form, "name=\"(\\w+)\" value=\"(\\w+)\"").Select(field => (field.Groups[1].Value, field.Groups[2].Value));
            return player.PostForPage("battle/start", [.. fields]);
        }

        // Wins and losses are added because the outcome does not matter here, only that a fight
        // was counted.
        int Fought() => player.Stored.Wins + player.Stored.Losses;
    }
}
