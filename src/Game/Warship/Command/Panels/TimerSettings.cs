namespace Orvo.WarshipCombat;

/// <summary>The countdown. Each digit has a box of its own, so that none moves when another changes.</summary>
public sealed class TimerSettings : Component
{
    /// <summary>The last seconds, which have a colour of their own.</summary>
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

        var color = seconds <= UrgentSeconds ? urgent : calm;
        TextMin.color = color;
        Colon.color = color;
        TextSecTens.color = color;
        TextSecOnes.color = color;
    }
}
