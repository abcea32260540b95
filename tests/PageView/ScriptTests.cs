/*
 * Runs scripts in small pages and checks what they are told about layout, input, time and the
 * network, and what their changes do to the page. Scripts mostly answer through document.title,
 * which the tests read as page.Browser.Title. Time goes on with page.Steps, while answers from the
 * test site come in their own time and are awaited with Until. Elements with an id are used as
 * global variables, as browsers allow.
 */
namespace Orvo.Pages.Tests;

/// <summary>What scripts of pages ask browsers for.</summary>
public class ScriptTests
{
    /// <summary>
    /// The expected numbers below follow from these sizes, so a change here changes them. #a is 100
    /// + 2 × 2 = 104 wide and 54 high with its borders. #in shows 30 of its 90 and can scroll by
    /// 60. The tall div makes the page itself scroll. The margins, paddings and borders of #sides
    /// all differ, so that a mixed up side shows.
    /// </summary>
    const string Box = "<!DOCTYPE html><style>body{margin:0}#a{position:relative;left:10px;width:100px;height:50px;border:2px solid;color:#123456}"
        + "#in{overflow:auto;height:30px}#in p{height:90px;margin:0}</style><div id=a></div><div id=in><p>x</p></div>"
        + "<div id=none style='display:none'></div><div style='height:2000px'></div><p id=end>end</p><div id=sides style='margin:1px 2px 3px 4px;padding:5px 6px"
        + " 7px 8px;border:solid;border-width:9px 10px 11px 12px;width:50px;height:20px;overflow:hidden'><p style='margin:0;width:300px;height:200px'></p></div>";

    /// <summary>
    /// For #sides, the offset width is 12 + 8 + 50 + 6 + 10 = 86, the client width leaves out the
    /// borders, 64, and the scroll width takes the content, 8 + 300 + 6 = 314. Its top is 54 + 30 +
    /// 2000 plus 50 for #end with its margins, into which the margin of 1 collapses. After
    /// scrolling to 50, the two ways to ask for the position add up to 100.
    /// </summary>
    [Theory]
    [InlineData("a.offsetWidth + ',' + a.offsetHeight + ',' + a.clientWidth + ',' + a.offsetLeft", "104,54,100,10")]
    [InlineData("var r = a.getBoundingClientRect(); [r.left, r.top, r.width, r.bottom].join()", "10,0,104,54")]
    [InlineData("getComputedStyle(a).color + getComputedStyle(a).width + getComputedStyle(a).position", "rgb(18, 52, 86)100pxrelative")]
    [InlineData("getComputedStyle(document.getElementById('none')).display", "none")]
    [InlineData("var s = getComputedStyle(sides); ['margin', 'padding', 'border'].map(k => ['top', 'right', 'bottom', 'left'].map(side => "
        + "parseInt(s[k + '-' + side + (k == 'border' ? '-width' : '')]))).join()", "1,2,3,4,5,6,7,8,9,10,11,12")]
    [InlineData("['offset', 'client', 'scroll'].map(k => ['Left', 'Top', 'Width', 'Height'].map(side => sides[k + side])).join()",
        "4,2134,86,52,12,9,64,32,0,0,314,212")]
    [InlineData("document.getElementById('none').offsetWidth + '' + document.getElementById('none').offsetParent", "0null")]
    [InlineData("a.style.width = '20px'; a.offsetWidth", "24")]
    [InlineData("window.scrollTo(0, 100); window.scrollY + ',' + Math.round(a.getBoundingClientRect().top)", "100,-100")]
    [InlineData("window.scrollTo({ top: 50 }); pageYOffset + document.documentElement.scrollTop", "100")]
    [InlineData("document.getElementById('end').scrollIntoView(); window.scrollY > 500", "true")]
    [InlineData("var i = document.getElementById('in'); i.scrollTop = 1000; i.scrollTop + ',' + i.scrollHeight", "60,90")]
    [InlineData("var c = document.createElement('select'); c.innerHTML = '<option>1<option>2<option>3'; c.selectedIndex = 1; c.selectedIndex + c.value", "12")]
    [InlineData("innerWidth + 'x' + innerHeight", "320x480")]
    [InlineData("matchMedia('(max-width: 400px)').matches", "true")]
    [InlineData("localStorage.setItem('k', 'v'); localStorage.getItem('k') + typeof fetch + typeof XMLHttpRequest", "vfunctionfunction")]
    [InlineData("typeof history.pushState + typeof navigator.userAgent", "functionstring")]
    [InlineData("end.id + (window.end === end)", "endtrue")]
    [InlineData("a.style.display = '-webkit-box'; a.style.webkitBoxFlex = 1; a.style.cssText", "display: -webkit-box; -webkit-box-flex: 1;")]
    [InlineData("document.elementFromPoint(50, 20).id", "a")]
    public void TheyGetWhatTheLayoutKnows(string script, string expected)
    {
        using var page = TestPage.Show(Box);
        // Serializing turns the script into a valid string literal, whatever quotes it has. eval
        // gives the value of its last statement, so a case can do several things before it
        // answers.
        page.Browser.Execute($"var a = document.getElementById('a'); document.title = String(eval({System.Text.Json.JsonSerializer.Serialize(script)}))");
        // Comes first, so that a script that fails shows its reports and not just a wrong title.
        Assert.Empty(page.Reports);
        Assert.Equal(expected, page.Browser.Title);
    }

    /// <summary>What hands do is told in the order and with the places that browsers give, on the element where it began.</summary>
    [Theory]
    [InlineData("tap", "pointerdown@15,25 touchstart@15,25 mousedown@15,25 pointerup@15,25 touchend@15,25 mouseup@15,25 click@15,25 focus")]
    [InlineData("drag", "pointerdown@15,25 touchstart@15,25 mousedown@15,25 pointermove@15,45 mousemove@15,45 touchmove@15,45 pointerup@15,45 touchend@15,45 "
        + "mouseup@15,45")]
    [InlineData("type", "input keyup keydown:ArrowLeft keydown:Enter keydown:Backspace keydown:Escape change blur")]
    [InlineData("scroll", "scroll")]
    public void ScriptsHearWhatHandsDo(string hands, string heard)
    {
        // The listeners are on the document but capture, since focus and blur don't bubble and
        // would not be heard otherwise. Each adds its name to the title, with the key or the place
        // if the event has one.
        using var page = TestPage.Show("""
            <!DOCTYPE html><style>body { margin: 0 } #a { display: block; width: 100px; height: 50px } div { height: 2000px }</style><input id=a><div></div>
            <script>['pointerdown', 'touchstart', 'mousedown', 'pointermove', 'mousemove', 'touchmove', 'pointerup', 'touchend', 'mouseup', 'click', 'focus',
                'blur', 'input', 'keydown', 'keyup', 'change', 'scroll'].forEach(what => document.addEventListener(what, e => document.title += ' ' + what
                + (e.key ? ':' + e.key : e.clientX ? '@' + e.clientX + ',' + e.clientY : ''), true))</script>
            """);
        var input = page.Browser.Input;
        switch (hands)
        {
            case "tap":
                page.Tap(15, 25);
                break;
            case "drag":
                // The finger moves 20 down before it leaves, so neither a click nor the focus may
                // follow.
                input.Press(15, 25);
                input.Drag(15, 45);
                input.Release(15, 45);
                break;
            case "type":
                page.Tap("#a");
                // Forgets what the tap has told, so that only the keys are compared.
                page.Browser.Execute("document.title = ''");
                page.Type("x");
                // This puts the caret before the x, so Backspace finds nothing to delete and no
                // second input is heard. The field still holds x when Escape leaves it, which is
                // why change comes before blur.
                page.Press(Engine.Key.Left);
                page.Press(Engine.Key.Return);
                page.Press(Engine.Key.Backspace);
                page.Press(Engine.Key.Escape);
                break;
            default:
                // No hand is involved here: a scroll that the program starts has to be told to
                // scripts, too.
                page.Browser.Screen.Scroll.JumpTo(100);
                break;
        }

        page.Steps(3);
        Assert.Equal(heard, page.Browser.Title);
    }

    [Fact]
    public void SizesAreKnownWhileThePageLoads()
    {
        // The script asks in the middle of loading, so the layout has to be made for what has been
        // parsed so far: 100 + 2 + 2 = 104.
        using var page = TestPage.Show(Box + "<script>document.title = document.getElementById('a').offsetWidth</script>");
        Assert.Equal("104", page.Browser.Title);
    }

    [Fact]
    public void ContentComesInLater()
    {
        using var page = new TestPage(new TestSite().Page("/", """
            <div id=list></div><script>
            fetch('/data').then(function (r) { return r.json() }).then(function (d) { document.getElementById('list').innerHTML = '<b>' + d.name + '</b>' });
            new IntersectionObserver(function (e) { document.title = e[0].isIntersecting }).observe(document.body);
            </script>
            """).Page("/data", "{\"name\":\"Vega\"}", "application/json"));
        page.Open("/");
        // The answer arrives some time after the page has opened. The observer reports on its own,
        // so each is awaited separately.
        page.Until(() => page.Document.QuerySelector("#list b") != null);
        page.Until(() => page.Browser.Title == "true");
        // A width proves that content put in by a script is laid out and not only part of the
        // document.
        Assert.True(page.AreaOf("#list b").Width > 10);
    }

    /// <summary>What is in a field is no part of the document.</summary>
    [Theory]
    [InlineData("<input id=a>", "a.value = 'new'")]
    [InlineData("<input id=a type=checkbox>", "a.checked = true")]
    [InlineData("<textarea id=a></textarea>", "a.value = 'new'")]
    [InlineData("<select id=a><option>1<option>2</select>", "a.selectedIndex = 1")]
    [InlineData("<select id=a><option>1<option>2</select>", "a.value = '2'")]
    [InlineData("<select id=a><option>1<option>2</select>", "a.options[1].selected = true")]
    public void WhatTheyWriteIntoFieldsIsSeen(string html, string script)
    {
        using var page = TestPage.Show(html);
        // Lets the picture settle first, so that a difference can only come from the script.
        page.Steps(2);
        // Bytes is a copy of the pixels, so it keeps the old picture while the page paints the
        // next.
        byte[] before = page.Browser.Picture!.Bytes;
        Assert.True(page.Browser.Execute(script), string.Join('\n', page.Reports));
        page.Steps(2);
        Assert.False(before.AsSpan().SequenceEqual(page.Browser.Picture.Bytes));
    }

    [Theory]
    [InlineData("fetch('/data', { method: 'POST', headers: { 'X-Token': '7' }, body: 'a=1' }).then(r => r.text()).then(t => document.title = t)")]
    [InlineData("var r = new XMLHttpRequest(); r.open('POST', '/data'); r.setRequestHeader('X-Token', '7'); r.onload = () => document.title = r.responseText;"
        + " r.send('a=1')")]
    public void TheirRequestsArriveWhole(string script)
    {
        // The reply repeats the method, the header and the referrer, so the script's title shows
        // what really reached the site. The body is checked through the list of requests.
        using var page = new TestPage(new TestSite().Page("/", "<p>page").Reply("/data", static request => new HttpResponseMessage
        {
            Content = new StringContent($"{request.Method} {string.Join(',', request.Headers.GetValues("X-Token"))} {request.Headers.Referrer}"),
        }));
        page.Open("/");
        page.Browser.Execute(script);
        page.Until(() => page.Browser.Title != "");
        Assert.Equal("POST 7 http://game.test/", page.Browser.Title);
        // The request for the page comes first in the list, that of the script last.
        Assert.Equal("POST /data a=1", page.Site.Requests[^1]);
    }

    [Fact]
    public void TimersFollowTheStepsOfTheGame()
    {
        using var page = TestPage.Show("<input id=a>");
        // The third tick stops the timer and writes into the field. The title also tells whether
        // Date.now has moved on by more than 20 s, which it only does in time if the clock follows
        // the steps, too.
        page.Browser.Execute("var n = 0, began = Date.now(), t = setInterval(function () { if (++n == 3) { clearInterval(t); a.value = 'late' } "
            + "document.title = n + ' ' + (Date.now() - began > 20000) }, 10000)");
        // The numbers fit sixty steps a second: 1790 steps are just under 30 s, so two ticks have
        // passed. Only the 2 is compared, as the second tick may fall on 20 s exactly or a little
        // later.
        page.Steps(1790);
        Assert.StartsWith("2", page.Browser.Title);
        int version = page.Browser.Version;
        // Now 2790 steps, or 46.5 s, have passed. A timer that went on after clearInterval would
        // have reached 4 at 40 s.
        page.Steps(1000);
        Assert.Equal("3 true", page.Browser.Title);
        // The value of a field is no change to the document's tree, but it must still raise the
        // version.
        Assert.NotEqual(version, page.Browser.Version);
    }

    [Fact]
    public void AQuestionHoldsTheClickBackUntilThePlayerAgrees()
    {
        using var page = TestPage.Show("<a href='vazidav://sell/' onclick=\"return confirm('Sell?')\">sell</a>");
        Action? agree = null;
        // The answer is kept instead of given, so the click is still pending when Tap returns.
        page.Browser.Asked += (_, yes) => agree = yes;
        page.Tap("a");
        Assert.Empty(page.Messages);
        // Agreeing lets confirm return true, and only then does the link go on to send its
        // message. If nobody had been asked, agree would be null and the test would fail here.
        agree!();
        Assert.Equal(["vazidav://sell/"], page.Messages);
    }

    [Fact]
    public void APageLeadsOnWithoutAScript()
    {
        // The names are written in mixed case on purpose, as Refresh and URL count in any case.
        using var page = TestPage.Show("<meta http-equiv=Refresh content='1; URL=vazidav://app.home/'>");
        page.Steps(50);
        Assert.Empty(page.Messages);
        // One second is sixty steps, so 50 are too few and 62 are enough.
        page.Steps(12);
        Assert.Equal(["vazidav://app.home/"], page.Messages);
    }

    [Fact]
    public void APictureIsFetchedOnceAndAFrameNotAtAll()
    {
        using var page = new TestPage(new TestSite().Page("/a.svg", "<svg width='30' height='20'/>", "image/svg+xml")
            .Page("/", "<img src=a.svg><iframe src=/frame></iframe>"));
        page.Open("/");
        // The whole list is compared, so a second request for the picture or one for /frame would
        // fail. The width of 30 below comes from the picture itself, as the page gives none.
        Assert.Equal(["GET /", "GET /a.svg"], page.Site.Requests);
        Assert.Equal(30, page.AreaOf("img").Width);
    }

    [Fact]
    public void ScriptsThatWaitForAnAnimationGoOn()
    {
        using var page = TestPage.Show("<style>.on { animation: flip 1s }</style><p id=a>card</p>"
            + "<script>a.addEventListener('webkitAnimationEnd', function () { a.textContent += '!' })</script>");
        page.Browser.Execute("a.className = 'on'");
        page.Steps(10);
        // A single exclamation mark shows that the end was told exactly once.
        Assert.Equal("card!", page.Text("#a"));
    }
}
