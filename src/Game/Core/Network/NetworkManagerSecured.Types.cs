namespace Orvo.Network;

/// <summary>The types of which the queue is made.</summary>
public partial class NetworkManagerSecured
{
    public enum StatusType
    {
        Idle = 1,
        Busy = 2,
        Error = 4,
        TimeOut = 8,
        Success = 16,
    }

    /// <summary>The speeds of the queue: so many requests run at once, from one on.</summary>
    public enum SpeedType
    {
        Low,
        Normal,
        High,
        VeryHigh,
    }

    public enum UserAgentType
    {
        Native,
        WebView,
    }

    sealed record Task(
        int Id,
        string Url,
        bool AutoRelease,
        string? Post,
        float TimeOut,
        Action<int, HttpExchange>? OnSuccess,
        Action<int>? OnError,
        Action<int>? OnTimeOut)
    {
        public bool FollowsTemporaryRedirects { get; init; }

        public float Time { get; set; }

        public StatusType Status { get; set; } = StatusType.Busy;

        public HttpExchange? Www { get; set; }

        /// <summary>The request's name in the log: without the query, which may hold secrets.</summary>
        public string Caption => $"{(Post == null ? "GET" : "POST")} {NetworkUtility.RemoveQuery(Url)}";

        public string Failure => Status == StatusType.TimeOut ? $"No reply within {TimeOut} seconds." : Www?.Error ?? $"Status {Www?.Reply?.Status}.";
    }
}
