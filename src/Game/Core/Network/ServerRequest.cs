namespace Orvo.Core;

/// <summary>A request under a name, for routines: wait for it, then read its reply once, which frees the name.</summary>
/// <example><code>
/// var request = ServerRequest.Post("Save", url, fields);
/// yield return Wait.Until(request);
/// if (!request.TryReadJson(out var reply))
///     Controller.OnError(request.Outcome);
/// </code></example>
sealed class ServerRequest : IEnding
{
    /// <summary>The most bytes of a reply. Lists of news and battle scripts need a fraction of it.</summary>
    const int LongestReply = 1 << 20;

    readonly string _mode;

    /// <summary>Sends a request. Another one that still runs under the name is given up: its reply belongs to another question.</summary>
    ServerRequest(string mode, string url, IReadOnlyDictionary<string, string>? fields, int timeOut)
    {
        _mode = mode;
        NetworkManager.ResetRequest(mode);
        NetworkManager.RequestPostHttp(mode, url, fields, timeOut);
    }

    public bool IsCompleted => NetworkManager.CheckWwwAccessMode(_mode) != NetworkManager.Status.Access;

    /// <summary>The way in which the request has ended, known once the reply has been read.</summary>
    public RequestOutcome Outcome { get; private set; }

    public static ServerRequest Get(string mode, string url, IReadOnlyDictionary<string, string>? query = null, int timeOut = 60) =>
        new(mode, Network.NetworkUtility.AddQuery(url, query), fields: null, timeOut);

    public static ServerRequest Post(string mode, string url, IReadOnlyDictionary<string, string> fields, int timeOut = 60) =>
        new(mode, url, fields, timeOut);

    /// <param name="text">The reply. Empty on failure; but an empty reply is no failure.</param>
    public bool TryReadText(out string text)
    {
        var reply = Take();
        text = Accept(reply?.Bytes.Length <= LongestReply) ? reply!.Text : "";
        return Outcome == RequestOutcome.Success;
    }

    /// <param name="reply">A JSON object; nothing on failure.</param>
    public bool TryReadJson(out Json reply)
    {
        reply = TryReadText(out string text) && Json.TryRead(text, out var json) && json.IsObject ? json : default;
        return Accept(reply.IsObject);
    }

    /// <param name="name">The name of the picture in logs and facts.</param>
    /// <returns>Null on failure, and when the reply is no picture.</returns>
    public Picture? ReadPicture(string name)
    {
        var picture = Take() is { } reply ? StoredPicture.From(name, reply.Bytes) : null;
        Accept(picture != null);
        return picture;
    }

    /// <returns>Null on failure.</returns>
    HttpReply? Take()
    {
        var reply = NetworkManager.GetWwwData(_mode)?.Reply;
        Outcome = NetworkManager.CheckWwwAccessMode(_mode) switch
        {
            NetworkManager.Status.Finished => RequestOutcome.Success,
            NetworkManager.Status.TimeOut => RequestOutcome.TimeOut,
            NetworkManager.Status.Error => reply == null ? RequestOutcome.NoConnection : RequestOutcome.HttpError,
            _ => RequestOutcome.Canceled,
        };
        NetworkManager.ResetRequest(_mode);
        return Outcome == RequestOutcome.Success ? reply : null;
    }

    bool Accept(bool isReadable)
    {
        if (Outcome == RequestOutcome.Success && !isReadable)
            Outcome = RequestOutcome.Unreadable;
        return Outcome == RequestOutcome.Success;
    }
}
