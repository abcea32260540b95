namespace Orvo.Core;

/// <summary>How a request has ended.</summary>
public enum RequestOutcome
{
    Pending,
    Success,
    NoConnection,
    TimeOut,

    /// <summary>The server has answered with a status of 400 or more.</summary>
    HttpError,

    /// <summary>The reply is too long, or not of the form that was asked for.</summary>
    Unreadable,

    /// <summary>It was given up, by a change of screen or by another request under its name.</summary>
    Canceled,
}
