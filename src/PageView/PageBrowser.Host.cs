namespace Orvo.Pages;

using AngleSharp.Io;

/// <summary>This file: what pages may ask of the browser.</summary>
public sealed partial class PageBrowser : IPageHost
{
    /// <summary>The number of alerts that a page may show without a click.</summary>
    const int MostAlerts = 3;

    int _alerts, _requests;
    bool _isConfirmed;

    PageLoader IPageHost.Loader => _loader;

    PagePictures IPageHost.Pictures => _pictures;

    SKSizeI IPageHost.Size => _screen.Size;

    void IPageHost.Follow(PageDocument from, DocumentRequest request) => _queue.Add(() =>
    {
        if (from == _page || from.NavigationId == _navigationId)
            Follow(from, request);
    });

    void IPageHost.Go(int steps) => _queue.Add(() => Go(steps));

    /// <summary>
    /// Answers <c>confirm</c>. A script can't wait for the player, so it hears a no; after a yes the click that led to the question is
    /// made again.
    /// </summary>
    bool IPageHost.Ask(string text, bool isQuestion)
    {
        if (isQuestion && _isConfirmed)
            return true;
        var repeat = _input.Repeat;
        if (repeat != null || _isConfirmed || ++_alerts <= MostAlerts)
            _queue.Add(() => Asked?.Invoke(text, isQuestion && repeat != null ? Confirm : null));
        return false;

        void Confirm()
        {
            _isConfirmed = true;
            repeat();
            _isConfirmed = false;
        }
    }

    void IPageHost.Await(Task request)
    {
        Interlocked.Increment(ref _requests);
        request.ContinueWith(_ => _queue.Add(() => Interlocked.Decrement(ref _requests)), TaskScheduler.Default);
    }

    void IPageHost.Report(Exception error) => _queue.Add(() => Report(error));
}
