namespace Orvo.WarshipCombat;

/// <summary>A value and its maximum.</summary>
public sealed class NumSettings : Component
{
    public Text TextNow = null!, TextMax = null!;

    /// <summary>The text before the maximum.</summary>
    public string slash = "/";

    public void Show<T>(T now, int max)
    {
        TextNow.Set($"{now}");
        TextMax.Set($"{slash}{max}");
    }
}
