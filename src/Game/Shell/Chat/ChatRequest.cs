namespace Orvo.Chats;

using Orvo.Network;

/// <summary>
/// A question to the server about the chat. It goes past the queue of requests: the chat goes on whatever screens ask for
/// and give up.
/// </summary>
sealed class ChatRequest : IEnding
{
    const double TimeoutSeconds = 60;

    readonly Clock _clock = World.Current.Clock;
    readonly HttpExchange _exchange;
    readonly double _end;

    public ChatRequest(string path, string userAgent, OrderedDictionary<string, string> form)
    {
        string url = NetworkManager.GetUri(path), post = NetworkUtility.ToForm(form);
        _exchange = World.The<Http>().Send(url, post, userAgent);
        World.Current.Log.Note("request", $"POST {NetworkUtility.RemoveQuery(url)}", NetworkUtility.FieldsForLog(url, post));
        _end = _clock.RealTime + TimeoutSeconds;
    }

    public bool IsCompleted => _exchange.IsCompleted || _clock.RealTime >= _end;

    /// <summary>The reason for which the server has refused it, if it has given one.</summary>
    public string? Complaint => NetworkManagerSecured.ComplaintOf(_exchange.Reply);

    /// <summary>Takes the answer. It is empty when the server is away, too slow, or speaks nonsense.</summary>
    public Json Take()
    {
        if (!_exchange.IsCompleted)
            _exchange.Abort();
        return _exchange.Reply is { Status: < 400 } reply && Json.TryRead(reply.Text, out var json) ? json : default;
    }
}
