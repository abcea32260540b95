namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>A value and its maximum.</summary>
public sealed class NumSettings : Component
{
    public Text TextNow = null!, TextMax = null!;

    /// <summary>The text before the maximum.</summary>
    public string slash = "/";

    public void Show(int now, int max) => Show(Amount(now), max);

    public void Show(string now, int max)
    {
        TextNow.Set(now);
        TextMax.Set(slash + Amount(max));
    }
}
