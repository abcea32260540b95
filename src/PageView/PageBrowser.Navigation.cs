namespace Orvo.Pages;

using AngleSharp.Html.Dom;
using AngleSharp.Io;
using HttpMethod = System.Net.Http.HttpMethod;

/// <summary>This file: the way from one page to the next, and back.</summary>
public sealed partial class PageBrowser
{
    const int MostVisited = 50;

    /// <summary>The most pages that lead on by themselves without a second's rest. More of them go in a circle.</summary>
    const int MostHops = 20;

    /// <summary>The most bytes of a page. The deck editor's names all cards of a player, and some have thousands.</summary>
    const int MostPageBytes = 32 << 20;

    readonly List<PageRequest> _visited = [];
    CancellationTokenSource _loading = new();

    /// <summary>The form whose answer is on the way.</summary>
    IHtmlFormElement? _sentForm;
    int _hops;

    /// <param name="steps">The number of pages, less than 0: there is no way forward.</param>
    void Go(int steps)
    {
        int target = _visited.Count - 1 + steps;
        if (steps > 0 || target < 0 || target >= _visited.Count)
            return;
        var request = _visited[target];
        _visited.RemoveRange(target, _visited.Count - target);
        Load(request);
    }

    async void Load(PageRequest request, bool mustSucceed = false)
    {
        _loading.Cancel();
        _loading = new CancellationTokenSource();
        var cancel = _loading.Token;
        int number = _pictures.Restart(), navigationId = _navigationId;
        _webFonts.Restart();
        _alerts = 0;
        _sentForm = null;
        SetProgress(10);
        try
        {
            var watched = request with { IsNavigation = true, MostBytes = MostPageBytes, PieceArrived = () => _hasPieceArrived = true };
            var reply = await Task.Run(() => _loader.LoadAsync(watched, cancel), cancel).ConfigureAwait(false);
            if (reply.Message != null)
            {
                Later(() =>
                {
                    SetProgress(100);
                    _screen.MustLayOut(); // the page stays, and needs the pictures that were given up
                    GiveToGame(reply.Message);
                });
                return;
            }

            bool isError = (int)reply.Status >= 400;
            if (mustSucceed && (isError || !reply.IsPage))
                throw Useless(reply);
            Later(() => SetProgress(50));
            var page = await PageDocument.LoadAsync(reply, this, navigationId, cancel).ConfigureAwait(false);
            if (page.IsBlank || (isError && !page.CanLeadOn))
            {
                page.Dispose();
                throw Useless(reply); // the player would be left without a way on
            }

            _queue.Add(() =>
            {
                if (cancel.IsCancellationRequested)
                    page.Dispose();
                else
                    Show(page, reply.AskedBy, number);
            });
        }
        catch (Exception e) when (!cancel.IsCancellationRequested)
        {
            Later(() => Fail(e));
        }
        catch (Exception)
        {
            // The player went elsewhere meanwhile, or the game is over.
        }

        void Later(Action action) => _queue.Add(() =>
        {
            if (!cancel.IsCancellationRequested)
                action();
        });
    }

    static PageException Useless(PageReply reply) => new($"{Addresses.WithoutQuery(reply.Address)} has nothing to show (status {(int)reply.Status})");

    /// <param name="askedBy">The foreign origin that has led here: coming back must not give its request the player's session.</param>
    void Show(PageDocument page, string? askedBy, int number)
    {
        if (_visited is [.., var last])
            _visited[^1] = last with { Scroll = _screen.Scroll.Position };
        string path = new Uri(page.Address).AbsolutePath;
        float? before = _visited.FindLast(request => request.Address.AbsolutePath == path)?.Scroll;

        // The way back never sends a form again.
        _visited.Add(new PageRequest(new Uri(page.Address), askedBy));
        if (_visited.Count > MostVisited)
            _visited.RemoveAt(0);
        _input.FinishComposing(); // as long as there is a field for it
        _page?.Dispose();
        _page = page;
        _sentForm = null;
        Address = page.Address;
        _input.Reset(page.Document);
        _webFonts.ForeignOrigin = page.ForeignOrigin;
        page.ShowOn(_screen);
        SetProgress(90);
        _screen.LayOut();
        _pictures.Trim(number);
        if (new Uri(page.Address).Fragment is { Length: > 1 } fragment)
            _input.ScrollTo(fragment[1..], before);
    }

    /// <summary>Goes where a page wants to go.</summary>
    void Follow(PageDocument? from, DocumentRequest request)
    {
        string target = request.Target.Href;
        if (Addresses.IsMessage(target))
        {
            if (from?.ForeignOrigin is { } origin)
                Report(new PageException($"{origin} is not the game's server, and may not send it messages"));
            else
                GiveToGame(target);
            return;
        }

        if (from != null && request.Method == AngleSharp.Io.HttpMethod.Get
            && target.Split('#', 2) is [var page, var place] && page == Addresses.WithoutFragment(from.Address))
        {
            if (from == _page)
            {
                from.Document.Location.Hash = place;
                _input.ScrollTo(place);
            }

            return;
        }

        if (!Uri.TryCreate(target, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https" or "file"))
        {
            Report(new PageException($"Nothing opens \"{request.Target.Scheme}:\""));
            return;
        }

        var form = request.Source as IHtmlFormElement;
        if (form != null && form == _sentForm && IsLoading)
            return; // a second click must not do again what the first has begun

        if (++_hops > MostHops)
        {
            Stop();
            Fail(new PageException($"{Addresses.WithoutQuery(address)} leads on in a circle"));
            return;
        }

        using var body = new MemoryStream();
        request.Body?.CopyTo(body);
        AddressChanged?.Invoke(from?.ForeignOrigin == null ? target : _loader.Trust.WithoutSession(address).AbsoluteUri);
        Load(new PageRequest(address, from?.ForeignOrigin)
        {
            Method = HttpMethod.Parse(request.Method.ToString()),
            Body = body.Length > 0 ? body.ToArray() : null,
            BodyType = request.MimeType ?? "application/x-www-form-urlencoded",
            Headers = new Dictionary<string, string> { ["Referer"] = Addresses.Referrer(from?.Address ?? "", address) },
        });
        _sentForm = form;
    }
}
