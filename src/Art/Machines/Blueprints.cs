namespace Orvo.Art;

/// <summary>Finds the plans of <c>assets/Art/machines</c>. A line without indent names a machine, deeper lines belong to the one above them.</summary>
static class Blueprints
{
    static readonly Lazy<Dictionary<string, List<Blueprint>>> all = new(Read);

    /// <param name="name">The family and variant: <c>fighter/kite</c>.</param>
    public static List<Blueprint> Find(string name) => all.Value.TryGetValue(name, out var plan) ? plan : throw new KeyNotFoundException($"No machine {name}");

    /// <summary>Lists the machines of a family, in the order of its file.</summary>
    public static string[] Family(string name) => [.. all.Value.Keys.Where(key => key.StartsWith(name + "/", StringComparison.Ordinal))];

    static Dictionary<string, List<Blueprint>> Read()
    {
        var machines = new Dictionary<string, List<Blueprint>>();
        foreach (string file in Assets.TextFiles("Art/machines/"))
        {
            // The lists that a line of each depth goes to.
            var levels = new List<List<Blueprint>>();
            foreach (string text in Assets.Lines(file))
            {
                if (string.IsNullOrWhiteSpace(text) || text[0] == '#')
                    continue;
                int depth = (text.Length - text.TrimStart().Length) / 2;
                if (depth == 0)
                {
                    levels = [[]];
                    machines.Add(text.Trim(), levels[0]);
                    continue;
                }
                if (depth > levels.Count)
                    throw new FormatException($"{file}: indent of \"{text.Trim()}\"");
                var line = new Blueprint(text.Trim());
                levels.RemoveRange(depth, levels.Count - depth);
                levels[depth - 1].Add(line);
                levels.Add(line.Inner);
            }
        }
        return machines;
    }
}
