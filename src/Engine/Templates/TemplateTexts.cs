namespace Orvo.Engine;

/// <summary>Finds the texts that a template only names. The game fills both.</summary>
public sealed class TemplateTexts
{
    /// <summary>Finds the text of a key in the player's language: <c>text="@KEY"</c>.</summary>
    public Func<string, string?>? Localized { get; set; }

    /// <summary>Finds a variable that the current page has sent: <c>page="save_menu_button"</c>.</summary>
    public Func<string, string?>? OfPage { get; set; }
}
