namespace Orvo.DeckEdit;

/// <summary>A deck in the list of the six.</summary>
sealed class TemplateRow : Component
{
    public SceneObject Switch = null!, Copy = null!;
    public RoleMarks Roles = null!;

    /// <summary>Frames the deck that is being edited.</summary>
    public SceneObject Current = null!;

    [At("Switch/Text")]
    public Text Name = null!;

    [At("Copy/Deck")]
    public SceneObject DeckIcon = null!;

    [At("Copy/Support")]
    public SceneObject SupportIcon = null!;
}
