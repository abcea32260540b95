namespace Orvo.Pages.Tests;

using Orvo.Engine;

public class FormTests
{
    const string Form = """
        <form action="/send" method="METHOD">
        <input type="hidden" name="token" value="a&1"><input id="name" name="name" value="Al"><input id="secret" type="password" name="secret">
        <input id="count" type="number" name="count"><textarea id="text" name="text"></textarea>
        <label id="online"><input type="checkbox" name="online"> online</label><input type="radio" name="side" value="l" checked><input id="dark"
            type="radio" name="side" value="d">
        <select id="kind" name="kind"><option value="p">Player</option><option value="g">Guild</option></select>
        <button id="go" name="button" value="b">Send</button></form>
        """;

    [Theory]
    [InlineData("<a href='/x' id='it'>Go</a>", PageCursor.Hand)]
    [InlineData("<button id='it' disabled>Go</button>", PageCursor.Arrow)]
    [InlineData("<input id='it'>", PageCursor.Text)]
    [InlineData("<p id='it'>Words</p>", PageCursor.Arrow)]
    public void TheMouseSeesWhatItLiesOn(string html, PageCursor expected)
    {
        using var page = TestPage.Show("<meta name='viewport' content='width=320'><style>#it:hover { display: block; height: 77px }</style>" + html);
        var area = page.AreaOf("#it");
        Assert.Equal(expected, page.Browser.Input.Hover(area.MidX, area.MidY));
        page.Steps(1);
        Assert.InRange(page.AreaOf("#it").Height, 77, 85);
    }

    [Theory]
    [InlineData("get", "GET /send?token=a%261&name=Alt%C3%A4r&secret=pw&count=12&text=a%0D%0Ab&online=on&side=d&kind=g&button=b")]
    [InlineData("post", "POST /send token=a%261&name=Alt%C3%A4r&secret=pw&count=12&text=a%0D%0Ab&online=on&side=d&kind=g&button=b")]
    public void AFilledFormReachesTheServer(string method, string expected)
    {
        using var page = new TestPage(new TestSite().Page("/", Form.Replace("METHOD", method)).Page("/send", "<p>thanks"));
        page.Open("/");
        page.Tap("#name");
        page.Press(Key.End);
        page.Type("tär");
        page.Tap("#secret");
        page.Type("pw");
        page.Tap("#count");
        page.Type("1x2"); // letters are no numbers
        page.Tap("#text");
        page.Type("a");
        page.Press(Key.Return);
        page.Type("b");
        page.Tap("#online");
        page.Tap("#dark");
        page.Tap("#kind");
        var list = page.AreaOf("#kind");
        page.Tap(list.Left + 20, list.Bottom + 45); // the second option of the open list
        page.Tap("#go");
        page.Until(() => page.Site.Requests.Count > 1);
        page.Wait();
        Assert.Equal(expected, page.Site.Requests[^1]);
        Assert.Equal("thanks", page.Text("p"));
        Assert.Equal(["http://game.test/send" + (method == "get" ? expected[9..] : "")], page.Addresses);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFormIsNotSentAgainWhileItsAnswerIsOnTheWay(bool fails)
    {
        using var answer = new ManualResetEventSlim();
        using var page = new TestPage(new TestSite()
            .Page("/", "<form action=/pay method=post><button>Pay</button></form>").Page("/pay", "<p>paid").Delay("/pay", answer, fails));
        page.Open("/");
        Click();
        Click();
        page.Until(() => page.Site.Requests.Count > 1);
        Click();
        answer.Set();
        page.Wait();
        Assert.Equal(["GET /", "POST /pay"], page.Site.Requests);

        if (fails)
            page.Tap("button");
        Assert.Equal(("paid", fails ? 3 : 2), (page.Text("p"), page.Site.Requests.Count));

        void Click()
        {
            var area = page.AreaOf("button");
            page.Browser.Input.Press(area.MidX, area.MidY);
            page.Steps(1);
            page.Browser.Input.Release(area.MidX, area.MidY);
            page.Steps(1);
        }
    }

    [Fact]
    public void EnterSendsTheFormUnlessTheScriptRefuses()
    {
        using var page = new TestPage(new TestSite()
            .Page("/", "<form action=/yes><input id=a name=a></form><form action=/no onsubmit='document.title=\"refused\";return false'><input id=b></form>")
            .Page("/yes", "<p>yes"));
        page.Open("/");
        page.Tap("#b");
        page.Press(Key.Return);
        page.Wait();
        Assert.Equal("refused", page.Browser.Title);
        page.Tap("#a");
        page.Press(Key.Return);
        page.Until(() => page.Browser.Address == "http://game.test/yes?a=");
    }

    [Fact]
    public void ScriptsHearOfChangesAndMayTakeThemBack()
    {
        using var page = TestPage.Show("""
            <input id=a type=checkbox><input id=b type=checkbox onclick="return false"><input id=c><fieldset disabled><button id=d
                onclick="document.title+='never'">x</button></fieldset><input id=e type=radio><input id=f type=range><select id=g><option>1<option>2</select>
            <select id=h size=3><option>1<option id=second>2</select>
            <script>['input', 'change'].forEach(what => document.addEventListener(what, e => document.title += ` ${e.target.id}-${what}`))</script>
            """);
        page.Tap("#a");
        page.Tap("#b");
        page.Tap("#c");
        page.Type("x");
        page.Tap("#d");
        page.Tap("#a");
        page.Tap("#c"); // nothing is typed this time
        page.Tap("#e");
        page.Tap(page.AreaOf("#f").Left + 20, page.AreaOf("#f").MidY);
        page.Tap("#g");
        page.Press(Key.Down);
        page.Press(Key.Return);
        page.Tap("#second");
        Assert.Equal("a-input a-change c-input c-change a-input a-change e-input e-change f-input f-change g-input g-change h-change", page.Browser.Title);
        Assert.False(((AngleSharp.Html.Dom.IHtmlInputElement)page.Document.QuerySelector("#b")!).IsChecked);
    }
}
