namespace Orvo.Server;

/// <summary>What a battle brings when it is won, and after a defeat or a draw.</summary>
sealed record BattlePay(Reward Won, Reward Otherwise)
{
    /// <summary>The usual pay for an opponent of this level.</summary>
    public static BattlePay ForLevel(int level) =>
        new(new Reward(Credits: 150 + 20 * level, Experience: 20 + 2 * level, AllyPoints: 10), new Reward(Credits: 30, Experience: 8, AllyPoints: 2));
}
