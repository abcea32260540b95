namespace Orvo.Editors;

/// <summary>The part of the window of filters in which races are chosen.</summary>
sealed class RaceChoice : Component
{
    /// <summary>Chooses whether cards need any of the races, or all.</summary>
    public ToggleGroup Logic = null!;

    public SceneObject Races = null!;
}
