namespace Orvo.Server;

delegate Reply Handler(Call call);

/// <summary>What the server answers, by method and path.</summary>
sealed class Routes
{
    readonly Dictionary<string, Route> _exact = [];
    readonly List<(string Start, Route Route)> _folders = [];

    /// <summary>The area whose routes are being added.</summary>
    string _area = "";

    public static Routes Of(IEnumerable<Area> areas)
    {
        var routes = new Routes();
        foreach (var area in areas)
        {
            routes._area = area.Name;
            area.AddRoutes(routes);
        }
        return routes;
    }

    /// <summary>Calls of the client's screens; they need a session.</summary>
    /// <param name="stranger">Answers callers without one, in place of <c>{"code":503}</c>.</param>
    public void Get(string path, Handler handler, Handler? stranger = null) => Add("GET", path, handler, Caller.Player, stranger);

    /// <inheritdoc cref="Get"/>
    public void Post(string path, Handler handler, Handler? stranger = null) => Add("POST", path, handler, Caller.Player, stranger);

    /// <summary>Pages for players who have signed in; everybody else is sent to the title.</summary>
    public void Page(string path, Handler handler, Handler? stranger = null) => Add("GET", path, handler, Caller.Reader, stranger);

    /// <summary>Forms and buttons on those pages that change something.</summary>
    public void Submit(string path, Handler handler, Handler? stranger = null) => Add("POST", path, handler, Caller.Reader, stranger);

    /// <summary>Calls that anybody may make, signed in or not.</summary>
    public void Open(string method, string path, Handler handler) => Add(method, path, handler, Caller.Anybody);

    /// <summary>An answer that is the same for all and never looks at an account.</summary>
    public void Shared(string path, Handler handler) => Add("GET", path, handler, Caller.Nobody);

    /// <summary>Everything below a folder, the same for all.</summary>
    public void Folder(string start, Handler handler) => _folders.Add((start, new Route(handler, Caller.Nobody, _area)));

    public Route? Find(string method, string path) =>
        _exact.GetValueOrDefault($"{(method == "HEAD" ? "GET" : method)} {path}")
        ?? _folders.FirstOrDefault(f => path.StartsWith(f.Start, StringComparison.Ordinal)).Route;

    void Add(string method, string path, Handler handler, Caller caller, Handler? stranger = null) =>
        _exact.Add($"{method} {path}", new Route(handler, caller, _area, stranger));
}

sealed record Route(Handler Handler, Caller Caller, string Area, Handler? Stranger = null);

enum Caller
{
    Nobody,
    Anybody,
    Player,
    Reader,
}
