namespace Orvo.Engine;

using System.Net;

/// <summary>
/// The system's proxy for all servers but those on this computer. Asked for 127.0.0.1, a proxy would look on its own machine; and
/// .NET doesn't understand the <c>no_proxy</c> of desktops, which names a range.
/// </summary>
public sealed class ProxyPastLoopback : IWebProxy
{
    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
