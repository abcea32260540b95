namespace Orvo.WarshipCombat;

/// <summary>The countdown. Each digit has a box of its own, so that none moves when another changes.</summary>
public sealed class TimerSettings : Component
{
    const int UrgentSeconds = 10;

    public Text TextMin = null!, Colon = null!, TextSecTens = null!, TextSecOnes = null!;
    public Color calm, urgent;

    int _shown = -1;

    public void Show(int seconds)
    {
        if (seconds == _shown)
            return;
        _shown = seconds;
        TextMin.Set($"{seconds / 60 % 10}");
        TextSecTens.Set($"{seconds % 60 / 10}");
        TextSecOnes.Set($"{seconds % 10}");
        TextMin.color = Colon.color = TextSecTens.color = TextSecOnes.color = seconds <= UrgentSeconds ? urgent : calm;
    }
}
