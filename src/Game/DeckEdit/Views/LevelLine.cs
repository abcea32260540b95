namespace Orvo.DeckEdit;

/// <summary>A line in an ability's table of levels.</summary>
sealed class LevelLine : Component
{
    /// <summary>Marks the level that the ability has.</summary>
    public SceneObject ReachImageObj = null!;

    public Text LvText = null!, RaceStrengthText = null!, EffectStrengthText = null!;
}
