namespace Orvo.Pages;

using System.Net.Http;

/// <summary>What to ask a server for.</summary>
/// <param name="ForeignOrigin">The origin of the foreign page or server that has asked for it or led to it; null while the game and its own pages have.</param>
sealed record PageRequest(Uri Address, string? ForeignOrigin)
{
    /// <summary>Whether the reply is the page to be shown, and not a part of one.</summary>
    public bool IsNavigation { get; init; }

    public HttpMethod Method { get; init; } = HttpMethod.Get;

    public byte[]? Body { get; init; }

    public string BodyType { get; init; } = "application/x-www-form-urlencoded";

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Where the page stood when the player left it.</summary>
    public float Scroll { get; init; }

    /// <summary>The most bytes of a reply. Longer ones are refused.</summary>
    public int MostBytes { get; init; } = 4 << 20;

    /// <summary>Called for each piece of the reply, on another thread. Whoever listens also decides when it has taken too long.</summary>
    public Action? PieceArrived { get; init; }
}
