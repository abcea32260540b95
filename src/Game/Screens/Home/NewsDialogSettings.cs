namespace Orvo.Home;

/// <summary>The parts of a dialog that lists what is new.</summary>
public sealed class NewsDialogSettings
{
    /// <summary>The line that sums the news up.</summary>
    public Text textNews = null!;

    /// <summary>The row of which all rows are copies.</summary>
    public SceneObject TemplateObject = null!;

    public Text TextNewsElement = null!;
    public Button ButtonNewsElement = null!;

    public Text TextNews => textNews;
}
