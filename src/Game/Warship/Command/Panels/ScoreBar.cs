namespace Orvo.WarshipCombat;

/// <summary>The two guilds' scores: the own one's share of the bar lies over the enemy's.</summary>
public sealed class ScoreBar : Component
{
    public Gauge ImageGaugeMyScore = null!;
    public Text TextMyScore = null!, TextEnemyScore = null!;

    public void Show(int mine, int theirs)
    {
        long both = (long)mine + theirs;
        TextMyScore.Set($"{mine}");
        TextEnemyScore.Set($"{theirs}");
        ImageGaugeMyScore.value = both == 0 ? 0.5f : ChargeBars.Share(mine, both);
    }
}
