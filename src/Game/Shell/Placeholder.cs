namespace Orvo.Shell;

/// <summary>
/// Stands in for a screen that a page asks for and this client doesn't have: it says so, shows what the screen was called
/// with, and leads home.
/// </summary>
public sealed class Placeholder : Component, IFacts
{
    /// <summary>The most letters that are shown. More are of no use to a reader, and take long to set.</summary>
    const int LongestText = 4000;

    public Text textName = null!, textJson = null!;

    string? _json;

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?> { ["missing"] = textName.text, ["json"] = _json };

    /// <param name="name">The name of the screen that was asked for.</param>
    /// <param name="json">The parameters with which it was called.</param>
    public static void Show(string name, string? json)
    {
        name = name.Shortened(LongestText);
        World.Current.Log.Warning($"There is no '{name}' to show");
        var placeholder = World.Current.Templates.Copy("Prefab/Controllers/Placeholder").Get<Placeholder>()!;
        placeholder._json = json;
        placeholder.textName.text = name;
        placeholder.textJson.text = json?.Shortened(LongestText) ?? "";
    }
}
