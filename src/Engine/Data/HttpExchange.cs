namespace Orvo.Engine;
/// <summary>A request under way, and then its outcome.</summary>
public sealed class HttpExchange : IEnding
{
    readonly CancellationTokenSource _abort = new();

    public bool IsCompleted { get; private set; }

    /// <summary>The reason why there is no reply. Null while it is under way and when there is one, also with a status that tells of an error.</summary>
    public string? Error { get; private set; }

    public HttpReply? Reply { get; private set; }

    /// <summary>The share of the reply that has come, from 0 to 1. It stays 0 unless the server says how much to expect.</summary>
    public float Progress { get; internal set; }

    internal CancellationToken Aborted => _abort.Token;

    /// <summary>Ends the request. Whatever the server answers is dropped.</summary>
    public void Abort()
    {
        IsCompleted = true;
        Error ??= "Aborted.";
        _abort.Cancel();
    }

    internal void Finish(HttpReply reply)
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        Reply = reply;
    }

    internal void Fail(string error)
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        Error = error;
    }
}
