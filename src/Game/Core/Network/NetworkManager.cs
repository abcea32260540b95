namespace Orvo.Core;

using Orvo.Network;

/// <summary>
/// Keeps one request for each name: a screen asks under a name, looks at it each step, reads the reply, and resets the name.
/// It also knows the player's session, which every address carries.
/// </summary>
public static class NetworkManager
{
    public enum Status
    {
        Error = -9,
        TimeOut = -1,
        NoAccess = 0,
        Access = 1,
        Finished = 2,
    }

    public static string SessionID
    {
        get => State.SessionID;
        set
        {
            World.Current.Log.KeepSecret(value);
            State.SessionID = value;
        }
    }

    public static string UserID
    {
        get => State.UserID;
        set => State.UserID = value;
    }

    public static string UserAgent => NetworkManagerSecured.Instance.UserAgent;

    static Modes State => World.The<Modes>();

    public static string GetBaseServer(bool isSecure) => NetworkManagerSecured.Instance.GetBaseServer(isSecure);

    /// <summary>Makes the full address of a server path, with the session.</summary>
    public static string GetUri(string? url, IReadOnlyDictionary<string, string>? query = null, bool isSecure = false)
    {
        string address = GetBaseServer(isSecure);
        if (!string.IsNullOrEmpty(url))
            address += NetworkUtility.AddQuery(url, query);

        var session = new OrderedDictionary<string, string>();
        if (!string.IsNullOrEmpty(SessionID))
            session["PHPSESSID"] = SessionID;
        if (!string.IsNullOrEmpty(UserID))
            session["opensocial_viewer_id"] = UserID;
        return NetworkUtility.AddQuery(address, session);
    }

    /// <summary>Whether an address is one of the game server's: the same scheme, host and port.</summary>
    public static bool IsOnServer(string url, bool isSecure = false) => Uri.TryCreate(url, UriKind.Absolute, out var address)
        && Uri.TryCreate(GetBaseServer(isSecure), UriKind.Absolute, out var server)
        && Uri.Compare(address, server, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;

    /// <summary>Sends a request without a form. Does nothing while the name is taken.</summary>
    public static void RequestHttp(string mode, string url, IReadOnlyDictionary<string, string>? query = null, int timeOut = 60) =>
        RequestPostHttp(mode, NetworkUtility.AddQuery(url, query), postData: null, timeOut);

    /// <summary>Sends a request with a form. Does nothing while the name is taken.</summary>
    public static void RequestPostHttp(
        string mode, string url, IReadOnlyDictionary<string, string>? postData, int timeOut = 60, bool followsTemporaryRedirects = true)
    {
        if (!State.ManagerAdapter.ContainsKey(mode))
        {
            State.ManagerAdapter[mode] = NetworkManagerSecured.Instance.Request(
                url, autoRelease: false, postData, timeOut: timeOut, followsTemporaryRedirects: followsTemporaryRedirects);
        }
    }

    public static Status CheckWwwAccessMode(string mode)
    {
        if (!State.ManagerAdapter.TryGetValue(mode, out int id))
            return Status.NoAccess;
        return NetworkManagerSecured.Instance.GetStatus(id) switch
        {
            NetworkManagerSecured.StatusType.Busy => Status.Access,
            NetworkManagerSecured.StatusType.Error => Status.Error,
            NetworkManagerSecured.StatusType.TimeOut => Status.TimeOut,
            NetworkManagerSecured.StatusType.Success => Status.Finished,
            _ => Status.NoAccess,
        };
    }

    public static HttpExchange? GetWwwData(string mode) =>
        State.ManagerAdapter.TryGetValue(mode, out int id) ? NetworkManagerSecured.Instance.GetWww(id) : null;

    public static void ResetRequest(string mode)
    {
        if (State.ManagerAdapter.Remove(mode, out int id))
            NetworkManagerSecured.Instance.Release(id);
    }

    public static void ResetAllRequest()
    {
        foreach (int id in State.ManagerAdapter.Values)
            NetworkManagerSecured.Instance.Release(id);
        State.ManagerAdapter.Clear();
    }

    sealed class Modes
    {
        /// <summary>The numbers of the requests, by name.</summary>
        public Dictionary<string, int> ManagerAdapter { get; } = [];

        public string SessionID { get; set; } = "";
        public string UserID { get; set; } = "";
    }
}
