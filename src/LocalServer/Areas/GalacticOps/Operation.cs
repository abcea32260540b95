namespace Orvo.Server;

/// <summary>A run as one call sees it: with its board, its addresses and the words of its player.</summary>
sealed class Operation(Call call, OperationRun run)
{
    public const int IceSite = 4;

    static readonly string[] Comments = ["Nothing leaves these shelves.", "Quiet, please. For ever.", "We dug here first."];

    public OperationRun Run => run;

    public MapPlan Plan => run.PlanFrom(Sectors.PlanOf(FirstPlan, run.Sector));

    MapPlan FirstPlan => MapPlan.Read(call.World, "archive");

    /// <summary>The run to which a call belongs. That of the demo page has <c>demo=1</c> in all its addresses.</summary>
    public static Operation? Find(Call call) =>
        (call.Has("demo") ? call.Account.GalacticOps.DemoRun : call.Account.GalacticOps.Run) is { } run ? new Operation(call, run) : null;

    public string Path(string page) => $"operations/{page}{(run.Demo == null ? "" : "?demo=1")}";

    public Reply GoTo(string page) => Reply.GoTo(call.Link(Path(page)));

    public void Enter(int sector)
    {
        Sectors.Enter(run, FirstPlan, sector, call.World.Dice);
        if (run.Demo == null)
            call.Account.GalacticOps.DeepestSector = Math.Max(call.Account.GalacticOps.DeepestSector, sector);
    }

    public void Grant(Reward reward)
    {
        call.Purse.Grant(reward);
        run.Earned += reward;
    }

    public string NameOf(Foe enemy) => call.World.Cards[enemy.Card].Name(call.Language);

    /// <summary>The player's values, which the page begins with and every reply brings up to date.</summary>
    /// <param name="hp">The player's HP before the reply's script is played.</param>
    public IEnumerable<(string Key, string Value)> Values(int hp) =>
    [
        ("player_position_x", $"{run.Cell.X}"), ("player_position_y", $"{run.Cell.Y}"),
        ("hp_now", $"{hp}"), ("hp_max", $"{run.HpMax}"),
        ("ep_now", $"{call.Energy.Value}"), ("ep_max", $"{call.Energy.Max}"),
        ("bp_now", $"{call.BattlePoints.Value}"), ("bp_max", $"{call.BattlePoints.Max}"),
        ("exp_now", $"{call.Account.Experience}"), ("exp_max", $"{Growth.ExperienceFor(call.Account.Level)}"),
    ];

    /// <summary>The values of an enemy, all but its name. There is no <c>p…_hp</c> among them, so that only the steps of scripts change its life.</summary>
    /// <param name="own">The strength of the player's formation.</param>
    public IEnumerable<(string Key, string Value)> Describe(Foe enemy, int own)
    {
        var team = enemy.Team(call.World, run.Sector);
        (string Key, string Value)[] values =
        [
            ("lvl", $"{Foe.Level(run.Sector)}"),
            ("cost", $"{team.Fighters.Where(fighter => !fighter.IsReserve).Sum(fighter => fighter.Card.Cost)}"),
            ("life", $"{enemy.Life}"),
            ("life_max", $"{enemy.LifeMax}"),
            ("move_range", $"{Foe.Steps}"),
            ("encount_comment", CommentOf(enemy, own, team)),
        ];
        return values.Select(value => ($"p{enemy.Number}_{value.Key}", value.Value));
    }

    /// <summary>What the panel of an enemy says. In the first sector the player also learns what its marks mean.</summary>
    string CommentOf(Foe enemy, int own, BattleTeam team)
    {
        string greeting = call.Say(enemy.IsBoss ? "Your loan is overdue." : Comments[(enemy.Number - Foe.FirstNumber) % Comments.Length]);
        string comment = $"{greeting}\n{Strength.Forecast(call, own, team)}";
        return run.Sector == 1 ? $"{comment}\n{call.Say("Red diamonds: its lives. Blue dots: its steps.")}" : comment;
    }

    /// <summary>Fights an enemy. The board settles the outcome itself, so the battle pays nothing.</summary>
    /// <returns>The battle; null when the player has nobody to fight with, which counts as a defeat.</returns>
    public FoughtBattle? Fight(Foe enemy) => new Teams(call.World).Exploring(call.Account) is { Fighters.Count: > 0 } own
        ? new Encounter(own, enemy.Team(call.World, run.Sector), Path("outcome")) { Site = IceSite, HasCutin = enemy.IsBoss }.Fight(call)
        : null;
}
