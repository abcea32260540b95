namespace Orvo.Server;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

/// <summary>The game server that runs on the player's own machine, reached only from there.</summary>
public sealed class LocalGameServer : IDisposable
{
    readonly KestrelServer _kestrel;
    readonly GameWorld _world;
    readonly Dispatcher _dispatcher;

    LocalGameServer(ServerOptions options)
    {
        // All three take a while, and the game waits for its first answer.
        _ = Task.Run(StoredJson.WarmUp);
        var opening = Task.Run(() => new GameWorld(options));
        _kestrel = Listen(options.Port, options.Listener);
        _world = opening.GetAwaiter().GetResult();
        _dispatcher = new Dispatcher(_world);
        _kestrel.StartAsync(_dispatcher, default).GetAwaiter().GetResult();
        Address = new Uri(_kestrel.Features.Get<IServerAddressesFeature>()!.Addresses.First());
    }

    public static LocalGameServer Start(ServerOptions options) => new(options);

    /// <summary>The server's address, which ends with a slash. Clients use it as their plain and their secure one.</summary>
    public Uri Address { get; }

    internal GameWorld World => _world;

    /// <summary>Decides the next answer to a path such as <c>api/login/authorize</c>. Several for one path wait their turn.</summary>
    public void Force(string path, ForcedReply reply) => _world.Forced.Add(player: null, path, reply);

    /// <summary>Lets somebody decide every answer by its path, on the server's threads; null leaves the true one.</summary>
    public void Force(Func<string, ForcedReply?> decide) => _world.Forced.Otherwise = decide;

    /// <summary>Lets all answers be true again.</summary>
    public void ForceNothing() => _world.Forced.Clear();

    public void Dispose()
    {
        // A reply that is being held back must not hold back the end of the program.
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(0.2));
        _world.Stopping.Cancel();
        _kestrel.StopAsync(timeout.Token).GetAwaiter().GetResult();
        _kestrel.Dispose();
        // What is being stored or drawn is finished first.
        SpinWait.SpinUntil(() => _dispatcher.IsIdle, TimeSpan.FromSeconds(3));
        _world.Dispose();
    }

    static KestrelServer Listen(int port, Socket? listener)
    {
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            ApplicationServices = new ServiceCollection().AddLogging().BuildServiceProvider(),
        };
        options.Limits.MaxRequestBodySize = 4 << 20;
        options.Listen(IPAddress.Loopback, port);
        var transport = new SocketTransportOptions();
        if (listener != null)
            transport.CreateBoundListenSocket = _ => listener;
        var sockets = new SocketTransportFactory(Options.Create(transport), NullLoggerFactory.Instance);
        return new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
    }
}
