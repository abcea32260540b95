namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>A value before and after a change: both numbers, the difference, and a bar in which the difference stands out.</summary>
public sealed class ChangeRow : Component
{
    public Text TextBefore = null!, TextAfter = null!, TextMax = null!, TextChange = null!;

    public SceneObject Arrow = null!;

    /// <summary>The bars of the two values: the larger lies behind the smaller.</summary>
    public Gauge Larger = null!, Smaller = null!;

    /// <summary>The text before the first number.</summary>
    public string prefix = "";

    /// <param name="max">The maximum; null for a value that has none.</param>
    public void ShowGain(int gain, long before, long after, int? max = null)
    {
        TextChange.Set("+" + Amount(gain));
        Show(before, after, max);
    }

    /// <param name="before">The value before the loss; null if it is not known.</param>
    public void ShowLoss(int loss, long? before, long after, int? max = null)
    {
        TextChange.Set(loss == 0 ? "0" : "-" + Amount(loss));
        Show(before, after, max);
    }

    void Show(long? before, long after, int? max)
    {
        Arrow.IsActive = before != null;
        TextBefore.Set(before is { } known ? prefix + Amount(known) : "");
        TextAfter.Set(Amount(after));
        TextMax.Set(max is { } most ? "/" + Amount(most) : "");
        Larger.value = ChargeBars.Share(Math.Max(before ?? after, after), max ?? 0);
        Smaller.value = ChargeBars.Share(Math.Min(before ?? after, after), max ?? 0);
    }
}
