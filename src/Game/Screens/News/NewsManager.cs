namespace Orvo.News;

using System.Globalization;

/// <summary>
/// The news of the game: a list, and the text of the chosen one. This file: what is asked of the server. One question is
/// asked at a time, and of those that come meanwhile the last one counts.
/// </summary>
public sealed partial class NewsManager : Component
{
    const string urlMainApi = "api/news/getNewsJson";
    const int succeededCode = 200;

    /// <summary>The number that stands for the list, in place of an item's.</summary>
    const int TheList = -1;

    /// <summary>Whether the list is fetched at once. Otherwise it waits for <see cref="Process"/>.</summary>
    public bool processOnStart = true;

    /// <summary>The number of items that are asked for.</summary>
    public int limit = 10;

    public readonly Event onElementWasLoaded = new(), onErrorWithLoadingAll = new(), onErrorWithLoadingElement = new();

    /// <summary>Items that have been read, by number.</summary>
    readonly Dictionary<int, Json> jsons = [];

    readonly OrderedDictionary<string, string> queries = [];
    bool startable, available;
    Routine? getJsonWorker;

    /// <summary>Whether the first list has come, or has failed for good.</summary>
    bool _hasBegun;

    /// <summary>The item that is asked for next, or <see cref="TheList"/>.</summary>
    int? _wanted;

    /// <summary>The number of items that are asked for. It counts only before the panel starts.</summary>
    public int Limit { get => limit; set => limit = value; }

    /// <summary>Raised when an item is there.</summary>
    public Event OnElementWasLoaded => onElementWasLoaded;

    /// <summary>Raised when the list can't be loaded: nothing more comes.</summary>
    public Event OnErrorWithLoadingAll => onErrorWithLoadingAll;

    /// <summary>Raised when one item can't be loaded; the list goes on.</summary>
    public Event OnErrorWithLoadingElement => onErrorWithLoadingElement;

    /// <summary>Fetches the list, for the first time or again.</summary>
    [Callable]
    public void Process()
    {
        startable = true;
        Reflesh();
    }

    [Callable]
    public void Reflesh() => getJson(TheList, useCache: false);

    protected override void OnCreated()
    {
        startable = processOnStart;
        _title = new TitleScroll(this, textMainTitle);
    }

    /// <summary>Begins, or begins anew: routines end when the panel is switched off, so one that was hidden too early has no list yet.</summary>
    protected override void OnEnabled()
    {
        _title.stopText();
        ShowSpinner(false);
        if (!_hasBegun)
            StartRoutine(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        while (!startable)
            yield return Wait.Step;
        queries["isApp"] = "true";
        queries["limit"] = limit.ToString(CultureInfo.InvariantCulture);
        queries["ln"] = SystemData.GetLanguage();
        newsElement.Object.IsActive = false;
        scrollbarMainContent.Position = 1;
        yield return Controller.ProcessingEnd;
        available = true;
        Reflesh();
    }

    void getJson(int id, bool useCache)
    {
        if (!available)
            return;
        if (!useCache)
            jsons.Clear();
        _wanted = id;
        if (getJsonWorker is not { IsCompleted: false })
            getJsonWorker = StartRoutine(Fetch());
    }

    IEnumerator<Wait> Fetch()
    {
        ShowSpinner(true);
        while (available && _wanted is { } id)
        {
            _wanted = null;
            if (!jsons.TryGetValue(id, out var result))
            {
                var request = ServerRequest.Get(urlMainApi, NetworkManager.GetUri(urlMainApi), QueryFor(id));
                yield return Wait.Until(request);
                result = request.TryReadJson(out var reply) && reply["code"].Int == succeededCode ? reply["result"] : default;
            }

            if (id == TheList)
                TakeList(result);
            else
                TakeItem(id, result);
        }

        ShowSpinner(false);
    }

    OrderedDictionary<string, string> QueryFor(int id) =>
        id == TheList ? queries : new(queries) { ["id"] = id.ToString(CultureInfo.InvariantCulture) };

    void TakeList(Json list)
    {
        _hasBegun = true;
        if (list.IsList)
            setElements(list);
        else
            onError(TheList);
    }

    void TakeItem(int id, Json item)
    {
        if (item.IsObject)
            jsons[id] = item;
        if (_wanted is not (null or TheList))
            return; // the player has chosen another one meanwhile
        if (!item.IsObject)
        {
            onError(id);
            return;
        }

        onElementWasLoaded.Raise();
        setMainContent(item);
    }

    void onError(int id)
    {
        if (id != TheList)
        {
            onErrorWithLoadingElement.Raise();
            return;
        }

        available = false;
        _title.stopText();
        onErrorWithLoadingAll.Raise();
    }
}
