namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>Forced answers waiting for their paths to be asked for; each serves once.</summary>
sealed class ForcedReplies
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<ForcedReply>> waiting = new();

    public void Add(string path, ForcedReply reply) => waiting.GetOrAdd(path.Trim('/'), _ => new()).Enqueue(reply);

    public void Clear() => waiting.Clear();

    public ForcedReply? Take(string path) =>
        waiting.TryGetValue(path, out var queue) && queue.TryDequeue(out var reply) ? reply : null;
}
