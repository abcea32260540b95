namespace Orvo.Apps;

/// <summary>The parts of the common frame of dialogs. It is the root of its template, and takes all touches outside the frame.</summary>
public sealed class DialogFrame : Component
{
    [At("Frame")]
    public Image image = null!;

    [At("Frame/Edge")]
    public SceneObject edge = null!;

    /// <summary>The line between the bar with the title and the content.</summary>
    [At("Frame/Line")]
    public SceneObject line = null!;

    [At("Frame/Title")]
    public Text title = null!;

    [At("Frame/CloseButton")]
    public Button closeButton = null!;

    /// <summary>The room for the content.</summary>
    [At("Frame/ContentRoot")]
    public SceneObject contentRoot = null!;
}
