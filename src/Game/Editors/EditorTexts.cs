namespace Orvo.Editors;

/// <summary>The words that an editor's page brings.</summary>
static class EditorTexts
{
    /// <summary>A text of the page; empty when it sent none.</summary>
    public static string PageText(string key) => PageText(key, "");

    /// <summary>A text of the page, or another one when it sent none.</summary>
    public static string PageText(string key, string otherwise) => Controller.PageParams.Variable[key].Text ?? otherwise;
}
