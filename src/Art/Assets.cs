namespace Orvo.Art;

/// <summary>The files under <c>assets</c> that pictures are drawn from. They travel inside the program.</summary>
static class Assets
{
    /// <param name="name">path below <c>assets</c>, such as <c>Art/helmets.txt</c></param>
    public static string[] Lines(string name)
    {
        using var stream = typeof(Assets).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException($"No asset {name} in the program");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }
}
