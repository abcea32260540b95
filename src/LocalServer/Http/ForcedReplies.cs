namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>Forced answers waiting for their paths to be asked for; each serves once.</summary>
sealed class ForcedReplies
{
    readonly ConcurrentDictionary<(string? Player, string Path), ConcurrentQueue<ForcedReply>> _waiting = new();

    /// <summary>Decides the answer to a path for which none waits; null leaves the true one.</summary>
    public Func<string, ForcedReply?>? Otherwise { get; set; }

    /// <summary>The path of an address, without its query and the slashes around it.</summary>
    public static string PathOf(string address) => address.Split('?')[0].Trim('/');

    /// <param name="player">The id of the only account that gets the answer; null for whoever asks next.</param>
    public void Add(string? player, string path, ForcedReply reply) => _waiting.GetOrAdd((player, PathOf(path)), _ => new()).Enqueue(reply);

    public void Clear()
    {
        _waiting.Clear();
        Otherwise = null;
    }

    public ForcedReply? Take(string? player, string path) => Next(player, path) ?? Next(null, path) ?? Otherwise?.Invoke(path);

    ForcedReply? Next(string? player, string path) =>
        _waiting.TryGetValue((player, PathOf(path)), out var queue) && queue.TryDequeue(out var reply) ? reply : null;
}
