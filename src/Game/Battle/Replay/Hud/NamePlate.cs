namespace Orvo.Battle;

using static Orvo.Localizations.Wording;

/// <summary>Who fights on a side, and how strong they are, if the battle tells it.</summary>
public sealed class NamePlate : Component
{
    [At("Text")]
    public Text Name = null!;

    public Text Strength = null!;

    /// <summary>What the number beside it is.</summary>
    public Text Title = null!;

    public void ShowStrength(long strength)
    {
        Strength.text = Amount(strength);
        Title.enabled = true;
    }
}
