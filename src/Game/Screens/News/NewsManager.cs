namespace Orvo.News;

using System.Globalization;
using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Shell;

/// <summary>
/// The news of the game: a list, and the text of the chosen one. This file: what is asked of the server. One question is
/// asked at a time, and of those that come meanwhile the last one counts.
/// </summary>
public sealed partial class NewsManager : Component
{
    const string urlMainApi = "api/news/getNewsJson";
    const int TheList = -1;

    /// <summary>Off: it waits for <see cref="Process"/>.</summary>
    public bool processOnStart = true;

    /// <summary>How many items are asked for.</summary>
    public int limit = 10;

    /// <summary>An item is there.</summary>
    public readonly Event onElementWasLoaded = new();

    /// <summary>The list can't be loaded: nothing more comes.</summary>
    public readonly Event onErrorWithLoadingAll = new();

    /// <summary>One item can't be loaded; the list goes on.</summary>
    public readonly Event onErrorWithLoadingElement = new();

    /// <summary>Items that have been read, by number.</summary>
    readonly Dictionary<int, Json> jsons = [];

    bool startable, available, _hasList, _hasFailed, _isAsking;
    int? _wanted;

    /// <summary>Fetches the list, for the first time or again.</summary>
    public void Process()
    {
        startable = true;
        Reflesh();
    }

    [Callable]
    public void Reflesh() => getJson(TheList);

    protected override void OnCreated() => startable = processOnStart;

    protected override void OnEnabled()
    {
        _title = new TitleScroll(this, textMainTitle);
        _isAsking = false; // what was under way has ended with the panel
        ShowSpinner(false);
        if (!_hasList && !_hasFailed)
            StartRoutine(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        while (!startable)
            yield return Wait.Step;
        newsElement.Object.IsActive = false;
        scrollbarMainContent.Position = 1;
        while (Controller.ProcessingState != Dialog.StateType.Idle)
            yield return Wait.Step;
        available = true;
        getJson(TheList);
    }

    void getJson(int id)
    {
        if (!available)
            return;
        _wanted = id;
        if (!_isAsking)
            StartRoutine(Ask());
    }

    IEnumerator<Wait> Ask()
    {
        _isAsking = true;
        ShowSpinner(true);
        while (_wanted is { } id)
        {
            _wanted = null;
            if (!jsons.TryGetValue(id, out var result))
            {
                NetworkManager.ResetRequest(urlMainApi);
                NetworkManager.RequestHttp(urlMainApi, NetworkManager.GetUri(urlMainApi), QueryFor(id));
                while (NetworkManager.CheckWwwAccessMode(urlMainApi) == NetworkManager.Status.Access)
                    yield return Wait.Step;
                result = ReadReply();
                NetworkManager.ResetRequest(urlMainApi);
            }

            Take(id, result);
        }

        ShowSpinner(false);
        _isAsking = false;
    }

    OrderedDictionary<string, string> QueryFor(int id)
    {
        var query = new OrderedDictionary<string, string>
        {
            ["isApp"] = "true",
            ["limit"] = limit.ToString(CultureInfo.InvariantCulture),
            ["ln"] = SystemData.GetLanguage(),
        };
        if (id != TheList)
            query["id"] = id.ToString(CultureInfo.InvariantCulture);
        return query;
    }

    /// <returns>Nothing when the server has refused or can't be reached.</returns>
    static Json ReadReply() => NetworkManager.CheckWwwAccessMode(urlMainApi) == NetworkManager.Status.Finished
        && Json.TryRead(NetworkManager.GetWwwData(urlMainApi)!.Reply!.Text, out var reply) && reply["code"].Whole == 200
        ? reply["result"]
        : default;

    void Take(int id, Json result)
    {
        if (id == TheList && result.Value is List<object?>)
        {
            _hasList = true;
            jsons.Clear();
            setElements(result);
        }
        else if (id == TheList)
        {
            (available, _hasFailed, _wanted) = (false, true, null);
            _title.Reset();
            onErrorWithLoadingAll.Raise();
        }
        else if (result.Value is OrderedDictionary<string, object?>)
        {
            jsons[id] = result;
            if (_wanted != null)
                return;
            onElementWasLoaded.Raise();
            setMainContent(result);
        }
        else if (_wanted == null)
        {
            onErrorWithLoadingElement.Raise();
        }
    }
}
