namespace Orvo.Server;

using System.Net.Sockets;

/// <summary>Where the server finds and keeps things. Only the folders are needed.</summary>
public sealed class ServerOptions
{
    /// <summary>Accounts and the guild are kept here.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The program's <c>assets</c> folder: cards, texts, page templates.</summary>
    public required string AssetsFolder { get; init; }

    /// <summary>Clips named like their labels, and the tables that say how they are played. Clients fetch all of them while they load.</summary>
    public string? SoundFolder { get; init; }

    /// <summary>The picture of a path such as <c>img/card/chara/100/1001_m.png</c>; null if there is none. Called from any thread.</summary>
    public Func<string, byte[]?> FindPicture { get; init; } = _ => null;

    /// <summary>Changes whenever pictures look different, so that clients fetch them again.</summary>
    public string PictureVersion { get; init; } = "1";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The same seed, the same luck.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>New accounts begin with the prologue and its hints. Without it they begin at home.</summary>
    public bool HasPrologue { get; init; }

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>A socket that listens already, in place of <see cref="Port"/>. The server takes it over.</summary>
    public Socket? Listener { get; init; }

    /// <summary>Faults.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>One line for each request: method, path and status, never what was sent.</summary>
    public Action<string> Requests { get; init; } = _ => { };
}
