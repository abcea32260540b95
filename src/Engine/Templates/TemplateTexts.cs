namespace Orvo.Engine;

/// <summary>Where texts come from that a template only names. The game fills both.</summary>
public sealed class TemplateTexts
{
    /// <summary>The text of a key in the player's language: <c>text="@KEY"</c>.</summary>
    public Func<string, string?>? Localized { get; set; }

    /// <summary>A variable that the current page has sent: <c>page="save_menu_button"</c>.</summary>
    public Func<string, string?>? OfPage { get; set; }
}
