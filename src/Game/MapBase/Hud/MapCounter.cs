namespace Orvo.MapBase;

/// <summary>The counter of one kind of containers.</summary>
sealed class MapCounter : Component
{
    public Text Count = null!;

    /// <summary>The light that flashes when the number grows.</summary>
    public Animator ItemBoxAdditive = null!;
}
