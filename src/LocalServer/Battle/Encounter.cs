namespace Orvo.Server;

/// <summary>A battle as an area sets it up: who meets whom, what it pays, and the way back. The area takes its price itself.</summary>
/// <param name="Back">The page that follows, such as <c>battle/top</c>.</param>
sealed record Encounter(BattleTeam Own, BattleTeam Enemy, string Back)
{
    /// <summary>The league points that a win brings.</summary>
    public const int PointsForWin = 12;

    /// <summary>The league points that a defeat or a draw costs.</summary>
    public const int PointsLost = 6;

    /// <summary>
    /// What the battle pays; null if the area settles it itself. Then it only counts for the goals, and no result page comes before <see
    /// cref="Back"/>.
    /// </summary>
    public BattlePay? Pay { get; init; }

    /// <summary>The English words on the result page's button.</summary>
    public string BackLabel { get; init; } = Server.Fight.ChooseNext;

    /// <summary>Whether league points are won and lost.</summary>
    public bool IsRanked { get; init; }

    public int Site { get; init; } = 1;

    /// <summary>Whether the two leaders speak before the battle.</summary>
    public bool HasCutin { get; init; }

    /// <summary>Fights the battle and settles it at once, so that leaving it early changes nothing.</summary>
    public FoughtBattle Fight(Call call)
    {
        var record = new BattleSimulator(Own, Enemy, new Random(call.World.Dice.Below(int.MaxValue))).Run();
        call.World.Deeds.AddBattle(call.Account, isWon: record.Winner is { } winner ? winner == 0 : null);
        var battle = new FoughtBattle(this, record, FightReport.Of(record));
        if (Pay != null)
            Settle(call, battle, battle.IsWon ? Pay.Won : Pay.Otherwise);
        return battle;
    }

    void Settle(Call call, FoughtBattle battle, Reward reward)
    {
        var account = call.Account;
        var winner = battle.Record.Winner;
        long leader = Enemy.Leader.Card.Id;
        string name = Enemy.IsNamedAfterLeader ? "" : Enemy.Name;
        int leaguePoints = account.LeaguePoints;
        if (IsRanked)
            account.LeaguePoints = Math.Max(0, leaguePoints + (winner == 0 ? PointsForWin : -PointsLost));
        string news = winner switch { 0 => "Won against {0}", 1 => "Lost against {0}", _ => "Drew against {0}" };
        account.Tell(news, Back, name, card: Enemy.IsNamedAfterLeader ? leader : 0);
        int levels = call.Purse.Grant(reward);
        account.LastFight = new Fight(name, winner, reward.Credits, reward.Experience, reward.AllyPoints, levels, Back, BackLabel)
        {
            RivalLeader = leader,
            Site = Site,
            Report = battle.Report,
            LeaguePoints = IsRanked ? account.LeaguePoints - leaguePoints : null,
        };
    }
}
