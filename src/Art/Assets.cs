namespace Orvo.Art;

/// <summary>The files under <c>assets</c> that pictures are drawn from. They travel inside the program.</summary>
static class Assets
{
    /// <summary>All files whose path below <c>assets</c> starts so.</summary>
    public static IEnumerable<string> Names(string folder) =>
        typeof(Assets).Assembly.GetManifestResourceNames().Where(name => name.StartsWith(folder, StringComparison.Ordinal));

    /// <summary>The text files of a folder, in the same order on every machine.</summary>
    public static IEnumerable<string> TextFiles(string folder) =>
        Names(folder).Where(name => name.EndsWith(".txt", StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    /// <param name="name">path below <c>assets</c>, such as <c>Art/designs/helmets.txt</c></param>
    public static string[] Lines(string name)
    {
        using var stream = typeof(Assets).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"No asset {name} in the program");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);
    }
}
