namespace Orvo.Pages;

using AngleSharp;
using AngleSharp.Browser;
using AngleSharp.Browser.Dom.Events;
using AngleSharp.Css;
using AngleSharp.Css.Dom;
using AngleSharp.Io;
using AngleSharp.Js;
using AngleSharp.Media;
using AngleSharp.Scripting;
using Jint;

/// <summary>One page: its document, its scripts and what they want. Closing it ends everything that it started.</summary>
sealed class PageDocument : INavigationHandler, IDisposable
{
    readonly CancellationTokenSource _closed = new();
    readonly ScriptLimit _limit;
    readonly PageClock _clock;
    readonly PageEvents _events;
    readonly IPageHost _host;
    readonly IBrowsingContext _context;
    readonly PageScripts _scripts;
    readonly Action<Exception> _report; // kept, so that a step makes no garbage
    PageScreen? _screen;
    IDocument? _document;
    bool _isRestoring, _wasStopped;

    PageDocument(Uri address, IPageHost host)
    {
        Address = address.AbsoluteUri;
        _host = host;
        _report = Report;
        ForeignOrigin = host.Loader.Trust.ForeignOriginOf(address);
        _limit = new ScriptLimit(_closed.Token);
        _clock = new PageClock(_limit);
        _events = new PageEvents(_closed.Token);
        var configuration = Configuration.Default
            .WithCss()
            .WithOnly<IStylingService>(new PageSheetReader(host, ForeignOrigin))
            .WithRenderDevice(DeviceOf(Viewport.Fit(host.Size, null)))
            .With(new PageRequester(host, _limit, ForeignOrigin))
            .WithOnly<ICookieProvider>(new PageCookies(host.Loader.CookiesOf(address), address))
            .WithDefaultLoader(new LoaderOptions { IsResourceLoadingEnabled = true })
            .WithOnly<IResourceLoader>(context => new PageResources(context, host, this))
            .WithOnly<IResourceService<IImageInfo>>(new PageResources.PictureSizes(host.Pictures, ForeignOrigin))
            .WithNavigator(new NavigatorOptions { UserAgent = host.Loader.UserAgent })
            .WithStorageProviderFactory(host.Loader.Storage)
            .WithJs(new JsScriptingOptions { MaxCallStackDepth = 1 }) // as deep as this thread's stack allows, but not on others
            .WithOnly<EngineCreator>(_ => (_, options) => CreateEngine(options))
            .WithOnly<IEventLoop>(_ => _events)
            .WithOnly<INavigationHandler>(this);
        var view = new ScriptView(FindScreen, () => _screen?.MustLayOut());
        _scripts = new PageScripts(configuration.Services.OfType<JsScriptingService>().First(), view, engine => new ScriptWindow(engine, _clock, host));
        _context = BrowsingContext.New(configuration.With(_scripts));
        _context.SetUsedValueProvider(new UsedValues(FindScreen));
        _context.AddEventListener("error", (_, e) => Report((e as TrackEvent)?.Error ?? new PageException("A script failed")));
    }

    public IDocument Document => _document!;

    public string Address { get; private set; }

    /// <summary>The origin of a foreign page; null for one of the game's own. It is settled by where the page came from, and no script changes it.</summary>
    public string? ForeignOrigin { get; }

    /// <summary>The browser's number for the wish of the game that has led to this page.</summary>
    public int NavigationId { get; private init; }

    /// <summary>There is nothing to read, to look at or to press, and nothing that could lead on.</summary>
    public bool IsBlank => !CanLeadOn && Document.QuerySelector("body :not(pre)") == null && string.IsNullOrWhiteSpace(Document.Body?.TextContent);

    public bool CanLeadOn => Document.QuerySelector("a[href], form, button, script, [onclick], [onload], meta[http-equiv=refresh i]") != null;

    /// <summary>Reads a page and runs its first scripts, away from the game's own thread.</summary>
    public static Task<PageDocument> LoadAsync(PageReply reply, IPageHost host, int navigationId, CancellationToken cancel) => Task.Run(() =>
    {
        var page = new PageDocument(reply.Address, host) { NavigationId = navigationId };
        try
        {
            using var leaving = cancel.Register(page._closed.Cancel);
            var opening = page._context.OpenAsync(response =>
            {
                response.Content(new MemoryStream(reply.Content)).Address(reply.Address.AbsoluteUri).Status(reply.Status);
                response.Header("Content-Type", reply.ContentType.Length > 0 ? reply.ContentType : "text/html");
            }, cancel);
            while (!opening.IsCompleted)
            {
                var arrival = page._events.Arrival;
                page.Run(0);
                if (page._events.IsEmpty)
                    Task.WaitAny([opening, arrival], cancel);
                cancel.ThrowIfCancellationRequested();
            }

            page._document = opening.GetAwaiter().GetResult();
            SliderRange.SetDefaults(page._document);
            return page;
        }
        catch
        {
            page.Dispose();
            throw;
        }
    }, cancel);

    /// <summary>Puts the page before the player. From now on its scripts measure what is on the screen.</summary>
    public void ShowOn(PageScreen screen)
    {
        _screen = screen;
        screen.Show(Document, ForeignOrigin);
        Document.DefaultView!.AddEventListener("hashchange", (_, _) => Address = Document.Url);
        FollowRefresh();
    }

    /// <summary>Pages without scripts lead on by <c>&lt;meta http-equiv="refresh" content="3; url=next"&gt;</c>.</summary>
    void FollowRefresh()
    {
        string[] parts = Document.QuerySelector("meta[http-equiv=refresh i]")?.GetAttribute("content")?.Split([';', ','], 2, StringSplitOptions.TrimEntries)
            ?? [""];
        if (CssNumbers.Parse(parts[0]) is not { } seconds)
            return;
        string target = parts.Length > 1 ? parts[1] : "";
        if (target.StartsWith("url", StringComparison.OrdinalIgnoreCase))
            target = target[3..].TrimStart(' ', '=');
        _clock.After(seconds * 1000, () => _host.Follow(this, DocumentRequest.Get(new Url(new Url(Document.BaseUri), target.Trim('\'', '"')))));
    }

    static DefaultRenderDevice DeviceOf(Viewport view) => new()
    {
        DeviceWidth = (int)view.Width,
        DeviceHeight = (int)view.Height,
        ViewPortWidth = (int)view.Width,
        ViewPortHeight = (int)view.Height,
        Resolution = (int)(96 * view.PixelsPerUnit),
    };

    /// <summary>One statement may take long by itself; these are the ways to it.</summary>
    Engine CreateEngine(Options options)
    {
        options.TimeSystem = _clock;
        return new Engine(options.Constraint(_limit).RegexTimeoutInterval(TimeSpan.FromSeconds(1)).MaxArraySize(10_000_000));
    }

    /// <summary>
    /// Reports a script's error. Once scripts are stopped each of them fails, and the first says it all. Those of a page that was left
    /// are not to blame.
    /// </summary>
    void Report(Exception error)
    {
        if (!_wasStopped && !_closed.IsCancellationRequested)
            _host.Report(error);
        _wasStopped = _limit.IsSpent;
    }

    /// <summary>While the page loads its scripts may want to know sizes, though nobody sees it yet.</summary>
    PageScreen FindScreen()
    {
        if (_screen == null)
        {
            _screen = new PageScreen(_host.Pictures) { Size = _host.Size };
            _screen.Show(_context.Active!, ForeignOrigin);
        }

        return _screen;
    }

    /// <summary>Runs timers, events and scripts that have become due.</summary>
    public void Run(float seconds)
    {
        _limit.Renew();
        _events.Run(_report);
        if (seconds > 0)
            _clock.Advance(seconds, _report);
        if (_limit.IsSpent && !_wasStopped)
            Report(new PageException(ScriptLimit.Verdict)); // the script has caught it
    }

    /// <summary>Runs a script that the game sends.</summary>
    /// <returns>Whether it ran to its end.</returns>
    public bool Execute(string script)
    {
        try
        {
            _scripts.EngineOf(Document).Execute(script);
            return true;
        }
        catch (Exception e)
        {
            Report(e);
            return false;
        }
    }

    public void Dispose()
    {
        _closed.Cancel();
        _events.CancelAll();
        (_context as IDisposable)?.Dispose();
        _document?.Dispose();
    }

    /// <summary>This may be another thread, or the middle of a script: the game's next step takes care of it.</summary>
    public void Follow(DocumentRequest request)
    {
        if (!_closed.IsCancellationRequested && _limit.AllowsRequest())
            _host.Follow(this, request);
    }

    bool INavigationHandler.SupportsProtocol(string protocol) => protocol != "javascript";

    Task<IDocument> INavigationHandler.NavigateAsync(DocumentRequest request, CancellationToken cancel)
    {
        if (_isRestoring || _closed.IsCancellationRequested)
            return Task.FromResult<IDocument>(null!);

        Follow(new DocumentRequest(new Url(request.Target))
        {
            Method = request.Method,
            Body = request.Body,
            MimeType = request.MimeType,
            Source = request.Source,
        });
        RestoreAddress(request.Source as IDocument);
        return Task.FromResult<IDocument>(null!);
    }

    /// <summary>A script that sets its location has changed the page's own address, and with it all relative links.</summary>
    void RestoreAddress(IDocument? document)
    {
        if (document == null || document.Location.Href == Address)
            return;
        _isRestoring = true;
        document.Location.Href = Address;
        _isRestoring = false;
    }
}
