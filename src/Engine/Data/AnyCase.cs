namespace Orvo.Engine;

/// <summary>Finds files whatever the case of their names, also on systems where it counts.</summary>
static class AnyCase
{
    static readonly EnumerationOptions Options = new() { MatchCasing = MatchCasing.CaseInsensitive };

    /// <param name="path">The path below the folder, with slashes. The caller has made sure that it has no wildcards and doesn't lead out.</param>
    public static string? FindFile(string folder, string path)
    {
        if (!Directory.Exists(folder))
            return null;
        string[] parts = path.Split('/', 2, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 1)
            return Directory.EnumerateFiles(folder, parts[0], Options).FirstOrDefault();
        return Directory.EnumerateDirectories(folder, parts[0], Options)
            .Select(inner => FindFile(inner, parts[1]))
            .FirstOrDefault(static found => found != null);
    }
}
