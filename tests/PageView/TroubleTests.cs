namespace Orvo.Pages.Tests;

using System.Net;
using System.Text;

/// <summary>Whatever servers and pages do, the game goes on.</summary>
public class TroubleTests
{
    [Theory]
    [InlineData("<p id=a>before</p><script>while (true) {}</script><p id=b>after</p>")]
    [InlineData("<p id=a>before</p><p id=b>after</p><script>setInterval(function () { while (true) {} }, 1)</script>")]
    [InlineData("<p id=a>before</p><p id=b>after</p><script>function f() { f() } f()</script>")]
    [InlineData("<p id=a>before</p><p id=b>after</p><script>var a = []; while (true) a.push(new Array(1000).join('x') + a.length)</script>")]
    [InlineData("<p id=b>after</p><script>for (var s = 'x'; ; s.indexOf('y')) s += s</script>")]
    [InlineData("<p id=b>after</p><script>function f() { setTimeout(f); setTimeout(f) } for (var i = 0; i < 9000; i++) setTimeout(f)</script>")]
    [InlineData("<p id=b>after</p><script>function f(n) { if (n) f(n - 1); for (;;) try { for (;;); } catch (e) {} } f(500)</script>")]
    [InlineData("<p id=b>after</p><script>({ get x() { return this.x } }).x</script>")]
    public void AnEndlessScriptIsStopped(string html)
    {
        using var page = TestPage.Show(html);
        page.Until(() => page.Reports.Count > 0);
        Assert.Equal("after", page.Text("#b"));
        page.Steps(100);
        Assert.Single(page.Reports);
    }

    /// <summary>One outline, whose 32,767 parts claim 65,535 points each, would take 25 GB.</summary>
    [Fact]
    public void AFontThatClaimsMoreThanItHoldsIsRefused()
    {
        int[] lengths = [2, 32767 * 3, 0, 0, 0, 4, 0];
        byte[] font =
        [
            0, 0, 0, 0, 0, 1, 0, 0, .. lengths.SelectMany(static length => BitConverter.GetBytes(length).Reverse()),
            0x7F, 0xFF, .. Enumerable.Repeat<byte[]>([253, 255, 255], 32767).SelectMany(static points => points), 0, 0, 0, 0,
        ];
        Assert.InRange(Garbage.Of(() => Assert.Throws<FormatException>(() => new PackedGlyphs(font))), 0, 1 << 20);
    }

    [Fact]
    public void WhatHasNoEffectIsLoggedOnce()
    {
        using var page = TestPage.Show("""
            <style>
                ul { display: grid; grid-template-columns: 50px 1fr; grid-template-columns: subgrid; columns: auto }
                li { display: grid; grid: masonry / 1fr; grid-column: span side; column-count: 2; writing-mode: horizontal-tb }
                @container (min-width: 100px) { li { color: red } }
            </style>
            <ul><li id=a>a<li style="column-count: 3; display: -moz-box">b</ul>
            """);
        page.Browser.Resize(400, 400);
        page.Steps(3);
        string[] expected = ["@container: (min-width: 100px)", "column-count: 2", "grid-column-start: span side", "grid-template-columns: subgrid", "grid-template-rows: masonry"];
        Assert.Equal(expected.Select(use => $"The page uses \"{use}\", which has no effect here"), page.Reports.Order(StringComparer.Ordinal));
        Assert.Equal(50, page.AreaOf("#a").Width);
    }

    [Theory]
    [InlineData("", "<div>", 3000, "")]
    [InlineData("<table>", "<tr><td colspan=1000 rowspan=1000>", 100, "")]
    [InlineData("<p style='width:calc(", "(", 100_000, "'>")]
    [InlineData("<style>", "a,b{&&,&{", 5000, "</style><p>x")]
    [InlineData("<style>i div div div div div div div div div div p{color:red}</style>", "<div>", 80, "<p>")]
    [InlineData("<svg><g id=a>", "<use href='#a'/>", 10, "</svg>")]
    [InlineData("<img src=\"data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg'><style>", "a", 300_000, "</style></svg>\">")]
    [InlineData("<p style='height:1e9px;background:linear-gradient(red,blue) 0 0/1px 1px;", "box-shadow:0 0 1e30px red;", 1, "'>")]
    public void APageThatIsBuiltToBeHardIsShownAllTheSame(string before, string repeated, int times, string after)
    {
        using var page = TestPage.Show(before + string.Concat(Enumerable.Repeat(repeated, times)) + after);
        Assert.Empty(page.Failures);
        Assert.NotNull(page.Browser.Screen.Root);
    }

    /// <summary>Helpers ask for it at each step.</summary>
    [Fact]
    public void WhatIsInViewIsFoundWithoutSearchingALongPageAgainAndAgain()
    {
        using var page = TestPage.Show(string.Concat(Enumerable.Repeat("<div><p><a href=x><b>Name</b></a> <i>more</i></div>", 500)));
        Assert.InRange(Garbage.Of(() => Assert.NotEmpty(page.Browser.Elements.ToList())), 0, 10 << 20);
    }

    [Theory]
    [InlineData("JSON.stringify(a)", "RangeError")]
    [InlineData("JSON.stringify({ get x() { return a } })", "RangeError")]
    [InlineData("'' + a", "RangeError")]
    [InlineData("a.flat(Infinity)", "RangeError")]
    [InlineData("a.toLocaleString()", "RangeError")]
    [InlineData("JSON.stringify(Object.assign(function () {}, { toJSON: function () { return a } }))", "RangeError")]
    [InlineData("JSON.stringify('x', function (key, item) { return key ? item : a })", "RangeError")]
    [InlineData("(BigInt.prototype.toJSON = function () { return a }, JSON.stringify(1n))", "RangeError")]
    [InlineData("(WeakMap.prototype.get = function () { return 0 }, JSON.stringify(a))", "RangeError")]
    [InlineData("(Function.prototype.call = function () { return Reflect.apply(this, a, []) }, '' + a)", "RangeError")]
    [InlineData("[JSON.stringify('x'), JSON.stringify(null), JSON.stringify(undefined), [1, 2].toLocaleString()].join(' ')", "\"x\" null  1,2")]
    [InlineData("JSON.stringify({ b: [1, { c: 'x' }], d: undefined, e: null }, null, 0)", "{\"b\":[1,{\"c\":\"x\"}],\"e\":null}")]
    [InlineData("JSON.stringify({ b: 1, c: { b: 2, d: 3 } }, ['b', 'c'])", "{\"b\":1,\"c\":{\"b\":2}}")]
    [InlineData("[1, [2, [3, [4]]]].flat(2).length + [[1, 2], 3].join('-')", "41,2-3")]
    public void DataWithinEndlessDataIsNoDanger(string script, string result)
    {
        using var page = TestPage.Show(
            $"<p></p><script>var a = []; for (var i = 0; i < 1e5; i++) a = [a]; var r; try {{ r = {script} }} catch (e) {{ r = e.name }} "
            + "document.querySelector('p').textContent = r</script>");
        Assert.Equal(result, page.Text("p"));
    }

    [Theory]
    [InlineData("o = Object.create(o)", "o.x")]
    [InlineData("o = Object.create(o)", "o.x = 1")]
    [InlineData("if (i < 1e4) { F.prototype = o; o = new F() }", "o.x")] // with more a garbage collection can take minutes
    [InlineData("F = F.bind(null)", "F()")]
    [InlineData("o = new Proxy(o, {})", "o.x")]
    [InlineData("F = new Proxy(F, {})", "F()")]
    [InlineData("if (!i) { o = new Proxy({}, {}); Object.setPrototypeOf(o, o) }", "o.x")]
    public void NoChainOfObjectsIsTooLong(string link, string use)
    {
        using var page = TestPage.Show($"<p>whole</p><script>function F() {{}} var o = {{}}; for (var i = 0; i < 1e5; i++) {{ {link} }} {use}</script>");
        Assert.Equal("whole", page.Text("p"));
    }

    [Fact]
    public void AProxyDoesWhatItsTrapsSay()
    {
        using var page = TestPage.Show("""
            <p></p><script>
            var traps = { get: function (o, key) { return key + '!' } }, object = { a: 1 }, p = new Proxy(object, traps), F = new Proxy(function (x) { this.x = x }, {});
            var seen = [p.a, 'a' in p, Object.keys(p)];
            delete traps.get;
            p.b = 2;
            seen.push(p.a, object.b, new F(3).x, new F(3) instanceof F, typeof F, JSON.stringify(new Proxy([4], {})));
            document.querySelector('p').textContent = seen.join(' ');
            </script>
            """);
        Assert.Equal("a! true a 1 2 3 true function [4]", page.Text("p"));
    }

    [Theory]
    [InlineData("application/json", "", true)]
    [InlineData("image/png", "", true)]
    [InlineData("text/html; charset=utf-8", "", false)]
    [InlineData("text/html", "attachment; filename=a.html", true)]
    [InlineData(null, "", true)]
    [InlineData(null, "", false, "\uFEFF\n<p>Words")]
    public void TheFirstPageHasToBeAPage(string? type, string disposition, bool fails, string body = "[\"text that nobody can click\"]")
    {
        using var page = new TestPage(new TestSite().Reply("/", _ =>
        {
            var reply = new HttpResponseMessage { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)) };
            reply.Content.Headers.TryAddWithoutValidation("Content-Type", type);
            reply.Content.Headers.TryAddWithoutValidation("Content-Disposition", disposition);
            return reply;
        }));
        page.Browser.Open("http://game.test/", mustSucceed: true);
        page.Wait();
        Assert.Equal(fails, page.Failures.Count > 0);
    }

    [Fact]
    public void PagesThatLeadOnInACircleFail()
    {
        using var page = TestPage.Show("<script>location.reload()</script>");
        Assert.Single(page.Failures);
    }

    [Theory]
    [InlineData("/large")]
    [InlineData("/endless")]
    [InlineData("/circle")]
    [InlineData("/broken")]
    [InlineData("ftp://game.test/")]
    [InlineData("file:///etc/hostname")]
    public void APageThatCannotBeHadIsReportedWithoutItsQuery(string address)
    {
        var site = new TestSite()
            .Page("/large", new byte[33 << 20], "text/html")
            .Reply("/endless", _ => new HttpResponseMessage { Content = new StreamContent(new EndlessStream()) })
            .Redirect("/circle", "/circle?token=secret")
            .Reply("/broken", _ => throw new HttpRequestException("token=secret"))
            .Page("/", "<p>old page");
        using var page = new TestPage(site);
        page.Open("/");
        page.Browser.Open((address.StartsWith('/') ? "http://game.test" + address : address) + "?token=secret");
        page.Until(() => page.Failures.Count > 0);
        Assert.Single(page.Failures);
        Assert.DoesNotContain("secret", string.Join(' ', [.. page.Failures, .. page.Reports]));
        Assert.False(page.Browser.IsLoading);
        Assert.Equal("old page", page.Text("p"));
    }

    /// <summary>A page may ask for hundreds of them at once.</summary>
    [Theory]
    [InlineData("<link rel=stylesheet href=/part>")]
    [InlineData("<script src=/part></script>")]
    [InlineData("<script>fetch('/part')</script>")]
    public void PartsOfAPageMayNotBeAsLargeAsThePage(string html)
    {
        var site = new TestSite().Page("/", $"{html}<p>Words<!--{new string('x', 5 << 20)}-->").Page("/part", new byte[5 << 20], "text/plain");
        using var page = new TestPage(site);
        page.Open("/");
        Assert.Equal("Words", page.Text("p"));
        Assert.Contains("/part is too large", string.Join(' ', page.Reports));
    }

    [Theory]
    [InlineData("<p>a", "a")]
    [InlineData("<div><p>cut <b>o", "cut o")]
    [InlineData("<p>x</p><style>p { color: red", "x")]
    [InlineData("<p>y</p><script>var a = 'b", "y")]
    [InlineData("<p>seen<!-- <p>hidden", "seen")]
    [InlineData("<p>&#x110000; &#0; <table><td><p>", "\uFFFD \uFFFD ")]
    public void CutOffPagesShowWhatTheyHave(string html, string? text)
    {
        using var page = TestPage.Show(html);
        Assert.Equal(text, page.Document.QuerySelector("p")?.TextContent);
        Assert.Empty(page.Failures);
    }

    [Theory]
    [InlineData("text/html; charset=iso-8859-1", "iso-8859-1", "")]
    [InlineData("text/html", "shift_jis", "<meta charset=shift_jis>")]
    [InlineData("text/html; charset=nonsense", "utf-8", "<meta charset=utf-8>")]
    [InlineData("text/html", "utf-8", "\uFEFF")]
    public void ThePageSaysHowItIsWritten(string type, string charset, string head)
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        string word = charset == "iso-8859-1" ? "Übermut" : "文字";
        using var page = new TestPage(new TestSite().Page("/", Encoding.GetEncoding(charset).GetBytes($"{head}<p>{word}</p>"), type));
        page.Open("/");
        Assert.Equal(word, page.Text("p"));
    }

    [Fact]
    public void APageThatIsLeftWhileItLoadsNeverShows()
    {
        var gate = new ManualResetEventSlim();
        using var page = new TestPage(new TestSite().Page("/new", "<p>new").Reply("/slow", _ =>
        {
            gate.Wait(10_000);
            return new HttpResponseMessage
            {
                Content = new StringContent("<p>slow<script>location.href='vazidav://late/'</script>", Encoding.UTF8, "text/html"),
            };
        }));
        page.Browser.Open("http://game.test/slow");
        page.Steps(5);
        page.Open("/new");
        gate.Set();
        Thread.Sleep(100);
        page.Wait();
        Assert.Equal("new", page.Text("p"));
        Assert.Empty(page.Messages);
    }

    [Fact]
    public void TimersEndWithTheirPage()
    {
        using var page = new TestPage(
            new TestSite().Page("/a", "<script>setInterval(function () { location.href='vazidav://tick/' }, 5)</script>").Page("/b", "<p>b"));
        page.Open("/a");
        page.Until(() => page.Messages.Count > 1);
        page.Open("/b");
        page.Messages.Clear();
        for (int i = 0; i < 20; i++)
        {
            page.Steps(1);
            Thread.Sleep(5);
        }

        Assert.Empty(page.Messages);
    }

    [Fact]
    public void StoppingKeepsThePageAndEndsTheProgress()
    {
        var progress = new List<int>();
        using var page = new TestPage(new TestSite().Page("/", "<p>old").Reply("/slow", _ =>
        {
            Thread.Sleep(300);
            return new HttpResponseMessage(HttpStatusCode.OK);
        }));
        page.Open("/");
        page.Browser.ProgressChanged += progress.Add;
        page.Browser.Open("http://game.test/slow");
        page.Browser.Stop();
        page.Wait();
        Assert.Equal(100, progress[^1]);
        Assert.Equal("old", page.Text("p"));
    }

    [Fact]
    public void PicturesAndFontsAreKeptForTheNextPage()
    {
        using var page = new TestPage(SiteOfManyParts());
        page.Open("/");
        page.Open("/");
        Assert.All((string[])["/picture", "/ground", "/font"], part => Assert.Single(page.Site.Requests, "GET " + part));
    }

    /// <summary>What was still on its way then, or failed, comes after all.</summary>
    [Theory]
    [InlineData("http://game.test/other", "/style /script /picture /ground /font", true)]
    [InlineData("http://game.test/other", "/style /script /picture /ground /font", false)]
    [InlineData("http://game.test/", "/style /script /picture /ground /font", false)]
    [InlineData("http://game.test/message", "/picture /ground /font", false)] // leads nowhere: the page stays
    public void APageThatWasLeftEarlyIsWholeWhenThePlayerComesBack(string elsewhere, string parts, bool fails)
    {
        using var fresh = new TestPage(SiteOfManyParts());
        fresh.Open("/");
        byte[] whole = fresh.Browser.Picture!.Bytes;
        Assert.All(parts.Split(' '), part =>
        {
            using var gate = new ManualResetEventSlim();
            using var page = new TestPage(SiteOfManyParts().Delay(part, gate, fails));
            page.Browser.Open("http://game.test/");
            page.Until(() => page.Site.HasBeenAsked(part) && (page.Browser.Page != null || part is "/style" or "/script")); // a page waits for these two
            page.Browser.Open(elsewhere);
            page.Steps(3);
            gate.Set();
            page.Wait();
            if (page.Messages.Count == 0)
                page.Open("/");
            Assert.True(whole.AsSpan().SequenceEqual(page.Browser.Picture!.Bytes));
        });
    }

    [Fact]
    public async Task APageThatComesSlowlyReportsProgress()
    {
        var body = new System.IO.Pipelines.Pipe();
        var progress = new List<int>();
        using var page = new TestPage(new TestSite().Reply("/", _ => new HttpResponseMessage { Content = new StreamContent(body.Reader.AsStream()) }));
        page.Browser.ProgressChanged += progress.Add;
        page.Browser.Open("http://game.test/");
        for (int piece = 1; piece <= 3; piece++)
        {
            page.Steps(30 * 60);
            Assert.Equal(piece, progress.Count); // silence is no progress
            await body.Writer.WriteAsync("<p>more"u8.ToArray(), TestContext.Current.CancellationToken);
            page.Until(() => progress.Count > piece);
        }

        await body.Writer.CompleteAsync();
        page.Wait();
        Assert.Equal([10, 13, 16, 19, 50, 90, 100], progress);
    }

    [Fact]
    public void CookiesComeBackAlsoFromScriptsAndRedirects()
    {
        using var page = new TestPage(new TestSite().Page("/", "<script>document.cookie='b=2'</script><p>x").Reply("/login", _ =>
        {
            var reply = new HttpResponseMessage(HttpStatusCode.Found);
            reply.Headers.TryAddWithoutValidation("Location", "/");
            reply.Headers.TryAddWithoutValidation("Set-Cookie", "a=1; path=/");
            return reply;
        }));
        page.Open("/login");
        page.Open("/");
        Assert.Equal(["a=1", "a=1; b=2"], page.Site.Cookies);
    }

    [Fact]
    public void OtherServersHearNothingOfFormsAndQueries()
    {
        var heard = new List<string>();
        using var page = new TestPage(new TestSite()
            .Page("/",
                "<img src='http://other.test/pic'><a href='http://other.test/out'>out</a><script>throw new Error('at http://game.test/?token=secret')</script>")
            .Reply("/post", _ =>
            {
                var reply = new HttpResponseMessage(HttpStatusCode.TemporaryRedirect);
                reply.Headers.TryAddWithoutValidation("Location", "http://other.test/out");
                return reply;
            })
            .Reply("/out", request =>
            {
                heard.Add($"{request.Method} {request.Headers.Referrer} {request.Content?.Headers.ContentLength}".TrimEnd());
                return new HttpResponseMessage { Content = new StringContent("<p>out", Encoding.UTF8, "text/html") };
            }));
        page.Open("/?token=secret");
        page.Tap("a");
        page.Browser.Open("http://game.test/post", "password=secret");
        page.Until(() => heard.Count > 1);
        Assert.Equal(["GET http://game.test/", "GET"], heard);
        Assert.DoesNotContain("secret", string.Join(' ', page.Reports));
    }

    static TestSite SiteOfManyParts()
    {
        using var red = new SKBitmap(40, 40);
        red.Erase(SKColors.Red);
        byte[] picture = red.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        using var font = SKFontManager.Default.MatchFamily("monospace").OpenStream(out _);
        byte[] letters = new byte[font.Length];
        font.Read(letters, letters.Length);
        return new TestSite().Page("/", """
                <link rel=stylesheet href=/style><style>@font-face { font-family: own; src: url(/font) }</style>
                <p>Words</p><img src=/picture loading=lazy><script src=/script></script>
                """)
            .Page("/style", "p { font: 30px own, serif; background: url(/ground) }", "text/css")
            .Page("/script", "document.body.append('more')", "text/javascript")
            .Page("/picture", picture, "image/png").Page("/ground", picture, "image/png").Page("/font", letters, "font/ttf").Page("/other", "<p>other")
            .Redirect("/message", "vazidav://message");
    }

    sealed class EndlessStream : Stream
    {
        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get; set; }
        public override int Read(byte[] buffer, int offset, int count) => count;
        public override void Flush() { }
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    }
}
