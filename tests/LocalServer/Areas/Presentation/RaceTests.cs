namespace Orvo.Server.Tests;

using System.Net;
using System.Text.RegularExpressions;

public sealed class RaceTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Theory]
    [InlineData("Kingfisher", "Your favourite Kingfisher won the last race!")]
    [InlineData("Awl", "Kingfisher won the last race.")]
    public async Task TheRowTellsHowTheFavouriteDid(string favourite, string told)
    {
        var player = await TestPlayer.SignUp(_server);
        string page = await player.Text("race/favourite");
        string link = Regex.Matches(page, "href=\"(/race/top[^\"]+)\"(.*?)</a>", RegexOptions.Singleline).Single(row => row.Value.Contains(favourite)).Groups[1].Value;

        await player.Text(WebUtility.HtmlDecode(link).TrimStart('/'));
        Assert.Contains(told, await player.Text("battle/top"));
    }
}
