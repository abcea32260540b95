namespace Orvo.Server;

/// <summary>The line icons of the game's own screens, as pages can draw them.</summary>
sealed class Icons(string shapesFolder)
{
    const string Start = "shape icon/";

    readonly Lazy<Dictionary<string, string>> _paths = new(() =>
    {
        string[] lines = Directory.GetFiles(shapesFolder, "*.txt").SelectMany(File.ReadLines).ToArray();

        // The line below an icon's name is its only layer, which ends with the outline.
        return lines.Zip(lines.Skip(1), (shape, layer) => (shape, layer))
            .Where(icon => icon.shape.StartsWith(Start, StringComparison.Ordinal))
            .ToDictionary(icon => icon.shape[Start.Length..].Split(' ')[0], icon => icon.layer.Split('|')[^1].Trim());
    });

    /// <summary>The icon as an element that bears its name, for whoever reads the page's source.</summary>
    public string Draw(string name) => $"""<svg data-icon="{name}" viewBox="0 0 24 24"><path d="{_paths.Value[name]}"/></svg>""";
}
