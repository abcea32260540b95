namespace Orvo.Home;

using static Orvo.Localizations.Wording;

/// <summary>A bar for a share of something, and the two numbers above it.</summary>
public sealed class HomeGauge : Component
{
    public Text Value = null!;
    public Gauge Bar = null!;

    /// <param name="before">The words before the numbers.</param>
    public void Show(double now, double most, string before = "")
    {
        Value.Set($"{before}<b><color=white>{Decimal(now)}</color></b> / {Decimal(most)}");
        Bar.value = most > 0 ? (float)(now / most) : 0;
    }
}
