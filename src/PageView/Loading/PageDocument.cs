namespace Orvo.Pages;

using AngleSharp;
using AngleSharp.Browser;
using AngleSharp.Browser.Dom.Events;
using AngleSharp.Css;
using AngleSharp.Dom;
using AngleSharp.Io;
using AngleSharp.Js;
using AngleSharp.Scripting;
using AngleSharp.Css.Dom;
using Jint;

/// <summary>One page: its document, its scripts and what they want. Closing it ends everything that it started.</summary>
sealed class PageDocument : INavigationHandler, IDisposable
{
    readonly ScriptLimit _limit = new();
    readonly PageEvents _events;
    readonly IPageHost _host;
    readonly IBrowsingContext _context;
    readonly PageScripts _scripts;
    readonly Viewport _view;
    PageScreen? _screen;
    readonly string _address;
    readonly Action<Exception> _report; // kept, so that a step makes no garbage
    IDocument? _document;
    bool _isRestoring;

    PageDocument(string address, IPageHost host)
    {
        (_address, _host, _view, _report) = (address, host, host.View, host.Report);
        _events = new PageEvents(_limit.Reset);
        var device = new DefaultRenderDevice
        {
            DeviceWidth = (int)_view.Width, DeviceHeight = (int)_view.Height, ViewPortWidth = (int)_view.Width, ViewPortHeight = (int)_view.Height, Resolution = (int)(96 * _view.PixelsPerUnit),
        };
        var configuration = Configuration.Default
            .WithCss()
            .WithOnly<IStylingService>(new PageSheetReader(host))
            .WithRenderDevice(device)
            .With(new PageRequester(host))
            .WithOnly<ICookieProvider>(new PageCookies(host.Loader))
            .WithDefaultLoader(new LoaderOptions { IsResourceLoadingEnabled = true, Filter = request => !IsPicture(request) })
            .WithNavigator(new NavigatorOptions { UserAgent = host.Loader.UserAgent })
            .WithStorageProviderFactory(host.Loader.Storage)
            .WithJs()
            .WithOnly<EngineCreator>(_ => (_, options) => new Engine(options.Constraint(_limit)))
            .WithOnly<IEventLoop>(_ => _events)
            .WithOnly<INavigationHandler>(this);
        _scripts = new PageScripts(configuration.Services.OfType<JsScriptingService>().First(), new ScriptView(FindScreen, host.Go));
        _context = BrowsingContext.New(configuration.With(_scripts));
        _context.SetUsedValueProvider(new UsedValues(FindScreen));
        _context.AddEventListener("error", (_, e) => host.Report((e as TrackEvent)?.Error ?? new PageException("A script failed")));
    }

    public IDocument Document => _document!;

    public string Address => _address;

    /// <summary>Reads a page and runs its first scripts, away from the game's own thread.</summary>
    public static Task<PageDocument> LoadAsync(PageReply reply, IPageHost host, CancellationToken cancel) => Task.Run(() =>
    {
        var page = new PageDocument(reply.Address.AbsoluteUri, host);
        try
        {
            var opening = page._context.OpenAsync(response =>
            {
                response.Content(new MemoryStream(reply.Content)).Address(reply.Address.AbsoluteUri).Status(reply.Status);
                response.Header("Content-Type", reply.ContentType.Length > 0 ? reply.ContentType : "text/html");
            }, cancel);
            while (!opening.IsCompleted)
            {
                page.Run();
                opening.Wait(TimeSpan.FromMilliseconds(1), cancel);
            }

            page._document = opening.GetAwaiter().GetResult();
            return page;
        }
        catch
        {
            page.Dispose();
            throw;
        }
    }, cancel);

    /// <summary>From now on its scripts see it as the player does.</summary>
    public void ShowOn(PageScreen screen)
    {
        _screen = screen;
        screen.Show(_document);
    }

    /// <summary>While the page loads its scripts may want to know sizes, though nobody sees it yet.</summary>
    PageScreen FindScreen()
    {
        if (_screen == null)
        {
            _screen = new PageScreen(new NoPictures());
            _screen.Resize(_view);
            _screen.Show(_context.Active);
        }

        return _screen;
    }

    /// <summary>Runs timers, events and scripts that have become due.</summary>
    public void Run() => _events.Run(_report);

    /// <summary>Runs a script that the game sends.</summary>
    /// <returns>Whether it ran to its end.</returns>
    public bool Execute(string script)
    {
        try
        {
            _scripts.Execute(Document, script);
            return true;
        }
        catch (Exception e)
        {
            _host.Report(e);
            return false;
        }
    }

    public void Dispose()
    {
        _events.CancelAll();
        (_context as IDisposable)?.Dispose();
        _document?.Dispose();
    }

    static bool IsPicture(Request request) => request.Headers.TryGetValue("Accept", out string? type) && type.StartsWith("image", StringComparison.Ordinal);

    bool INavigationHandler.SupportsProtocol(string protocol) => protocol != "javascript";

    Task<IDocument> INavigationHandler.NavigateAsync(DocumentRequest request, CancellationToken cancel)
    {
        // This may be another thread, or the middle of a script: the game's next step takes care of it.
        if (!_isRestoring && !_events.IsClosed)
        {
            _host.Follow(this, request);
            RestoreAddress(); // the same script may go on with a relative address
        }

        return Task.FromResult<IDocument>(null!);
    }

    /// <summary>A script that sets its location has changed the page's own address, and with it all relative links.</summary>
    public void RestoreAddress()
    {
        if ((_document ?? _context.Active) is not { } document || document.Location.Href == _address)
            return;
        _isRestoring = true;
        document.Location.Href = _address;
        _isRestoring = false;
    }
}
