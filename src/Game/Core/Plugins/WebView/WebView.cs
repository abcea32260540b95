namespace Orvo.Core;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Orvo.Network;
using Orvo.Pages;
using SkiaSharp;

/// <summary>Shows server pages on a part of the screen. Places and sizes are in pixels from the screen's upper left corner.</summary>
public abstract class WebView : Component
{
    PageBrowser? _browser;
    PageSurfaceView _surface = null!;
    bool _isAwaited;

    /// <summary>Called with every address that is opened.</summary>
    public Action<string>? OnUrlChanged { get; set; }

    /// <summary>Called with the progress of a load in percent. At 100 it is finished.</summary>
    public Action<int>? OnProgressChanged { get; set; }

    public Action? OnReceivedError { get; set; }

    /// <summary>Called when a script has something to tell the player. If it is a question, the action is what a yes leads to.</summary>
    public Action<string, Action?>? OnAsked { get; set; }

    public string UserAgent { get; private set; } = "";

    /// <summary>Whether pages are shown by another kind of view, which only some phones have.</summary>
    public bool UseWKWebView => false;

    /// <summary>The address of the page, without the query, which may hold secrets.</summary>
    public string Address => NetworkUtility.RemoveQuery(_browser?.Address ?? "");

    public bool Visible
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>The brightness of its picture while it is not visible, behind something else. 0 is not at all.</summary>
    public float Afterglow
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public Vector2 Position
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Place();
        }
    }

    public Vector2 Size
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Place();
        }
    }

    /// <summary>The things that can be read and pressed in the page, with their places in the window.</summary>
    internal IEnumerable<PageElement> Elements => Visible ? _surface.Elements : [];

    static Vector2 ScreenSize => new(World.The<Display>().Layout.Area.Width, World.The<Display>().Layout.Area.Height);

    /// <param name="post">The fields of a form to post.</param>
    /// <param name="mustSucceed">Counts an error status as a failed load, even if a page comes with it.</param>
    public void LoadUrl(string url, IReadOnlyDictionary<string, string>? post = null, bool mustSucceed = false)
    {
        if (!IsReady(out var browser))
            return;
        string? form = post is { Count: > 0 } ? NetworkUtility.ToForm(post) : null;
        World.Log.Note("page", NetworkUtility.RemoveQuery(url), NetworkUtility.FieldsForLog(url, form));
        browser.Trust(NetworkManager.GetBaseServer(isSecure: false), NetworkManager.GetBaseServer(isSecure: true)); // the check file may have moved them
        browser.Open(url, form, mustSucceed);
        if (!url.StartsWith("javascript:", StringComparison.Ordinal))
            OnUrlChanged?.Invoke(url);
    }

    /// <summary>Runs a script like <see cref="LoadUrl"/> with a <c>javascript:</c> address, for those who must know whether the page could do it.</summary>
    public bool TryRun(string script)
    {
        World.Log.Note("page", $"javascript:{script}");
        return IsReady(out var browser) && browser.Execute(script);
    }

    public void StopLoading()
    {
        if (IsReady(out var browser))
            browser.Stop();
    }

    public void ClearCache()
    {
        if (IsReady(out var browser))
            browser.ClearCache();
    }

    /// <summary>Places it by its distances to the edges of the screen.</summary>
    public void SetMargins(float left, float top, float right, float bottom)
    {
        Position = new Vector2(left, top);
        Size = ScreenSize - new Vector2(left + right, top + bottom);
    }

    public void GetMargins(out float left, out float top, out float right, out float bottom)
    {
        var rest = ScreenSize - Position - Size;
        left = Position.X;
        top = Position.Y;
        right = rest.X;
        bottom = rest.Y;
    }

    /// <summary>Copies the picture of a view that floats above the game. This one is drawn with everything else, so there is nothing to copy.</summary>
    public void Capture(Picture texture)
    {
    }

    public void OnUrlChangedCall(string url) => OnUrlChanged?.Invoke(url);

    /// <param name="progress">The progress in percent. Anything but a whole number is dropped.</param>
    public void OnProgressChangedCall(string progress)
    {
        if (int.TryParse(progress, CultureInfo.InvariantCulture, out int percent))
            OnProgressChanged?.Invoke(percent);
    }

    public void OnReceivedErrorCall(string detail)
    {
        World.Log.Warning($"A page can't be shown: {detail}");
        OnReceivedError?.Invoke();
    }

    protected void Init(string userAgent, bool isAccelerated, Action<string> receive)
    {
        UserAgent = userAgent;
        string folder = Path.Combine(World.The<Resources>().Folder, "Pages");
        var options = World.The<PageOptions>() with { UserAgent = userAgent, Folder = folder, IsAccelerated = isAccelerated };
        var browser = _browser = new PageBrowser(options);
        World.Log.Note("graphics", isAccelerated ? "pages are accelerated" : "pages are not accelerated");
        browser.MessageReceived += receive;
        browser.AddressChanged += OnUrlChangedCall;
        browser.ProgressChanged += progress => OnProgressChanged?.Invoke(progress);
        browser.Failed += OnReceivedErrorCall;
        browser.Asked += (text, agree) => OnAsked?.Invoke(text, agree);
        browser.Reported += fault => World.Log.Note("page", fault);

        var surface = new SceneObject("Page", Object) { IsActive = false };
        _surface = surface.Add<PageSurfaceView>();
        _surface.Browser = browser;
        Visible = false;
        Position = Vector2.Zero;
        Size = ScreenSize;
    }

    protected override void OnUpdate()
    {
        if (_browser is not { } browser)
            return;
        browser.Update(Clock.RealDelta);
        if (browser.IsBusy && !_isAwaited)
            Await(browser);
    }

    protected override void OnDestroyed() => _browser?.Dispose();

    /// <summary>Lets the virtual clock wait for pages, too.</summary>
    void Await(PageBrowser browser)
    {
        _isAwaited = true;
        var arrival = browser.Arrival; // asked for now: by the time another thread asks, the last thing may have come and gone
        World.Jobs.Run(() => arrival.ContinueWith(static _ => true, TaskScheduler.Default), (bool _) => _isAwaited = false);
    }

    void Place()
    {
        if (!IsReady(out var browser))
            return;
        float scale = World.The<Display>().Layout.Scale;
        // On whole pixels letters stay sharp. What that adds lies under the bars.
        var area = SKRectI.Ceiling(SKRect.Create(Position.X, Position.Y, Size.X, Size.Y), outwards: true);
        _surface.Object.Box!.Pin(new Vector2(0, 1), new Vector2(area.Left, -area.Top) / scale, new Vector2(area.Width, area.Height) / scale);
        browser.Resize(area.Width, area.Height);
    }

    void Show()
    {
        if (!IsReady(out _))
            return;
        _surface.Brightness = Visible ? 1 : Afterglow;
        _surface.Object.IsActive = _surface.Brightness > 0;
        _surface.TakesInput = Visible;
    }

    bool IsReady([NotNullWhen(true)] out PageBrowser? browser)
    {
        browser = _browser;
        if (browser == null)
            World.Log.Error("はじめにWebViewの初期化を行ってください.");
        return browser != null;
    }
}
