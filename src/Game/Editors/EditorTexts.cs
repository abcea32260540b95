namespace Orvo.Editors;

using Orvo.Localizations;
using Orvo.Shell;

/// <summary>Where the editors' words come from.</summary>
static class EditorTexts
{
    public static string Amount(long number) => LocalizationManager.Instance.Amount(number);

    /// <summary>A text of the page; empty when it sent none.</summary>
    public static string PageText(string key) => PageText(key, "");

    public static string PageText(string key, string otherwise) => Controller.PageParams.Variable[key].Text ?? otherwise;

    public static string Localized(string key) => LocalizationManager.Instance.GetValue(key);
}
