namespace Orvo.Monkey;

using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orvo.Server;

/// <summary>
/// Injects faults: decides which answers of the server go wrong, and how. Only the seed, the path and how often that was asked for
/// count, so a round can be repeated although requests overtake each other.
/// </summary>
/// <param name="share">The share of answers that go wrong, from 0 to 1.</param>
sealed class BadDay(int seed, double share)
{
    static readonly string[] Nonsense = ["", "{", "[]", "{}", "null", """{"code":"x"}""", "<html>"];
    static readonly string[] OddValues = ["null", "true", "0", "-1", "1e30", "2147483648", "0.5", "\"\"", "\"x\"", "\"../{0}<b>\"", "[]", "[null]", "{}"];
    static readonly int[] Statuses = [204, 302, 403, 404, 500, 503];
    static readonly int[] Codes = [100, 300, 302, 400, 500, 503, 900];

    readonly ConcurrentDictionary<string, int> _asked = [];

    public ForcedReply? Decide(string path)
    {
        int count = _asked.AddOrUpdate(path, 1, static (_, before) => before + 1);
        var dice = new Random($"{seed} {count} {path}".Aggregate(0, static (hash, letter) => hash * 1_000_003 + letter));
        if (dice.NextDouble() >= share)
            return null;
        return dice.Next(10) switch
        {
            0 => new ForcedReply { Delay = TimeSpan.FromSeconds(dice.Next(1, 20)) },
            1 => new ForcedReply { Status = dice.Any(Statuses), Body = [] },
            2 => new ForcedReply { Broken = true },
            // A page waits for all its pictures as one job: with two silent ones the virtual clock would run ahead of the server.
            3 when !path.StartsWith("img/", StringComparison.Ordinal) => new ForcedReply { Silent = true },
            4 => new ForcedReply { Code = dice.Any(Codes), Message = "A bad day" },
            5 => ForcedReply.Of(dice.Any(Nonsense)),
            _ => new ForcedReply { Change = body => Damage(body, dice) },
        };
    }

    /// <summary>Damages an answer: JSON gets a few wrong values, and anything else loses its end.</summary>
    static byte[] Damage(byte[] body, Random dice)
    {
        try
        {
            var root = JsonNode.Parse(body);
            for (int i = dice.Next(1, 4); i > 0 && Values(root).ToList() is { Count: > 0 } values; i--)
                Replace(dice.Any(values), JsonNode.Parse(dice.Any(OddValues)));
            return Encoding.UTF8.GetBytes(root?.ToJsonString() ?? "");
        }
        catch (JsonException)
        {
            return body[..dice.Next(body.Length)];
        }
    }

    static void Replace(JsonNode value, JsonNode? other)
    {
        if (value.Parent is JsonArray list)
            list[value.GetElementIndex()] = other;
        else
            value.Parent![value.GetPropertyName()] = other;
    }

    /// <summary>Lists all values in a node, however deep.</summary>
    static IEnumerable<JsonNode> Values(JsonNode? node)
    {
        var inside = node switch
        {
            JsonObject members => members.Select(static member => member.Value),
            JsonArray items => items,
            _ => [],
        };
        return inside.OfType<JsonNode>().SelectMany(static value => Values(value).Prepend(value));
    }
}
