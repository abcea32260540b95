namespace Orvo.Server;

/// <summary>A battle as an area sets it up: who meets whom, what it pays, and the way back. The area takes its price itself.</summary>
/// <param name="Back">The page that follows, such as <c>battle/top</c>.</param>
sealed record Encounter(BattleTeam Own, BattleTeam Enemy, string Back)
{
    /// <summary>Null if the area settles the battle itself: it only counts for the goals, and no result page comes before <see cref="Back"/>.</summary>
    public BattlePay? Pay { get; init; }

    /// <summary>The English words on the result page's button.</summary>
    public string BackLabel { get; init; } = Server.Fight.ChooseNext;

    /// <summary>League points are won and lost.</summary>
    public bool IsRanked { get; init; }

    public int Site { get; init; } = 1;

    /// <summary>The two leaders speak before the battle.</summary>
    public bool HasCutin { get; init; }

    /// <summary>Fights the battle and settles it at once, so that leaving it early changes nothing.</summary>
    public FoughtBattle Fight(Call call)
    {
        var record = new BattleSimulator(Own, Enemy, new Random(call.World.Dice.Below(int.MaxValue))).Run();
        call.World.Deeds.AddBattle(call.Account, isWon: record.Winner is { } winner ? winner == 0 : null);
        return new FoughtBattle(this, record, Pay == null ? 0 : Settle(call, record.Winner, record.Winner == 0 ? Pay.Won : Pay.Otherwise));
    }

    /// <returns>The levels gained.</returns>
    int Settle(Call call, int? winner, Reward reward)
    {
        var account = call.Account;
        if (IsRanked)
            account.LeaguePoints = Math.Max(0, account.LeaguePoints + (winner == 0 ? 12 : -6));
        account.Tell(winner switch { 0 => "Won against {0}", 1 => "Lost against {0}", _ => "Drew against {0}" }, Back, Enemy.Name);
        int levels = call.Purse.Grant(reward);
        account.LastFight = new Fight(Enemy.Name, winner, reward.Credits, reward.Experience, reward.AllyPoints, levels, Back, BackLabel)
        {
            RivalLeader = Enemy.Leader.Card.Id,
            Site = Site,
        };
        return levels;
    }
}
