namespace Orvo.Pages;

using System.Net;

/// <summary>What a server sent, after all redirects.</summary>
/// <param name="Message">The message to the game to which a redirect has led. The reply holds nothing else then.</param>
sealed record PageReply(Uri Address, HttpStatusCode Status, IReadOnlyDictionary<string, string> Headers, byte[] Content, string? Message = null)
{
    /// <inheritdoc cref="PageRequest.ForeignOrigin"/>
    public string? AskedBy { get; init; }

    public string ContentType => Headers.GetValueOrDefault("Content-Type") ?? "";

    /// <summary>Whether it is HTML, and not data, a picture or a download.</summary>
    public bool IsPage => !IsAttachment && (ContentType == "" ? BeginsWithTag : ContentType.Contains("html", StringComparison.OrdinalIgnoreCase));

    bool IsAttachment => Headers.GetValueOrDefault("Content-Disposition")?.StartsWith("attachment", StringComparison.OrdinalIgnoreCase) == true;

    bool BeginsWithTag => Content.AsSpan().TrimStart("\uFEFF \t\r\n\f"u8) is [(byte)'<', ..];
}
