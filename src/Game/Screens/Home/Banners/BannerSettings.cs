namespace Orvo.Home;

using Orvo.Engine;

/// <summary>The parts of a banner that is copied for each entry of a list.</summary>
public sealed class BannerSettings
{
    public SceneObject TemplateObject = null!;
    public Image ImageElement = null!;
    public Button ButtonElement = null!;
    public Text TextElement = null!;
}
