namespace Orvo.Localizations;

using Orvo.Engine;

/// <summary>Shows the text of a key, also after the player has chosen another language.</summary>
public sealed partial class Localization : Component
{
    public string key = "";
}
