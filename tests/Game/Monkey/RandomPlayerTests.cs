namespace Orvo.Game.Tests;

using System.Text;
using System.Text.Json.Nodes;
using Orvo.Monkey;

/// <summary>What the random player finds is of use only if it can be repeated.</summary>
public class RandomPlayerTests
{
    static readonly byte[] Answer = """{"code":200,"list":[1,{"a":"b"}],"name":"灯"}"""u8.ToArray();

    [Fact]
    public void ABadDayIsTheSameInWhateverOrderTheRequestsCome()
    {
        string[] paths = [.. Enumerable.Range(0, 200).Select(static i => $"api/{i}")];
        var forwards = Answers(paths);
        Assert.Equal(forwards, Answers(Enumerable.Reverse(paths)));
        Assert.InRange(forwards.Values.Count(static answer => answer == null), 70, 130);

        // Damaged answers are still JSON: they get past the reader, to the screens.
        Assert.Contains(forwards.Values, static answer => answer is ['{', '"', ..] && !JsonNode.DeepEquals(JsonNode.Parse(answer), JsonNode.Parse(Answer)));
    }

    static SortedDictionary<string, string?> Answers(IEnumerable<string> paths)
    {
        var day = new BadDay(seed: 7, share: 0.5);
        return new(paths.ToDictionary(static path => path, path => day.Decide(path) is not { } reply ? null
            : reply.Change is { } change ? Encoding.UTF8.GetString(change(Answer))
            : reply.ToString()));
    }
}
