namespace Orvo.Art;

/// <summary>Reads the files under <c>assets</c> that pictures are drawn from. They travel inside the program.</summary>
static class Assets
{
    /// <summary>Finds all files whose path below <c>assets</c> starts so.</summary>
    public static IEnumerable<string> Names(string folder) =>
        typeof(Assets).Assembly.GetManifestResourceNames().Where(name => name.StartsWith(folder, StringComparison.Ordinal));

    /// <summary>Finds the text files of a folder, in the same order on every machine.</summary>
    public static IEnumerable<string> TextFiles(string folder) =>
        Names(folder).Where(name => name.EndsWith(".txt", StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <param name="name">The path below <c>assets</c>, such as <c>Art/designs/helmets.txt</c>.</param>
    public static string[] Lines(string name)
    {
        using var stream = typeof(Assets).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"No asset {name} in the program");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);
    }
}
