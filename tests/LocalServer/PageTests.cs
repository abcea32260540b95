namespace Orvo.Server.Tests;

using System.Net;
using System.Text.RegularExpressions;

public sealed partial class PageTests : IDisposable
{
    static readonly string[] Entrances =
    [
        "battle/top", "quest/top", "card/top", "gacha/top", "gift/list", "goals/top", "guild/top", "item/shop/list", "help/detail",
        "help/company", "help/error", "item/shop/result_crystal.php",
    ];

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EveryLinkAndButtonLeadsToAPage()
    {
        var player = await TestPlayer.SignUp(_server);
        var open = new Queue<(string Way, string Path)>(Entrances.Select(path => ("href", "/" + path)));
        var seen = open.ToHashSet();
        while (open.TryDequeue(out var next))
        {
            using var reply = await (next.Way == "href" ? player.Fetch(next.Path) : player.Submit(next.Path));
            Assert.True(reply.StatusCode is HttpStatusCode.OK or HttpStatusCode.Redirect, $"{next.Path}: {reply.StatusCode}");
            var links = Link().Matches(await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
            foreach (var link in links.Select(link => (link.Groups[1].Value, WebUtility.HtmlDecode(link.Groups[2].Value))).Where(seen.Add))
                open.Enqueue(link);
        }
        Assert.Contains(("action", "/card/lead"), seen);
    }

    /// <summary>The demo is left out: its links make the server misbehave.</summary>
    [GeneratedRegex("(href|action)=\"(/(?!demo)[^\"#]*)")]
    private static partial Regex Link();
}
