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

    /// <summary>Adds a call of the client's screens, which needs a session.</summary>
    /// <param name="stranger">Answers callers without one, in place of <c>{"code":503}</c>.</param>
    public void Get(string path, Handler handler, Handler? stranger = null) => Add("GET", path, handler, Caller.Player, stranger);

    /// <inheritdoc cref="Get"/>
    public void Post(string path, Handler handler, Handler? stranger = null) => Add("POST", path, handler, Caller.Player, stranger);

    /// <summary>Adds a page for players who have signed in. Everybody else is sent to the title.</summary>
    public void Page(string path, Handler handler, Handler? stranger = null) => Add("GET", path, handler, Caller.Reader, stranger);

    /// <summary>Adds what a form or a button on such a page calls to change something.</summary>
    public void Submit(string path, Handler handler, Handler? stranger = null) => Add("POST", path, handler, Caller.Reader, stranger);

    /// <summary>Adds a call that anybody may make, signed in or not.</summary>
    public void Open(string method, string path, Handler handler) => Add(method, path, handler, Caller.Anybody);

    /// <summary>Adds an answer that is the same for all and never looks at an account.</summary>
    public void Shared(string path, Handler handler) => Add("GET", path, handler, Caller.Nobody);

    /// <summary>Adds everything below a folder, the same for all.</summary>
    public void Folder(string start, Handler handler) => _folders.Add((start, new Route(handler, Caller.Nobody, _area)));

    public Route? Find(string method, string path) =>
        _exact.GetValueOrDefault($"{(method == "HEAD" ? "GET" : method)} {path}")
        ?? _folders.FirstOrDefault(f => path.StartsWith(f.Start, StringComparison.Ordinal)).Route;

    void Add(string method, string path, Handler handler, Caller caller, Handler? stranger = null) =>
        _exact.Add($"{method} {path}", new Route(handler, caller, _area, stranger));
}

sealed record Route(Handler Handler, Caller Caller, string Area, Handler? Stranger = null);

/// <summary>Whom a route answers.</summary>
enum Caller
{
    /// <summary>Nobody in particular: who is calling is not even looked up.</summary>
    Nobody,

    /// <summary>Anybody, signed in or not.</summary>
    Anybody,

    /// <summary>A screen of the game, for a player who has signed in.</summary>
    Player,

    /// <summary>A player who has signed in and reads a page.</summary>
    Reader,
}
