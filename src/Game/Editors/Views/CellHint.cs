namespace Orvo.Editors;

/// <summary>Tells on a cell of the grid whether it is free for the card that looks for a place.</summary>
sealed class CellHint : Component
{
    public SceneObject Free = null!, Taken = null!;

    [At("Taken/Swap")]
    public SceneObject Swap = null!;

    [At("Free/Text")]
    public Text Label = null!;
}
