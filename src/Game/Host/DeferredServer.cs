namespace Orvo.Host;

using System.Net;
using System.Net.Sockets;
using Orvo.Server;

/// <summary>The built-in server with its address known at once, and its start for later. Requests wait at the socket until then.</summary>
sealed class DeferredServer : IDisposable
{
    readonly Socket _listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly Lazy<Task<LocalGameServer>> _starting;

    public DeferredServer(Options options, Action<string> log, TimeProvider clock)
    {
        _listener.Bind(new IPEndPoint(IPAddress.Loopback, options.Port));
        _listener.Listen();
        Address = $"http://{_listener.LocalEndPoint}/";
        _starting = new(() => Task.Run(() => BuiltInServer.Start(options, log, clock, listener: _listener)));
    }

    public string Address { get; }

    /// <summary>The server; whoever asks for it waits for its start.</summary>
    public LocalGameServer Started => _starting.Value.GetAwaiter().GetResult();

    public void Start() => _ = _starting.Value;

    /// <summary>Throws if the server could not start: without it the game can't run.</summary>
    public void ThrowIfFailed()
    {
        if (_starting is { IsValueCreated: true, Value.IsFaulted: true })
            _ = Started;
    }

    public void Dispose()
    {
        if (_starting.IsValueCreated && Task.WhenAny(_starting.Value).Result.IsCompletedSuccessfully)
            Started.Dispose();
        _listener.Dispose();
    }
}
