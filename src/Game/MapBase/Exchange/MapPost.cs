namespace Orvo.MapBase;

/// <summary>One wish to tell the server how things stand. Its body is built when it is sent, and again at each retry.</summary>
sealed record MapPost
{
    /// <summary>The page variable with the address.</summary>
    public string UrlKey { get; init; } = "callback_status";

    /// <summary>Fields that are added to the body, as far as it has no such keys itself.</summary>
    public IReadOnlyDictionary<string, string>? Fields { get; init; }

    /// <summary>Whether a reply may say that the event or the session has ended. When it is off, any reply will do.</summary>
    public bool IsReplyChecked { get; init; } = true;

    /// <summary>Takes the accepted reply, while the record of steps is still whole.</summary>
    public Action<MapValues>? Apply { get; init; }

    /// <summary>Takes the accepted reply last of all. Unless another post waits, the board is free again by then.</summary>
    public Action<MapValues>? Then { get; init; }
}
