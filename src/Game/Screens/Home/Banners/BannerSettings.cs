namespace Orvo.Home;

using Orvo.Apps;

/// <summary>The parts of a banner that is copied for each entry of a list.</summary>
public sealed class BannerSettings
{
    public SceneObject TemplateObject = null!;
    public Image ImageElement = null!;
    public Button ButtonElement = null!;
    public Text TextElement = null!;

    /// <summary>Puts a banner for each record in the template's place. That can be done once.</summary>
    /// <param name="dialog">The dialog that closes when a banner is clicked.</param>
    /// <returns>The number of records.</returns>
    internal int Fill(Json list, Dialog dialog, string? langCode = null)
    {
        if (!TemplateObject.Exists)
            return 0;
        Json[] records = [.. list.Items.Where(static record => record.IsObject)];
        foreach (var record in records)
            HomeUtility.SetBanner(record, TemplateObject, TextElement, ImageElement, ButtonElement, TemplateObject.Parent, dialog, langCode: langCode);
        TemplateObject.Destroy();
        return records.Length;
    }
}
