namespace Orvo.Server;

/// <summary>A stored run together with its map and board.</summary>
/// <param name="Key">The word under which the account keeps the run, and by which addresses name it.</param>
sealed record Quest(string Key, QuestRun Run, QuestSite Site, MapPlan Plan)
{
    public const int AvoidPrice = 100;

    static readonly TimeSpan BountyTime = TimeSpan.FromSeconds(600);

    /// <summary>The address that opens the map as it is stored.</summary>
    public string Address => Path("show");

    /// <summary>The page to which the button Leave leads.</summary>
    public string Outside => Run.Demo == null ? "quest/top" : "demo";

    /// <summary>The run that a call names; null when there is none, or when one without a board stands where the map now has a wall.</summary>
    public static Quest? Find(Call call)
    {
        if (call.Account.QuestMap.Runs.GetValueOrDefault(call["map"]) is not { } run || QuestSite.Find(run.Site) is not { } site)
            return null;
        if (run.Demo == null)
            run.LimitTime(call.Now, BountyTime);
        var plan = run.PlanFrom(site.Plan(call.World));
        return plan.IsRoad(run.Cell) ? new Quest(call["map"], run, site, plan) : null;
    }

    /// <summary>Fills a board, and stores the run instead of any other under this key.</summary>
    public static Quest Begin(Call call, string key, QuestSite site)
    {
        var state = call.Account.QuestMap;
        var plan = site.Plan(call.World);
        var run = new QuestRun
        {
            Site = site.Key,
            Round = state.Clears.GetValueOrDefault(key),
            EndsAt = site.IsBounty ? call.Now + BountyTime : null,
        };
        state.Runs[key] = run;
        run.Begin(plan);
        Place('E', QuestKind.Enemy);
        Place('B', QuestKind.Boss, first: run.Things.Count + 1);
        Place('A', site.IsBounty ? QuestKind.BountyAlly : QuestKind.Ally);
        Place('K', QuestKind.Cutin);
        Place('P', QuestKind.Popup);
        run.Things.AddRange(plan.Find('C').Select(cell => new QuestThing { Kind = QuestKind.Container, Cell = cell, Number = RollMetal(call.World.Dice) }));
        return new Quest(key, run, site, plan);

        void Place(char mark, QuestKind kind, int first = 1) =>
            run.Things.AddRange(plan.Find(mark).Select((cell, place) => new QuestThing { Kind = kind, Cell = cell, Number = first + place }));
    }

    public string Path(string action) => $"map/{action}?map={Key}";

    /// <summary>Whether a rival can be avoided. Bosses stand their ground, and so does the enemy who guards the goal.</summary>
    public bool CanAvoid(QuestThing rival) => rival.Kind == QuestKind.Enemy && rival.Cell.DistanceTo(Plan.Goal) > 1;

    /// <summary>Buys an enemy off for the price, or for all that the player has left.</summary>
    /// <returns>What was paid.</returns>
    public long Avoid(Call call, QuestThing rival)
    {
        int price = (int)Math.Min(AvoidPrice, call.Account.Credits);
        call.Purse.TrySpend(new Reward(Credits: price));
        rival.IsGone = true;
        return price;
    }

    /// <summary>Pays for something on the way, which the goal's page adds up.</summary>
    public void Grant(Call call, Reward reward) => Count(reward, call.Purse.Grant(reward));

    public void Count(Reward reward, int levels)
    {
        Run.Earned += reward;
        Run.LevelsGained += levels;
    }

    public void End(Call call) => call.Account.QuestMap.Runs.Remove(Key);

    /// <summary>Rolls the metal of a container: bronze, silver and gold as 6 : 3 : 1.</summary>
    static int RollMetal(Dice dice) => dice.Below(10) switch { < 6 => 1, < 9 => 2, _ => 3 };
}
