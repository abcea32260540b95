namespace Orvo.Battle;

using Orvo.Localizations;

/// <summary>Who fights on a side, and how strong they are.</summary>
public sealed class NamePlate : Component
{
    const float CountTime = 0.5f;

    [At("Text")]
    public Text Name = null!;

    public Text Strength = null!;

    long _strength;

    public void ShowStrength(long strength)
    {
        Object.StopTweens();
        Object.Count(_strength, strength, CountTime, number => Strength.text = LocalizationManager.Instance.Amount((long)Math.Round(number)), Ease.CubicOut);
        _strength = strength;
    }
}
