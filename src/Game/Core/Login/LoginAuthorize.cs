namespace Orvo.Login;

/// <summary>Signs in with the stored account.</summary>
public sealed class LoginAuthorize : LoginBase
{
    /// <summary>There is a new session that no page has been opened with yet.</summary>
    public bool IsUpdated { get; set; }
}
