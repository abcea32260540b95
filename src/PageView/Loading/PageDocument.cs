namespace Orvo.Pages;

using AngleSharp;
using AngleSharp.Browser;
using AngleSharp.Browser.Dom.Events;
using AngleSharp.Css;
using AngleSharp.Dom;
using AngleSharp.Io;
using AngleSharp.Js;
using AngleSharp.Scripting;
using Jint;

/// <summary>One page: its document, its scripts and what they want. Closing it ends everything that it started.</summary>
sealed class PageDocument : INavigationHandler, IDisposable
{
    readonly PageEvents _events = new();
    readonly ScriptLimit _limit = new();
    readonly Action<PageDocument, DocumentRequest> _navigate;
    readonly Action<Exception> _report;
    readonly IBrowsingContext _context;
    readonly string _address;
    IDocument? _document;
    bool _isRestoring;

    PageDocument(string address, PageLoader loader, Viewport view, Action<string> sendMessage, Action<PageDocument, DocumentRequest> navigate, Action<Exception> report)
    {
        (_address, _navigate, _report) = (address, navigate, report);
        var device = new DefaultRenderDevice
        {
            DeviceWidth = (int)view.Width, DeviceHeight = (int)view.Height, ViewPortWidth = (int)view.Width, ViewPortHeight = (int)view.Height, Resolution = (int)(96 * view.PixelsPerUnit),
        };
        var configuration = Configuration.Default
            .WithCss()
            .WithOnly<IStylingService>(new PageSheetReader())
            .WithRenderDevice(device)
            .With(new PageRequester(loader, sendMessage))
            .WithOnly<ICookieProvider>(new PageCookies(loader))
            .WithDefaultLoader(new LoaderOptions { IsResourceLoadingEnabled = true, Filter = request => !IsPicture(request) })
            .WithNavigator()
            .WithJs()
            .WithOnly<EngineCreator>(_ => (_, options) => new Engine(options.Constraint(_limit)))
            .WithOnly<IEventLoop>(_ => _events)
            .WithOnly<INavigationHandler>(this);
        _context = BrowsingContext.New(configuration);
        _context.AddEventListener("error", (_, e) => report((e as TrackEvent)?.Error ?? new PageException("A script failed")));
    }

    public IDocument Document => _document!;

    public string Address => _address;

    /// <summary>Reads a page and runs its first scripts, away from the game's own thread.</summary>
    public static Task<PageDocument> LoadAsync(PageReply reply, PageLoader loader, Viewport view, Action<string> sendMessage, Action<PageDocument, DocumentRequest> navigate, Action<Exception> report, CancellationToken cancel) => Task.Run(() =>
    {
        var page = new PageDocument(reply.Address.AbsoluteUri, loader, view, sendMessage, navigate, report);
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

    /// <summary>Runs timers, events and scripts that have become due.</summary>
    public void Run() => _events.Run(_report);

    /// <summary>Runs a script that the game sends.</summary>
    public void Execute(string script)
    {
        try
        {
            var engine = _context.GetServices<IScriptingService>().OfType<JsScriptingService>().First().GetOrCreateJint(Document);
            engine.Execute(script);
        }
        catch (Exception e)
        {
            _report(e);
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
        if (!_isRestoring)
            _navigate(this, request);
        return Task.FromResult<IDocument>(null!);
    }

    /// <summary>A script that sets its location has changed the page's own address, and with it all relative links.</summary>
    public void RestoreAddress()
    {
        if (_document == null || _document.Location.Href == _address)
            return;
        _isRestoring = true;
        _document.Location.Href = _address;
        _isRestoring = false;
    }
}
