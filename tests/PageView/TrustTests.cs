/*
 * Opens pages from the game's own address and from another port on the same host, then checks what
 * got through to the game. Most tests go through SignedIn first, so the browser already holds the
 * session cookie when the page under test loads. After that they read what TestPage and TestSite
 * have recorded: messages, addresses, requests, cookies and origins. In the markup, "secret" marks
 * the genuine session and "theirs" a planted one, so a search for either word tells which session
 * was used. The last test needs no session and looks at failures instead.
 */
namespace Orvo.Pages.Tests;

using System.Net;

/// <summary>The game's own pages have its rights, and no others. The foreign ones here differ by nothing but the port, which cookies ignore.</summary>
public class TrustTests
{
    const string Foreign = "http://game.test:81", Message = "vazidav://trans.success/?new_token=x", Act = "http://game.test/act";

    [Theory]
    [InlineData("<a id=go href='TARGET'>go</a>")]
    [InlineData("<form method=post action='TARGET'><button id=go>go</button></form>")]
    [InlineData("<p id=go onclick=\"location.href='TARGET'\">go")]
    [InlineData("<p id=go onclick=\"location.href='http://game.test/#a'; location.href='TARGET'\">go")]
    [InlineData("<base href='http://game.test/'><a id=go href='TARGET'>go</a>")]
    [InlineData("<meta http-equiv=refresh content='0.2; url=TARGET'><p id=go>go")]
    [InlineData("<a id=go href='/redirect'>go</a>")]
    [InlineData("<iframe src='TARGET'></iframe><p id=go>go")]
    [InlineData("<img src='TARGET'><img src='/redirect'><p id=go style='background: url(TARGET)'>go")]
    [InlineData("<script src='TARGET'></script><link rel=stylesheet href='TARGET'><p id=go>go")]
    [InlineData("<style>@import url(TARGET); @font-face { font-family: f; src: url(TARGET) } p { font-family: f }</style><p id=go>go")]
    [InlineData("<p id=go onclick=\"var r = new XMLHttpRequest(); r.open('POST', 'TARGET'); r.send('password=mine')\">go")]
    [InlineData("<p id=go onclick=\"fetch('TARGET')\">go")]
    public void AForeignPageSendsNoMessageAndUsesNoSession(string html)
    {
        // The markup runs once against a message and once against an address of the game with a
        // session id in its query. There %49 stands for "I" and the case is mixed, so only a check
        // that decodes the name and ignores case recognises it.
        foreach (string target in (string[])[Message, Act + "?a=1&phpSESS%49D=theirs"])
        {
            // A new site and page for each target keep the records of the first round out of the
            // second. Markup that names only /redirect reaches the target through the redirect set
            // up here.
            using var page = SignedIn(new TestSite().Page("/evil", html.Replace("TARGET", target)).Redirect("/redirect", target).Page("/act", "<p>done"));
            page.Open(Foreign + "/evil");
            if (page.Document.QuerySelector("#go") != null)
                page.Tap("#go");
            // The markup with a refresh after 0.2 seconds needs time to pass before it moves on.
            page.Steps(30);
            page.Wait();
            // Going to entry 0 of the history loads the current page again, so the checks below
            // cover a reload as well.
            page.Browser.Execute("history.go(0)");
            page.Wait();

            Assert.Empty(page.Messages);
            Assert.Empty(page.Site.Cookies);
            Assert.DoesNotContain(page.Site.Requests.Concat(page.Addresses), static request => request.Contains("theirs"));
            // Only some of the markup posts. Where a post did arrive, its origin must be the
            // foreign one, so that the game can tell who sent it.
            if (page.Site.Requests.Exists(static request => request.StartsWith("POST /act", StringComparison.Ordinal)))
                Assert.Contains(Foreign, page.Site.Origins);
        }
    }

    [Theory]
    [InlineData("<img src='TARGET'><img src='/redirect'><p style='background: url(TARGET)'>x")]
    [InlineData("<script src='TARGET'></script><script src='/redirect'></script><link rel=stylesheet href='TARGET'><object data='TARGET'></object>")]
    [InlineData("<script>['TARGET', '/redirect'].forEach(function (to) { var r = new XMLHttpRequest(); r.open('GET', to); r.send() })</script>")]
    [InlineData("<script>location.href = 'http://game.test:81/redirect'</script>")]
    public void NeitherPartsOfAnOwnPageNorForeignRedirectsSendMessages(string html)
    {
        // The last row moves to the foreign port first, so there a foreign redirect leads to the
        // message, not the own page.
        using var page = SignedIn(new TestSite().Page("/own", html.Replace("TARGET", Message)).Redirect("/redirect", Message));
        page.Open("/own");
        Assert.Empty(page.Messages);
    }

    [Theory]
    [InlineData("http://game.test")]
    [InlineData(Foreign)]
    public void NoScriptReadsOrReplacesTheSession(string origin)
    {
        // The request is asynchronous, so its handler adds the headers after the script's last
        // line has set the text. The planted cookie has the narrower path /act, and the other one
        // tries to expire the session.
        using var page = SignedIn(new TestSite().Page("/act", "<p>done").Page("/spy", """
            <p></p><script>
            var r = new XMLHttpRequest();
            r.open('GET', 'http://game.test/login');
            r.onloadend = function () { document.querySelector('p').textContent += r.getAllResponseHeaders() + document.cookie };
            r.send();
            document.cookie = 'PHPSESSID=theirs; path=/act';
            document.cookie = 'PHPSESSID=; max-age=0; path=/';
            document.querySelector('p').textContent = document.cookie;
            </script>
            """));
        page.Open(origin + "/spy");
        Assert.DoesNotContain("secret", page.Text("p"));

        page.Open("/act");
        // The whole header is compared, so a planted cookie sent beside the real one fails too.
        Assert.Equal("PHPSESSID=secret", page.Site.Cookies[^1]);
    }

    [Theory]
    [InlineData(200, "", true)]
    [InlineData(200, "<html><body> </body></html>", true)]
    [InlineData(404, "Not Found", true)]
    [InlineData(500, "<h1>Sorry</h1>", true)]
    [InlineData(404, "<h1>Sorry</h1><a href='/'>Back</a>", false)]
    [InlineData(200, "<script>location.href = 'vazidav://menu.show/'</script>", false)]
    public void APageWithoutAWayOnFails(int status, string html, bool fails)
    {
        // By the rows, a blank page fails even with status 200, and so does an error that offers
        // only text. The same 404 passes once it has a link, and a script that sends a message is
        // also a way on.
        using var page = new TestPage(new TestSite().Reply("/", _ =>
            new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(html, null, "text/html") }));
        page.Open("/");
        Assert.Equal(fails, page.Failures.Count > 0);
    }

    static TestPage SignedIn(TestSite site)
    {
        var page = new TestPage(site.Reply("/login", static _ => new HttpResponseMessage
        {
            Content = new StringContent("<p>in", null, "text/html"),
            Headers = { { "Set-Cookie", "PHPSESSID=secret; path=/; httponly" } },
        }));
        page.Open("/login");
        return page;
    }
}
