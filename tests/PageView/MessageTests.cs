/*
 * Sends addresses of the game's own scheme through links, scripts, redirects and direct calls, and
 * checks that they end up unchanged in page.Messages. Such an address must not act as a
 * navigation: the page, its address and the base of its relative links stay as they were. Messages
 * are handed over between pieces of work and not at once, so the tests wait or step before they
 * look, and also check what becomes of messages when another page is opened in between.
 */
namespace Orvo.Pages.Tests;

/// <summary>Addresses that are meant for the game reach it as they were written, whatever way they take.</summary>
public class MessageTests
{
    /// <summary>
    /// The escapes matter: decoding %26 once too often would turn part of a value into a separator,
    /// and escaping again would turn % into %25. Either makes the comparison fail.
    /// </summary>
    const string Message = "vazidav://unity.open/?scene=Deck&params=%7B%22a%22%3A%22x%26y%3Dz%22%7D";

    [Theory]
    [InlineData("<a id=go href='MESSAGE'>go</a>")]
    [InlineData("<a id=go href='MESSAGE'><b><span id=go2>go</span></b></a>")]
    [InlineData("<button id=go onclick=\"location.href='MESSAGE'\">go</button>")]
    [InlineData("<button id=go onclick=\"window.location='MESSAGE'\">go</button>")]
    [InlineData("<button id=go onclick=\"location.assign('MESSAGE')\">go</button>")]
    [InlineData("<a id=go href='javascript:void(0)' onclick=\"location.replace('MESSAGE')\">go</a>")]
    [InlineData("<a id=go href=\"javascript:location.href='ESCAPED'\">go</a>")]
    [InlineData("<button id=go onclick=\"window.open('MESSAGE')\">go</button>")]
    [InlineData("<button id=go onclick=\"var f=document.createElement('iframe');f.src='MESSAGE';document.body.appendChild(f)\">go</button>")]
    [InlineData("<a id=go href='/redirect'>go</a>")]
    public void APressedElementSendsItsMessage(string html)
    {
        // A javascript: address is unescaped before it runs, so %7B has to be written as %257B
        // there to come out as %7B. The other ways take the message as it is.
        using var page = new TestPage(
            new TestSite().Page("/", html.Replace("MESSAGE", Message).Replace("ESCAPED", Message.Replace("%", "%25"))).Redirect("/redirect", Message));
        page.Open("/");
        page.Tap("#go");
        // Some ways, such as the redirect, need a request first, so the message may come some time
        // after the tap.
        page.Until(() => page.Messages.Count > 0);
        // Comparing the whole list also proves that the message is sent only once, even if the
        // pressed element is nested in the link.
        Assert.Equal([Message], page.Messages);
        Assert.Equal("http://game.test/", page.Browser.Address); // the page stays
        Assert.NotNull(page.Document.QuerySelector("#go"));
    }

    /// <summary>
    /// The second address holds quotes, a blank and letters beyond ASCII that are not escaped. They
    /// must not be escaped on the way either.
    /// </summary>
    [Theory]
    [InlineData("vazidav://session.start?id=42")]
    [InlineData("vazidav://tweenc.open/?params={\"text\":\"星 海\"}")]
    public void AMessageOpenedLikeAPageGoesToTheGame(string message)
    {
        using var page = TestPage.Show("<p>page");
        page.Browser.Open(message);
        Assert.Empty(page.Messages); // never in the middle of the caller's work
        page.Wait();
        Assert.Equal([message], page.Messages);
    }

    /// <summary>It names all cards of a player, and who plays for years has thousands.</summary>
    [Fact]
    public void AMessageOfManyMegabytesArrivesWhole()
    {
        string message = "vazidav://unity.open/?params=" + new string('x', 16 << 20);
        // The script takes the address from the link, so the 16,777,216 letters pass through the
        // parser, an attribute and the script engine before they are sent.
        using var page = TestPage.Show($"<p hidden><a href='{message}'>go</a></p><script>location.href = document.links[0].getAttribute('href')</script>");
        // Only lengths are compared, so a failure doesn't print megabytes.
        Assert.Equal(message.Length, Assert.Single(page.Messages).Length);
    }

    [Fact]
    public void MessagesSentWhileAPageLoadsArriveInOrder()
    {
        // The text and the second script come after the first message, so they are only there if
        // the message didn't stop the parser.
        using var page = TestPage.Show(
            "<script>location.href='vazidav://menu.show/'</script><p>text</p><script>location.href='vazidav://se.play/?file=a'</script>");
        Assert.Equal(["vazidav://menu.show/", "vazidav://se.play/?file=a"], page.Messages);
        Assert.Equal("text", page.Text("p"));
    }

    [Fact]
    public void APageThatTheGameHasGivenUpNeitherSendsNorLeadsOn()
    {
        // The request comes last, so that it tells that the message and the move to /home have
        // been asked for before.
        const string first = "<script>location.href='vazidav://menu.show/'; location.href='/home'; fetch('/ran')</script>";
        using var page = new TestPage(new TestSite().Page("/first", first).Page("/home", "<p>home").Page("/next", "<p>next"));
        // This goes past the helper of TestPage, which would wait for the page and so deliver what
        // must remain undelivered here.
        page.Browser.Open("http://game.test/first");
        Assert.True(SpinWait.SpinUntil(() => page.Browser.HasRequests, TimeSpan.FromMinutes(5))); // its script has run, between two steps

        page.Open("/next");
        Assert.Equal("http://game.test/next", page.Browser.Address);
        Assert.Empty(page.Messages);
    }

    [Fact]
    public void AScriptCanSendAMessageAndGoOn()
    {
        // The second address replaces neither the message nor its order, and c is resolved against
        // /a/b, not against the message.
        const string script = "<script>location.href='vazidav://menu.show/'; location.href='c'</script>";
        using var page = new TestPage(new TestSite().Page("/a/b", script).Page("/a/c", "<p>there"));
        page.Open("/a/b");
        page.Until(() => page.Browser.Address == "http://game.test/a/c");
        Assert.Equal(["vazidav://menu.show/"], page.Messages);
    }

    /// <summary>
    /// The message goes out on a tap in the first case and while loading in the second, where the
    /// tap on the button does nothing more.
    /// </summary>
    [Theory]
    [InlineData("<button onclick=\"location.href='vazidav://se.play/'\">x</button>")]
    [InlineData("<button>x</button><script>location.href='vazidav://se.play/'</script>")]
    public void RelativeLinksWorkAfterAMessage(string sender)
    {
        using var page = new TestPage(new TestSite().Page("/a/b", $"{sender}<a href='c'>c</a>").Page("/a/c", "<p>there"));
        page.Open("/a/b");
        page.Tap("button");
        // If the message had become the address of the page, c would no longer lead to /a/c.
        page.Tap("a");
        Assert.Equal("there", page.Text("p"));
    }
}
