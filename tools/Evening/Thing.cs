namespace Orvo.Evening;

using System.Text.Json.Nodes;

/// <summary>Something on the screen, and its middle in pixels.</summary>
sealed record Thing(string Path, string Type, string Text, bool IsEnabled, int X, int Y)
{
    public bool IsButton => Type == "Button" && IsEnabled;

    /// <summary>The first of the answers that a button offers. While a dialog is open, only its own count.</summary>
    public static Thing? Choose(List<Thing> buttons, string[] answers)
    {
        if (buttons.FindAll(button => button.Path.Contains("/DialogTop/", StringComparison.Ordinal)) is [_, ..] inDialog)
            buttons = inDialog;
        return answers.Select(answer => buttons.FindLast(button => button.Text == answer)).FirstOrDefault(button => button != null);
    }

    public static Thing Read(JsonNode? item)
    {
        int[] rect = [.. item!["rect"]!.AsArray().Select(number => (int)number!)];
        return new((string)item["path"]!, (string)item["type"]!, (string)item["text"]!, (bool)item["enabled"]!, rect[0] + rect[2] / 2, rect[1] + rect[3] / 2);
    }
}
