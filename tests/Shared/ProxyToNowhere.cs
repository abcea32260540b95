namespace Orvo.Tests;

using System.Net;
using System.Runtime.CompilerServices;

/// <summary>
/// All tests run behind a proxy that leads nowhere. Some players have one, and it can't reach a server on their own computer: whoever
/// asks that has to go past it.
/// </summary>
static class ProxyToNowhere
{
    [ModuleInitializer]
    internal static void Set() => HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");
}
