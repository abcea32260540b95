namespace Orvo.Engine;

static class OutsideAddress
{
    /// <summary>
    /// Tells whether an address may leave the game. Since servers name them, only the web, mail and the store may, never files or
    /// other programs.
    /// </summary>
    public static bool IsAllowed(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeMailto || uri.Scheme == "market");
}
