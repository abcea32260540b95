namespace Orvo.Core;

/// <summary>The ways in which a request can end.</summary>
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

    /// <summary>The request was given up, by a change of screen or by another one under its name.</summary>
    Canceled,
}
