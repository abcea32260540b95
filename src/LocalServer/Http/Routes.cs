namespace Orvo.Server;

delegate Reply Handler(Call call);

/// <summary>What the server answers, by method and path.</summary>
sealed class Routes
{
    readonly Dictionary<string, Route> _exact = [];
    readonly List<(string Start, Route Route)> _folders = [];

    /// <summary>Calls of the client's screens; they need a session.</summary>
    public void Get(string path, Handler handler) => Add("GET", path, new Route(handler, Caller.Player));

    public void Post(string path, Handler handler) => Add("POST", path, new Route(handler, Caller.Player));

    /// <summary>Calls that anybody may make.</summary>
    public void Open(string method, string path, Handler handler) => Add(method, path, new Route(handler, Caller.Anybody));

    /// <summary>Pages for players who have signed in; everybody else is sent to the title.</summary>
    public void Page(string path, Handler handler) => Add("GET", path, new Route(handler, Caller.Reader));

    /// <summary>Forms and buttons on those pages that change something.</summary>
    public void Submit(string path, Handler handler) => Add("POST", path, new Route(handler, Caller.Reader));

    /// <summary>Everything below a folder, for anybody.</summary>
    public void Folder(string start, Handler handler) => _folders.Add((start, new Route(handler, Caller.Anybody)));

    public Route? Find(string method, string path) =>
        _exact.GetValueOrDefault($"{(method == "HEAD" ? "GET" : method)} {path}")
        ?? _folders.FirstOrDefault(f => path.StartsWith(f.Start, StringComparison.Ordinal)).Route;

    void Add(string method, string path, Route route) => _exact.Add($"{method} {path}", route);
}

sealed record Route(Handler Handler, Caller Caller);

enum Caller
{
    Anybody,
    Player,
    Reader,
}
