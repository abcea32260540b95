namespace Orvo.Server;

using System.Net;
using Microsoft.AspNetCore.Http;

/// <summary>
/// Keeps forged requests out (CSRF, DNS rebinding). Any web page in a browser on this machine can reach the port. What it cannot do is
/// hide where it comes from.
/// </summary>
static class Locality
{
    /// <summary>Whether a request names this machine as its host, and comes from no page or from one of this server's.</summary>
    public static bool IsOwn(HttpRequest request) =>
        IsLoopback(request.Host.Host)
        && request.Headers["Sec-Fetch-Site"].All(site => site is "same-origin" or "none")
        && request.Headers.Origin.All(origin => $"http://{request.Host.Value}".Equals(origin, StringComparison.OrdinalIgnoreCase));

    static bool IsLoopback(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
}
