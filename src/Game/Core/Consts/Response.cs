namespace Orvo.Consts;

/// <summary>The numbers at which the classes of reply codes begin.</summary>
public enum Response
{
    Unknown = 0,
    Informational = 100,
    Success = 200,
    NeedUpdate = 300,
    Redirection = 301,
    ClientError = 400,
    ServerError = 500,
    Error = 503,
    Maintenance = 900,
}
