namespace Orvo.Server;

/// <summary>
/// What cards are worth in a fight, in one number: pages, maps and battles all show this one. It names the favourite, so a card that
/// strikes twice, seldom misses or is hard to hit counts for more than its plain values say.
/// </summary>
static class Strength
{
    /// <summary>The values of an ordinary card, for which the two factors below are 1.</summary>
    const double UsualAccuracy = 80, UsualMisses = 80;

    /// <summary>A divisor that only makes the number handy: a new player's deck has some 3,600.</summary>
    const double Scale = 13;

    /// <summary>How many times the enemy's strength the own must be for a fight to be easy. Of those at least four in five are won, as measured.</summary>
    const double EasyFrom = 1.14;

    /// <summary>How many times the own strength the enemy's must be for a fight to be hard.</summary>
    const double HardFrom = 1.07;

    /// <summary>The same for a very hard fight. Of those one in thirty is won, as measured.</summary>
    const double VeryHardFrom = 1.2;

    /// <summary>How a fight will probably go, in English words. "Even" can go either way.</summary>
    public static string Odds(int own, int enemy) => own > enemy * EasyFrom ? "easy"
        : enemy > own * VeryHardFrom ? "very hard"
        : enemy > own * HardFrom ? "hard"
        : "even";

    /// <summary>What the formation may expect of an enemy, for the panels of the maps.</summary>
    /// <param name="own">The formation's strength.</param>
    public static string Forecast(Call call, int own, BattleTeam enemy)
    {
        string odds = call.Say(Odds(own, enemy.Strength));
        return string.Format(call.Say("Formation strength {0} vs. {1}: {2}"), Page.Amount(call, own), Page.Amount(call, enemy.Strength), odds);
    }

    public static double Of(Card card, double attack, double defence, double life, int actions)
    {
        double harm = 2 * attack * actions * card.Accuracy / UsualAccuracy;
        double staying = (defence + life) * UsualMisses / (100 - card.Evasion);
        return (harm + staying) / Scale;
    }
}
