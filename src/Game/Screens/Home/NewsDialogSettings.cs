namespace Orvo.Home;

/// <summary>The parts of a dialog that lists what is new.</summary>
public sealed class NewsDialogSettings
{
    /// <summary>Sums it up.</summary>
    public Text textNews = null!;

    /// <summary>The rows are copies of it.</summary>
    public SceneObject TemplateObject = null!;

    public Text TextNewsElement = null!;
    public Button ButtonNewsElement = null!;

    public Text TextNews => textNews;
}
