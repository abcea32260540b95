namespace Orvo.Pages.Tests;

using System.Diagnostics;
using System.Runtime.CompilerServices;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;
using Orvo.Engine;

/// <summary>A page browser in front of a server in memory, with hands to use it.</summary>
sealed class TestPage : IDisposable
{
    const string Host = "http://game.test";

    /// <summary>
    /// The time after which a test gives up, so that none hangs for ever. On a very busy machine it can take a minute to stop an endless
    /// recursion.
    /// </summary>
    static readonly TimeSpan Timeout = TimeSpan.FromMinutes(5);

    /// <summary>Warms the page view up as the game does: on a busy machine the compiler alone would use up the time that the first page is allowed.</summary>
    static TestPage() => PageBrowser.WarmUp().Wait();

    public TestPage(TestSite site, int width = 320, int height = 480)
    {
        Site = site;
        Browser = new PageBrowser(new PageOptions { Network = site, UserAgent = "test" });
        Browser.Trust(Host);
        Browser.Resize(width, height);
        Browser.MessageReceived += Messages.Add;
        Browser.Reported += Reports.Add;
        Browser.Failed += Failures.Add;
        Browser.AddressChanged += Addresses.Add;
    }

    public TestSite Site { get; }
    public PageBrowser Browser { get; }
    public List<string> Messages { get; } = [];
    public List<string> Reports { get; } = [];
    public List<string> Failures { get; } = [];
    public List<string> Addresses { get; } = [];

    public IDocument Document => Browser.Page!.Document;

    public static TestPage Show(string html, int width = 320, int height = 480)
    {
        var page = new TestPage(new TestSite().Page("/", html), width, height);
        page.Open("/");
        return page;
    }

    public void Open(string path)
    {
        Browser.Open(path.StartsWith('/') ? Host + path : path);
        Wait();
    }

    /// <summary>Waits until nothing is on its way any more.</summary>
    public void Wait()
    {
        Steps(3);
        for (var watch = Stopwatch.StartNew(); Browser.IsBusy; Steps(1))
        {
            Assert.True(watch.Elapsed < Timeout, "The page does not come to rest");
            Thread.Sleep(1);
        }

        Steps(3);
    }

    public void Until(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string? condition = null)
    {
        for (var watch = Stopwatch.StartNew(); !isThere(); Steps(1))
        {
            Assert.True(watch.Elapsed < Timeout, condition);
            Thread.Sleep(1);
        }
    }

    public void Steps(int count)
    {
        for (; count > 0; count--)
            Browser.Update(1 / 60f);
    }

    /// <summary>In CSS pixels.</summary>
    public SKRect AreaOf(string selector) => PageElements.AreaOf(Browser.Screen.Root, Document.QuerySelector(selector)!)!.Value;

    public void Tap(string selector)
    {
        Steps(1);
        var area = AreaOf(selector);
        Tap(area.MidX, area.MidY);
    }

    /// <param name="x">In CSS pixels, as <paramref name="y"/>.</param>
    public void Tap(float x, float y)
    {
        float scale = Browser.Screen.View.PixelsPerUnit;
        Browser.Input.Press(x * scale, y * scale);
        Steps(1);
        Browser.Input.Release(x * scale, y * scale);
        Wait();
    }

    public void Press(Key key, KeyModifiers modifiers = default) => Browser.Input.Type(InputEvent.KeyDown(key, modifiers));

    public void Type(string text) => Browser.Input.Type(InputEvent.Typed(text));

    public void Compose(string text) => Browser.Input.Type(new InputEvent(InputKind.Composing) { Text = text });

    /// <summary>What stands in a field.</summary>
    public string Value(string selector) => Document.QuerySelector(selector) switch
    {
        IHtmlInputElement field => field.Value,
        IHtmlTextAreaElement area => area.Value,
        IHtmlSelectElement choice => choice.Value ?? "",
        _ => "",
    };

    public string Text(string selector) => Document.QuerySelector(selector)!.TextContent;

    /// <summary>Whatever a test has done: the page must be shown as it is now, and not as it was.</summary>
    public void Dispose()
    {
        if (Browser.Page != null && Browser.Screen.Root != null && !Browser.IsBusy)
        {
            Steps(1);
            byte[] shown = Browser.Picture!.Bytes;
            Browser.Screen.MustLayOut();
            Browser.Screen.MustPaint();
            Browser.Screen.Update(0, isHeld: false);
            Assert.True(shown.AsSpan().SequenceEqual(Browser.Picture.Bytes), "The page looks different when it is painted anew");
        }

        Browser.Dispose();
    }
}
