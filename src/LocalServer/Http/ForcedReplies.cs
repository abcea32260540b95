namespace Orvo.Server;

using System.Collections.Concurrent;

/// <summary>Forced answers waiting for their paths to be asked for; each serves once.</summary>
sealed class ForcedReplies
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<ForcedReply>> _waiting = new();

    /// <summary>Asked when none waits for a path.</summary>
    public Func<string, ForcedReply?>? Otherwise { get; set; }

    /// <param name="path">A query after it makes no difference.</param>
    public void Add(string path, ForcedReply reply) => _waiting.GetOrAdd(path.Split('?')[0].Trim('/'), _ => new()).Enqueue(reply);

    public void Clear()
    {
        _waiting.Clear();
        Otherwise = null;
    }

    public ForcedReply? Take(string path) =>
        _waiting.TryGetValue(path.TrimEnd('/'), out var queue) && queue.TryDequeue(out var reply) ? reply : Otherwise?.Invoke(path);
}
