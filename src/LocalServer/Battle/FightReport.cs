namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>Why a battle ended as it did, for the pages that follow it.</summary>
/// <param name="IsFormation">Whether the formation fought, not the attack deck.</param>
/// <param name="BossLife">What a boss has left, in percent; null for other opponents.</param>
/// <param name="BestCard">The player's card that did most damage; 0 if nobody did any.</param>
/// <param name="BestShare">That card's part of all the damage that the player's side did, in percent.</param>
sealed record FightReport(bool IsFormation, SideReport Own, SideReport Enemy, int Turns, int? BossLife, long BestCard, int BestShare)
{
    public OwnTeam Team => IsFormation ? OwnTeam.Formation : OwnTeam.Deck;

    public static FightReport Of(BattleRecord battle)
    {
        var own = battle.Teams[0];
        var enemy = battle.Teams[1];
        var harm =
            from deed in battle.Turns.SelectMany(turn => turn.Deeds)
            let striker = battle.Units[deed.Unit]
            where striker.Team == 0
            from result in deed.Results
            where battle.Units[result.Target].Team == 1 && !IsReflected(result.Effect)
            group result.Amount by striker.Card.Id into card
            select (Card: card.Key, Amount: card.Sum());
        var best = harm.OrderByDescending(card => card.Amount).FirstOrDefault();
        int all = harm.Sum(card => card.Amount);
        int? bossLife = enemy.Leader.IsBoss ? (int)Math.Ceiling(100 * enemy.Leader.Health) : null;
        return new FightReport(
            own.IsFormation,
            new SideReport(battle.Strengths[0], own.Standing.Count()),
            new SideReport(battle.Strengths[1], enemy.Standing.Count()),
            battle.Turns.Count,
            bossLife,
            BestCard: best.Amount > 0 ? best.Card : 0,
            BestShare: all > 0 ? 100 * best.Amount / all : 0);
    }

    /// <summary>Whether a result names the card that sent a shot back, although it hurt the one that had fired.</summary>
    static bool IsReflected(ACTION_RESULT effect) => effect is ACTION_RESULT.REFLECT_DAMAGE or ACTION_RESULT.REFLECT_DEFEAT;
}

/// <param name="Left">The cards that still stood at the end.</param>
sealed record SideReport(int Strength, int Left);
