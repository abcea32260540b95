namespace Orvo.Art;

/// <summary>Finds the designs of <c>assets/Art/designs</c> by name. Adding a helmet means adding lines there.</summary>
static class Designs
{
    static readonly Lazy<Dictionary<string, DesignLine[]>> all = new(Read);

    public static DesignLine[] Find(string name) => all.Value.TryGetValue(name, out var lines) ? lines : throw new KeyNotFoundException($"No design {name}");

    public static bool Exists(string name) => all.Value.ContainsKey(name);

    /// <summary>Finds the names that begin so, in the order of the files.</summary>
    public static string[] Starting(string prefix) => [.. all.Value.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal))];

    /// <summary>Counts the designs that are called name-1, name-2 and so on. Some are only drawn behind: name-1-back.</summary>
    public static int Count(string name)
    {
        int count = 0;
        while (Exists($"{name}-{count + 1}") || Exists($"{name}-{count + 1}-back"))
            count++;
        return count;
    }

    static Dictionary<string, DesignLine[]> Read()
    {
        var designs = new Dictionary<string, DesignLine[]>();
        foreach (string file in Assets.TextFiles("Art/designs/"))
        {
            string? name = null;
            var lines = new List<DesignLine>();
            void Keep()
            {
                if (name != null)
                    designs.Add(name, [.. lines]);
                lines.Clear();
            }
            foreach (string line in Assets.Lines(file))
            {
                if (line[0] == '#' || string.IsNullOrWhiteSpace(line))
                    continue;
                if (!char.IsWhiteSpace(line[0]))
                {
                    Keep();
                    name = line.Trim();
                    continue;
                }
                try { lines.Add(new(line.Trim())); }
                catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException)
                {
                    throw new FormatException($"{file}, {name}: {line.Trim()}", fault);
                }
            }
            Keep();
        }
        return designs;
    }
}
