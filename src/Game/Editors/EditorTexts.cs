namespace Orvo.Editors;

using System.Globalization;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>Where the editors' words come from.</summary>
static class EditorTexts
{
    /// <summary>Numbers in groups of three digits, as the player's language writes them.</summary>
    public static NumberFormatInfo Amounts => new() { NumberGroupSeparator = Localized("APP_THOUSANDS_SEPARATOR") };

    /// <summary>A text of the page; empty when it sent none.</summary>
    public static string PageText(string key) => PageText(key, "");

    public static string PageText(string key, string otherwise) => Controller.PageParams.Variable[key].Text ?? otherwise;

    public static string Localized(string key) => LocalizationManager.Instance.GetValue(key);
}
