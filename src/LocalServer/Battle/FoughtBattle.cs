namespace Orvo.Server;

/// <summary>An encounter that is decided and paid, and the two ways to tell the player.</summary>
sealed record FoughtBattle(Encounter Encounter, BattleRecord Record, FightReport Report)
{
    /// <summary>The first battles of a player, the prologue's two among them, open without speeches and panels.</summary>
    const int BriefBattles = 4;

    public bool IsWon => Record.Winner == 0;

    string NextPage => Encounter.Pay == null ? Encounter.Back : BattleResult.Path;

    /// <summary>Opens the battle screen.</summary>
    public Reply Watch(Call call)
    {
        int battles = call.Account.Wins + call.Account.Losses;
        bool isBrief = battles <= BriefBattles;
        var script = BattleScript.For(call, Record, NextPage) with
        {
            Headline = battles,
            IsBrief = isBrief,
            Site = Encounter.Site,
            HasCutin = Encounter.HasCutin && !isBrief,
        };
        return Page.Open(call, "Battle", script.Write());
    }

    /// <summary>Goes straight to what follows the battle.</summary>
    public Reply Skip(Call call) => Reply.GoTo(call.Link(NextPage));
}
