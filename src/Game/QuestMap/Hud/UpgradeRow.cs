namespace Orvo.Map;

/// <summary>A row of the panel of new levels: a value, the points that the player adds to it, and the buttons for that.</summary>
sealed class UpgradeRow : Component
{
    public Text CurrentValue = null!, AddValue = null!;
    public Button Dec = null!, Add = null!, All = null!;

    /// <param name="rest">The points that can still be added.</param>
    public void Show(int basis, int added, int rest)
    {
        CurrentValue.Set($"{basis + added}");
        AddValue.Set($"(+{added})");
        Dec.interactable = added > 0;
        Add.interactable = rest > 0;
        All.interactable = rest > 0;
    }
}
