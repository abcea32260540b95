/*
 * Settles a finished lane game: the course is read from the account's log, and a counted report
 * then leads to a recorded battle, a piece of news and one summed grant to the purse. Practice
 * games and refused reports return early with zeros, before any of those steps.
 */
namespace Orvo.Server;

/// <summary>What a lane game costs and brings.</summary>
static class LanePay
{
    /// <summary>What a game costs, in EP.</summary>
    public const int Price = 5;

    public static readonly Reward Bronze = new(Credits: 50), Silver = new(Credits: 150), Gold = new(Crystals: 1);

    static readonly Reward Consolation = new(Credits: 30, Experience: 8);

    /// <summary>Pays a game and counts it, unless it was practice or its report has been refused.</summary>
    public static LaneOutcome Settle(Call call, LaneMatch match, LaneReport? report)
    {
        var outcome = new LaneOutcome(match.Hash, match.Opponent, match.IsPractice, report, Credits: 0, Crystals: 0, Experience: 0, LevelsGained: 0)
        {
            Course = LaneCourse.Read(call.Account.LaneGame.Log, match),
        };
        if (report == null || match.IsPractice)
            return outcome;
        var account = call.Account;
        bool isWon = report.Result == LaneResult.Win;
        // A draw goes in as null, a win as true, a loss as false.
        call.World.Deeds.AddBattle(account, report.Result == LaneResult.Draw ? null : isWon);
        if (isWon)
        {
            call.World.Deeds.Add(account, "lane");
            account.LaneGame.Beaten.Add(match.Opponent);
        }

        string news = report.Result switch { LaneResult.Win => "Won against {0}", LaneResult.Loss => "Lost against {0}", _ => "Drew against {0}" };
        account.Tell(news, LanePages.Top, match.Opponent);
        // Containers are paid on top of either base, and a draw gets the consolation too. A loss
        // with two bronze and one silver brings 30 + 2 * 50 + 150 = 280 credits and 8 experience.
        var reward = (isWon ? LaneOpponent.Named(call.World, match.Opponent).Prize : Consolation)
            + Bronze * report.Bronze + Silver * report.Silver + Gold * report.Gold;
        return outcome with { Credits = reward.Credits, Crystals = reward.Crystals, Experience = reward.Experience, LevelsGained = call.Purse.Grant(reward) };
    }
}
