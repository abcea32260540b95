namespace Orvo.MapBase;

/// <summary>One wish to tell the server how things stand. Its body is built when it is sent, and again at each retry.</summary>
sealed record MapPost
{
    /// <summary>The page variable with the address.</summary>
    public string UrlKey { get; init; } = "callback_status";

    /// <summary>Added to the body, as far as it has no such keys itself.</summary>
    public IReadOnlyDictionary<string, string>? Fields { get; init; }

    /// <summary>Off: any reply will do, also one that says that the event or the session has ended.</summary>
    public bool IsReplyChecked { get; init; } = true;

    /// <summary>Gets the accepted reply while the step record is still whole.</summary>
    public Action<MapValues>? Apply { get; init; }

    /// <summary>Runs last. Unless another post waits, the board is free again by then.</summary>
    public Action<MapValues>? Then { get; init; }
}
