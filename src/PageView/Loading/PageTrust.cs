namespace Orvo.Pages;

/// <summary>
/// Tells the game's own pages from all others. Only its own may send it messages, or ask its servers in the player's name.
/// Any thread may ask.
/// </summary>
sealed class PageTrust(string sessionKey)
{
    volatile Uri[] _servers = [];

    public void SetServers(IEnumerable<string> addresses) =>
        _servers = [.. addresses.Select(static text => Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : null).OfType<Uri>()];

    /// <summary>Files count, since none but the application's own pages are ever read.</summary>
    public bool IsOwn(Uri address) => address.IsFile || Array.Exists(_servers, server => Addresses.IsSameServer(server, address));

    /// <returns>Scheme, host and port of a foreign page; null for one of the game's own.</returns>
    public string? ForeignOriginOf(Uri page) => IsOwn(page) ? null : page.GetComponents(UriComponents.SchemeAndServer, UriFormat.UriEscaped);

    /// <summary>A foreign page must not slip the player a session of its own choice either.</summary>
    public Uri WithoutSession(Uri address)
    {
        if (!IsOwn(address) || address.Query.Length == 0)
            return address;
        var fields = address.Query[1..].Split('&')
            .Where(field => !Uri.UnescapeDataString(field.Split('=')[0]).Equals(sessionKey, StringComparison.OrdinalIgnoreCase));
        return new UriBuilder(address) { Query = string.Join('&', fields) }.Uri;
    }
}
