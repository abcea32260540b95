namespace Orvo.MapBase;

using Orvo.Network;
using static Orvo.Localizations.Wording;

/// <summary>
/// The map's one line to the server, and its ways out. One post is in flight and the others wait their turn. A post that fails
/// stays first in line until the player retries or goes home, so no step is lost or sent out of order.
/// </summary>
abstract class MapNetworkManager : MapBase<MapManager>
{
    const string Mode = "map_status", HomeKey = "callback_ui_left";
    const int TimeOut = 60;

    /// <summary>The longest time for which a closed window stays for a server that doesn't answer.</summary>
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(2);

    readonly Queue<MapPost> _posts = [];
    bool _isSending, _isGoingHome;

    /// <summary>The number of tries that have failed since the last accepted post.</summary>
    public int retryCommunicationCount { get; private set; }

    /// <summary>The state of the last post: how it stands, or how it ended.</summary>
    public NetworkManager.Status CommunicationStatus { get; private set; }

    /// <summary>Whether a page is on its way; then nothing more is posted or loaded.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>The page variable with the address that takes steps without an answer to the player.</summary>
    protected virtual string KeepKey => "callback_status";

    /// <summary>Whether the goal's light has been seen first on this visit. Only a server that says so itself wants to know.</summary>
    protected bool HasFoundGoal => Page.Text("goal_seen") == "0" && mapManager.Map.Pieces.Any(static piece => piece is { IsLightSeen: true, IsVisible: false });

    /// <summary>Posts how things stand, and applies the reply as the mode does.</summary>
    public abstract void CallbackStatus();

    public void Post(MapPost post)
    {
        if (HasLeft)
            return;
        _posts.Enqueue(post);
        if (!_isSending)
            StartRoutine(SendNext());
    }

    /// <summary>Posts how things stand without applying the reply.</summary>
    public virtual void CallbackStatusNoAction() => Post(new MapPost());

    /// <summary>Acts once the server has accepted the last steps, however many tries that takes.</summary>
    public void CallbackNoActionEvent(Action action) => Post(new MapPost { Then = _ => action() });

    /// <summary>Loads the page that a variable names, once the server has accepted the last steps.</summary>
    public virtual void CallbackCommunication(string key) => CallbackNoActionEvent(() => CallbackNoCommunication(key));

    /// <summary>Loads the page that a variable names, at once.</summary>
    public void CallbackNoCommunication(string key)
    {
        if (!TryLeave())
            return;
        string url = GetUrl(key);
        if (url.Split("://") is ["http" or "https" or "file" or "vazidav", _, ..])
            Controller.LoadUrl(url);
        else
            MapController.GoHome($"The map's page has no address for '{key}'.");
    }

    public virtual void CallbackUiRight() => CallbackCommunication("callback_ui_right");

    public void CallbackEpEnd() => CallbackCommunication("callback_ep_end");

    public void CallbackBpEnd() => CallbackCommunication("callback_bp_end");

    public void CallbackGoalMap() => CallbackCommunication("callback_map_goal");

    public void CallbackGoalMapNegative() => CallbackCommunication("callback_map_goal_negative");

    public void CallbackPopupNegative() => CallbackCommunication("callback_popup_negative");

    public void CallbackPopupPositive() => CallbackCommunication("callback_popup_positive");

    public void CallbackTimeUp() => CallbackNoCommunication("callback_time_up");

    public string GetUrl(string key) => Page.Text(key) ?? "";

    protected virtual OrderedDictionary<string, string> GetCallbackStatusPostParam() =>
        StatusBody.Of(mapManager.MapParams, mapManager.MapPlayer.MovePoint, retryCommunicationCount, World.Random.Next(1, 1_000_000), Clock.Now);

    /// <summary>Goes home from the error dialog: one more try to save the steps, and out whatever comes of it.</summary>
    protected virtual void LeaveAfterError()
    {
        _isGoingHome = true;
        _posts.Clear();
        CallbackCommunication(HomeKey);
        StartRoutine(SendNext());
    }

    protected override void OnCreated() => World.The<Application>().Quitting += KeepSteps;

    protected override void OnDestroyed()
    {
        World.The<Application>().Quitting -= KeepSteps;
        NetworkManager.ResetRequest(Mode);
    }

    /// <summary>
    /// Saves the last steps when the player closes the window. There are no more steps of the game in which the queue of requests
    /// could work.
    /// </summary>
    void KeepSteps()
    {
        if (HasLeft || (mapManager.MapPlayer.MovePoint.Count < 2 && !HasFoundGoal))
            return;
        if (!_isSending && NetworkUtility.IsWebAddress(GetUrl(KeepKey)))
            World.The<Http>().Send(GetUrl(KeepKey), NetworkUtility.ToForm(BodyOf(new MapPost())), NetworkManager.UserAgent);
        World.Jobs.WaitForAll(LongestFarewell);
    }

    IEnumerator<Wait> SendNext()
    {
        _isSending = true;
        mapManager.MapUiManager.Connect();

        // A step that is under way belongs into this post.
        while (mapManager.MapPlayer.IsStepping)
            yield return Wait.Step;

        var post = _posts.Peek();
        if (!NetworkUtility.IsWebAddress(GetUrl(post.UrlKey)))
        {
            World.Log.Warning($"The map's page has no address for '{post.UrlKey}'.");
            Fail();
            yield break;
        }

        var request = ServerRequest.Post(Mode, GetUrl(post.UrlKey), BodyOf(post), TimeOut);
        CommunicationStatus = NetworkManager.Status.Access;
        yield return Wait.Until(request);
        CommunicationStatus = NetworkManager.CheckWwwAccessMode(Mode);
        if (GetWwwDic(request) is not { } reply)
            Fail();
        else if (!post.IsReplyChecked || (!CheckReloadFlag(reply) && !CheckEventEnd(reply)))
            Accept(_posts.Dequeue(), reply);
    }

    OrderedDictionary<string, string> BodyOf(MapPost post)
    {
        var body = GetCallbackStatusPostParam();
        foreach (var (key, value) in post.Fields ?? new Dictionary<string, string>())
            body.TryAdd(key, value);
        if (HasFoundGoal)
            body["goal_seen"] = "true";
        return body;
    }

    /// <returns>The values of the reply. Null when there is none, or nothing in it is a key with a value.</returns>
    MapValues? GetWwwDic(ServerRequest request) =>
        !isError(request, out string text) && MapValues.FromForm(text, World.Log.Warning) is { Count: > 0 } reply ? reply : null;

    /// <summary>Tells whether a reply failed. Markup counts as a failure: the error page of a proxy has equals signs too.</summary>
    static bool isError(ServerRequest request, out string text) => !request.TryReadText(out text) || text.TrimStart().StartsWith('<');

    void Accept(MapPost post, MapValues reply)
    {
        var state = mapManager.MapParams;
        post.Apply?.Invoke(reply);
        state.ExecCount = 1;
        state.MoneyHistory.Clear();
        mapManager.MapPlayer.MovePointClear();
        retryCommunicationCount = 0;
        _isSending = false;
        if (_posts.Count == 0)
            mapManager.MapUiManager.Disconnect();
        post.Then?.Invoke(reply);
        if (_posts.Count > 0 && !_isSending)
            StartRoutine(SendNext());
    }

    void Fail()
    {
        retryCommunicationCount++;
        if (_isGoingHome)
        {
            CallbackNoCommunication(HomeKey);
            return;
        }

        var home = Page.IsValidUi("is_valid_ui_left_button") ? new MapAnswer(Word("ui_left_button", "UNITY_CLIENT_HOME"), LeaveAfterError) : null;
        ShowError(new MapAnswer(Word("ui_retry", "UNITY_CLIENT_RETRY"), () => StartRoutine(SendNext())), home);
    }

    bool CheckReloadFlag(MapValues reply)
    {
        if (reply.Text("reload_flag") != "0")
            return false;
        ShowError(new MapAnswer(Localized("UNITY_CLIENT_TITLE"), () =>
        {
            if (TryLeave())
                Controller.LoadScene("Opening");
        }));
        return true;
    }

    bool CheckEventEnd(MapValues reply)
    {
        if (!MapUtil.GetBoolInDictionary("is_event_end", reply) && !mapManager.MapParams.IsEndEvent)
            return false;
        mapManager.MapUiManager.Error(
            reply.Text("event_end_header") ?? Localized("UNITY_CLIENT_ERROR"),
            reply.Text("event_end_text") ?? Localized("UNITY_CLIENT_ERROR_NETWORK_UNKNOWN"),
            new MapAnswer(Word("ui_event_end_text", "UNITY_CLIENT_OK"), () => CallbackNoCommunication("callback_event_end")));
        return true;
    }

    void ShowError(MapAnswer main, MapAnswer? other = null)
    {
        string message = Word("time_out_error_message", "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN").Replace(@"\\n", "\n").Replace(@"\n", "\n");
        mapManager.MapUiManager.Error(Word("time_out_retry_header", "UNITY_CLIENT_ERROR"), message, main, other);
    }

    bool TryLeave()
    {
        if (HasLeft)
            return false;
        HasLeft = true;
        StopRoutines();
        _posts.Clear();
        mapManager.MapUiManager.Connect();
        return true;
    }

    string Word(string pageKey, string ownKey) => Page.Text(pageKey) ?? Localized(ownKey);
}
