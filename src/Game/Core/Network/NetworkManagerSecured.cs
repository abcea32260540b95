namespace Orvo.Network;

/// <summary>
/// The one queue of requests to servers: few at a time, first in, first out. Who asks gets a number, then either is called
/// back or looks at the status each step, and releases the request when the reply has been read.
/// </summary>
public sealed partial class NetworkManagerSecured : Component
{
    public const float DefaultTimeOut = 60;

    readonly List<Task> _allTasks = [], _reservedTasks = [], _processedTasks = [];
    int _maxConnection = 2, _lastId;

    public static NetworkManagerSecured Instance => World.The<NetworkManagerSecured>();

    public string UserAgent => GetUserAgent(UserAgentType.Native);

    public string WebViewUserAgent => GetUserAgent(UserAgentType.WebView);

    public SpeedType Speed
    {
        get => (SpeedType)(_maxConnection - 1);
        set => _maxConnection = (int)value + 1;
    }

    /// <param name="post">The fields of a form. Without them it is a GET.</param>
    /// <param name="timeOut">The seconds after which it is given up, waiting for a connection included. Negative for never.</param>
    /// <param name="followsTemporaryRedirects">Goes where a status of 307 leads. Otherwise that is the reply.</param>
    public int Request(
        string url,
        bool autoRelease = true,
        IReadOnlyDictionary<string, string>? post = null,
        Action<int, HttpExchange>? onSuccess = null,
        Action<int>? onError = null,
        Action<int>? onTimeOut = null,
        float timeOut = DefaultTimeOut,
        bool followsTemporaryRedirects = true)
    {
        var task = new Task(++_lastId, url, autoRelease, post == null ? null : NetworkUtility.ToForm(post), timeOut, onSuccess, onError, onTimeOut)
        {
            FollowsTemporaryRedirects = followsTemporaryRedirects,
        };
        _allTasks.Add(task);
        _reservedTasks.Add(task);
        return task.Id;
    }

    /// <summary>Sends a request that is called back in one place, however it ends.</summary>
    /// <param name="onEnd">Gets the request's number, the reply, and the way in which it has ended. Only a success has a reply.</param>
    /// <param name="autoRelease">Whether a change of screen gives it up.</param>
    public int Ask(
        string url, IReadOnlyDictionary<string, string>? post, Action<int, HttpReply?, RequestOutcome> onEnd, bool autoRelease = true) => Request(
            url,
            autoRelease,
            post,
            (id, www) => onEnd(id, www.Reply, RequestOutcome.Success),
            id => onEnd(id, null, RequestOutcome.NoConnection),
            id => onEnd(id, null, RequestOutcome.TimeOut));

    /// <returns><see cref="StatusType.Idle"/> for a request that was never made or has been released.</returns>
    public StatusType GetStatus(int id) => Find(id)?.Status ?? StatusType.Idle;

    public bool HasRequested(int id) => Find(id) != null;

    /// <summary>Finds the exchange with the server, under way or over. Null while the request waits for a connection.</summary>
    public HttpExchange? GetWww(int id) => Find(id)?.Www;

    public void Release(int id)
    {
        if (Find(id) is { } task)
            Release(task);
    }

    public string GetUserAgent(UserAgentType type)
    {
        string kind = type == UserAgentType.Native ? "n" : "w";
        return $"ORVO-U/{kind}/{SystemData.GetVersionName()}/[{Environment.OSVersion.VersionString}]/[{SystemData.GetDeviceName()}]";
    }

    protected override void OnCreated() => World.Scenes.Loaded += ReleaseOfLastScene;

    protected override void OnDestroyed() => World.Scenes.Loaded -= ReleaseOfLastScene;

    protected override void OnUpdate()
    {
        UpdateTime();
        UpdateProcessedTask();
        UpdateFinishedTask();
    }

    void UpdateTime()
    {
        foreach (var task in _reservedTasks)
            task.Time += Clock.RealDelta;
        foreach (var task in _processedTasks)
            task.Time += Clock.RealDelta;
    }

    void UpdateProcessedTask()
    {
        while (_processedTasks.Count < _maxConnection && _reservedTasks.Count > 0)
            ProcessTask(_reservedTasks[0]);
    }

    void ProcessTask(Task task)
    {
        task.Www = World.The<Http>().Send(task.Url, task.Post, UserAgent, task.FollowsTemporaryRedirects);
        _reservedTasks.Remove(task);
        _processedTasks.Add(task);
        World.Log.Note("request", task.Caption, NetworkUtility.FieldsForLog(task.Url, task.Post));
    }

    void UpdateFinishedTask()
    {
        for (int i = 0; i < _processedTasks.Count;)
        {
            var task = _processedTasks[i];
            if (OutcomeOf(task) is not { } status)
            {
                i++;
                continue;
            }

            FinishTask(task, status);
            i = 0; // callbacks may have released others
        }
    }

    /// <returns>Null while it is under way.</returns>
    static StatusType? OutcomeOf(Task task) => task switch
    {
        { TimeOut: >= 0 } when task.Time >= task.TimeOut => StatusType.TimeOut,
        { Www: null } => StatusType.Error,
        { Www.IsCompleted: false } => null,
        { Www: { Error: null, Reply.Status: < 400 } } => StatusType.Success,
        _ => StatusType.Error,
    };

    void FinishTask(Task task, StatusType status)
    {
        task.Status = status;
        _processedTasks.Remove(task);
        if (status != StatusType.Success)
        {
            World.Log.Warning($"{task.Caption} has failed: {task.Failure}");
            NoteFailure(task);
        }

        switch (status)
        {
            case StatusType.Success: task.OnSuccess?.Invoke(task.Id, task.Www!); break;
            case StatusType.TimeOut: task.OnTimeOut?.Invoke(task.Id); break;
            default: task.OnError?.Invoke(task.Id); break;
        }
    }

    void Release(Task task)
    {
        task.Www?.Abort();
        _allTasks.Remove(task);
        _reservedTasks.Remove(task);
        _processedTasks.Remove(task);
    }

    void ReleaseOfLastScene(string scene)
    {
        foreach (var task in _allTasks.ToArray())
        {
            if (task.AutoRelease)
                Release(task);
        }
    }

    Task? Find(int id)
    {
        foreach (var task in _allTasks)
        {
            if (task.Id == id)
                return task;
        }

        return null;
    }
}
