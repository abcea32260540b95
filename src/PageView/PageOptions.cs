namespace Orvo.Pages;

/// <summary>How a page browser shows itself to servers, and what it may read.</summary>
public sealed record PageOptions
{
    public string UserAgent { get; init; } = "";

    /// <summary>The field of an address that carries the player's session.</summary>
    public string SessionKey { get; init; } = "PHPSESSID";

    /// <summary>The only folder from which <c>file:</c> pages are shown.</summary>
    public string? Folder { get; init; }

    /// <summary>
    /// Whether the graphics card keeps the picture and gets only what has changed, which several threads draw. Otherwise one thread draws
    /// every picture whole, which is slower and relies on less.
    /// </summary>
    public bool IsAccelerated { get; init; } = true;

    /// <summary>Stands in for the real network, as in tests. It must not follow redirects or keep cookies.</summary>
    public HttpMessageHandler? Network { get; init; }
}
