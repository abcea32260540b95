namespace Orvo.Engine;

/// <summary>The files that come with the program, by their path without extension: "Json/Planets". Letter case doesn't count.</summary>
public sealed class Resources(string folder)
{
    readonly Lazy<Dictionary<string, string>> _files = new(() => Directory
        .EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        .Order(StringComparer.Ordinal)
        .GroupBy(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'), StringComparer.OrdinalIgnoreCase)
        .ToDictionary(files => files.Key, files => files.First(), StringComparer.OrdinalIgnoreCase));

    public string Folder => folder;

    public bool TryText(string path, out string text)
    {
        text = _files.Value.TryGetValue(path, out string? file) ? File.ReadAllText(file) : "";
        return file != null;
    }

    public bool TryBytes(string path, out byte[] bytes)
    {
        bytes = _files.Value.TryGetValue(path, out string? file) ? File.ReadAllBytes(file) : [];
        return file != null;
    }

    /// <summary>Lists the paths of all files straight in a folder, in the order of their names.</summary>
    public IEnumerable<string> In(string parent) => _files.Value.Keys
        .Where(path => path.StartsWith($"{parent}/", StringComparison.OrdinalIgnoreCase) && path.IndexOf('/', parent.Length + 1) < 0)
        .Order(StringComparer.OrdinalIgnoreCase);
}
