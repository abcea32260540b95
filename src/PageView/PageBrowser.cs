namespace Orvo.Pages;

using System.Text;

/// <summary>Shows pages of the game server as a picture. All calls and events are on the game's main thread.</summary>
public sealed partial class PageBrowser : IDisposable
{
    /// <summary>The time that a page waits for its backgrounds and fonts. Those that take longer come in after it.</summary>
    const float SecondsForExtras = 1;

    readonly TaskQueue _queue = new();
    readonly PageLoader _loader;
    readonly PagePictures _pictures;
    readonly WebFonts _webFonts;
    readonly PageScreen _screen;
    readonly PageInput _input;
    readonly Action<Exception> _report; // kept, so that a step makes no garbage
    PageDocument? _page;
    int _progress = 100;

    /// <summary>The latest navigation that the game has begun or stopped. A page of an earlier one has no say any more.</summary>
    int _navigationId;

    bool _isGivingMessage;

    /// <summary>Seconds since the last progress.</summary>
    float _waited;

    /// <summary>
    /// Whether a piece of the page has come. No task in the queue tells it: the virtual clock would wait for each drop of a page that
    /// trickles in.
    /// </summary>
    volatile bool _hasPieceArrived;

    public PageBrowser(PageOptions? options = null)
    {
        options ??= new PageOptions();
        _report = Report;
        _loader = new PageLoader(options.Network, options.UserAgent, options.Folder, new PageTrust(options.SessionKey));
        _pictures = new PagePictures(_loader, _queue);
        _webFonts = new WebFonts(_loader, _queue);
        _screen = new PageScreen(_pictures, _webFonts) { Surface = { IsAccelerated = options.IsAccelerated } };
        _input = new PageInput(_screen, request => Follow(_page, request), script => _page?.Execute(script));
        _screen.Failed += error => _queue.Add(() => Fail(error));
        _screen.Reported += _report;
        _pictures.Changed += _screen.MustLayOut;
        _webFonts.Changed += _screen.MustChooseFonts;
    }

    /// <summary>Raised when a page goes to another address: by a link, a form, a script or a redirect.</summary>
    public event Action<string>? AddressChanged;

    /// <summary>Raised when loading has got on, with a number from 0 to 100. 100 means that there is nothing left to wait for.</summary>
    public event Action<int>? ProgressChanged;

    /// <summary>Raised when a page can't be shown. The text says why, without queries.</summary>
    public event Action<string>? Failed;

    /// <summary>Raised for each message to the game: an address of its scheme, from a link, a script, a form or a redirect.</summary>
    public event Action<string>? MessageReceived;

    /// <summary>Raised when a script has something to tell the player. If it is a question, the action is what a yes leads to.</summary>
    public event Action<string, Action?>? Asked;

    /// <summary>Raised for faults of scripts and pictures, for the log.</summary>
    public event Action<string>? Reported;

    public string Address { get; private set; } = "about:blank";

    public string Title => _page?.Document.Title ?? "";

    public bool IsLoading => _progress < 100;

    /// <summary>Whether a new page is there, but not yet all of its pictures.</summary>
    public bool IsIncomplete => _progress is >= 90 and < 100;

    /// <summary>Whether something is on its way from another thread.</summary>
    public bool IsBusy => IsLoading || !_queue.IsEmpty || HasRequests || _pictures.IsLoading || _webFonts.IsLoading;

    /// <summary>A task that ends as soon as something is there for the next <see cref="Update"/>.</summary>
    public Task Arrival
    {
        get
        {
            var next = _queue.Arrival; // first, or what comes between the two looks would be missed
            return _queue.IsEmpty ? next : Task.CompletedTask;
        }
    }

    /// <summary>The picture of the page. It is another one after each change of size.</summary>
    public SKBitmap? Picture => _screen.Surface.Bitmap;

    /// <summary>A number that grows whenever <see cref="Picture"/> changes.</summary>
    public int Version => _screen.Surface.Version;

    /// <summary>The part of <see cref="Picture"/> that has changed since the last call.</summary>
    public SKRectI TakeChanges() => _screen.Surface.TakeChanges();

    /// <summary>The top and bottom of the view, as shares of the page's height.</summary>
    public (float Top, float Bottom) PartInView
    {
        get
        {
            var scroll = _screen.Scroll;
            float height = _screen.View.Height, position = Math.Min(scroll.Position, scroll.Most);
            return (position / (scroll.Most + height), (position + height) / (scroll.Most + height));
        }
    }

    /// <summary>Takes the player's mouse, fingers and keys.</summary>
    public PageInput Input => _input;

    /// <summary>Everything in view, for tests and helpers.</summary>
    public IEnumerable<PageElement> Elements => _screen.Root == null ? [] : PageElements.In(_screen.Root, _screen.View);

    internal bool HasRequests => Volatile.Read(ref _requests) > 0;

    internal PageScreen Screen => _screen;

    internal PageDocument? Page => _page;

    /// <summary>Makes the first page quick: the parts of the browser get ready on another thread.</summary>
    public static Task WarmUp() => Task.Run(PageWarmUp.Run);

    /// <summary>Names the game's servers. Pages from anywhere else can neither send messages nor use the player's session.</summary>
    public void Trust(params IEnumerable<string> servers) => _loader.Trust.SetServers(servers);

    /// <summary>Opens a page, runs a <c>javascript:</c> address in the current one, or hands a message to the game.</summary>
    /// <param name="form">Fields to post, escaped and joined as in an address.</param>
    /// <param name="mustSucceed">Whether an error status fails even if the server sends a page with it, and anything but a page, too.</param>
    public void Open(string address, string? form = null, bool mustSucceed = false)
    {
        if (Addresses.ScriptIn(address) is { } script)
        {
            _page?.Execute(script);
            return;
        }

        if (Addresses.IsMessage(address))
        {
            _queue.Add(() =>
            {
                Stop(); // there is no page to wait for
                GiveToGame(address);
            });
            return;
        }

        _hops = 0;
        BeginNavigation();
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target))
            _queue.Add(() => Fail(new PageException("This is no address of a page")));
        else if (string.IsNullOrEmpty(form))
            Load(new PageRequest(target, ForeignOrigin: null), mustSucceed);
        else
            Load(new PageRequest(target, ForeignOrigin: null) { Method = HttpMethod.Post, Body = Encoding.UTF8.GetBytes(form) }, mustSucceed);
    }

    /// <returns>Whether there is a page, and the script ran to its end there.</returns>
    public bool Execute(string script) => _page?.Execute(script) ?? false;

    /// <summary>Gives up what is being loaded; the page stays as it is.</summary>
    public void Stop()
    {
        BeginNavigation();
        _loading.Cancel();
        _loading = new CancellationTokenSource();
        _queue.Add(static () => { }); // nothing else may come that somebody waits for
        SetProgress(100);
    }

    public void ClearCache() => _pictures.Clear();

    /// <summary>Sets the size of the picture in pixels. The page is scaled to its width.</summary>
    public void Resize(int width, int height) => _screen.Resize(Math.Max(1, width), Math.Max(1, height));

    /// <summary>Brings the page up to date. Called once a step.</summary>
    public void Update(float seconds)
    {
        _page?.Run(seconds);
        _queue.Run(_report);
        _input.Update(seconds, IsLoading);
        _screen.Update(seconds, _input.IsHeld);
        _waited += seconds;
        if (_hasPieceArrived)
            Creep();
        if (_progress == 90 && (!_pictures.IsLoading && !_webFonts.IsLoading || _waited > SecondsForExtras))
            SetProgress(100);
        if (_input.IsHeld || !IsLoading && _waited > 1)
            _hops = 0;
    }

    public void Dispose()
    {
        _loading.Cancel();
        _page?.Dispose();
        _loader.Dispose();
        _screen.Dispose();
    }

    void GiveToGame(string message)
    {
        _isGivingMessage = true;
        try
        {
            MessageReceived?.Invoke(message);
        }
        finally
        {
            _isGivingMessage = false;
        }
    }

    /// <summary>Ends the say of earlier pages. What the game does at a page's own wish takes nothing from the page's further wishes.</summary>
    void BeginNavigation()
    {
        if (!_isGivingMessage)
            _navigationId++;
    }

    /// <summary>Moves the progress of a slow page on a little now and then, though not for ever: the page may have no end.</summary>
    void Creep()
    {
        _hasPieceArrived = false;
        if (_waited > 10 && _progress < 49)
            SetProgress(_progress + 3);
    }

    void SetProgress(int progress)
    {
        _progress = progress;
        _waited = 0;
        ProgressChanged?.Invoke(progress);
    }

    void Fail(Exception error)
    {
        SetProgress(100);
        Failed?.Invoke(error is PageException ? error.Message : $"{error.GetType().Name} in {error.TargetSite?.Name}");
    }

    void Report(Exception error) => Reported?.Invoke(Addresses.WithoutQueries(error.Message));
}
