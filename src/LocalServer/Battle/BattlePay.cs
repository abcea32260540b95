namespace Orvo.Server;

/// <summary>What a battle brings when it is won, and after a defeat or a draw.</summary>
sealed record BattlePay(Reward Won, Reward Otherwise)
{
    /// <summary>The strength of an opponent up to which a win pays least.</summary>
    const int LeastStrength = 1000;

    /// <summary>What a battle against this opponent pays: the stronger it is, the more for a win.</summary>
    public static BattlePay For(BattleTeam enemy)
    {
        int steps = Math.Max(0, enemy.Strength - LeastStrength) / 60;
        return new(new Reward(Credits: 150 + 20 * steps, Experience: 20 + 2 * steps, AllyPoints: 10), new Reward(Credits: 30, Experience: 8, AllyPoints: 2));
    }

    public BattlePay Halved() => this with { Won = new Reward(Won.Credits / 2, Won.Crystals / 2, Won.Experience / 2, Won.AllyPoints / 2) };
}
