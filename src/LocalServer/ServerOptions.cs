namespace Orvo.Server;

using System.Net.Sockets;

/// <summary>Where the server finds and keeps things. Only the folders are needed.</summary>
public sealed class ServerOptions
{
    /// <summary>The folder in which accounts and the guild are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The program's <c>assets</c> folder: cards, texts, page templates.</summary>
    public required string AssetsFolder { get; init; }

    /// <summary>
    /// The folder of clips, named like their labels, and of the tables that say how they are played. Clients fetch all of them while they
    /// load.
    /// </summary>
    public string? SoundFolder { get; init; }

    /// <summary>The picture of a path such as <c>img/card/chara/100/1001_m.png</c>; null if there is none. Called from any thread.</summary>
    public Func<string, byte[]?> FindPicture { get; init; } = _ => null;

    /// <summary>A text that changes whenever pictures look different, so that clients fetch them again.</summary>
    public string PictureVersion { get; init; } = "1";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Where the world's chance begins: the same seed brings the same luck.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>Whether new accounts begin with the prologue and its hints, or at home.</summary>
    public bool HasPrologue { get; init; }

    /// <summary>Whether Help leads to the demo page, which is for those who build the game.</summary>
    public bool ShowsDemo { get; init; }

    /// <summary>The port on which the server listens; 0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>A socket that listens already, in place of <see cref="Port"/>. The server takes it over.</summary>
    public Socket? Listener { get; init; }

    /// <summary>Takes the faults of the server.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Takes a line for each request: method, path and status, never what was sent.</summary>
    public Action<string> Requests { get; init; } = _ => { };
}
