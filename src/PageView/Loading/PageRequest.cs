namespace Orvo.Pages;

using System.Net.Http;

/// <summary>What to ask a server for.</summary>
sealed record PageRequest(Uri Address)
{
    public HttpMethod Method { get; init; } = HttpMethod.Get;

    public byte[]? Body { get; init; }

    public string BodyType { get; init; } = "application/x-www-form-urlencoded";

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Replies that are longer are refused.</summary>
    public int MostBytes { get; init; } = 4 << 20;

    /// <summary>Told of each piece of the reply, on another thread. Whoever listens also decides when it has taken too long.</summary>
    public Action? PieceArrived { get; init; }
}
