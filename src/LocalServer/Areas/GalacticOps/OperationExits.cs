namespace Orvo.Server;

/// <summary>The ways onto the board of an operation and off it. Each acts only when it is due, and otherwise shows where things stand.</summary>
static class OperationExits
{
    public const int EntryEp = 10, TradeCredits = 300;

    static readonly (FindKind Kind, string Name)[] PaidContainers =
        [(FindKind.Bronze, "Bronze containers"), (FindKind.Silver, "Silver containers"), (FindKind.Gold, "Gold containers")];

    public static void Add(Routes routes)
    {
        routes.Submit("operations/enter", Enter);
        routes.Page("operations/map", OfRun((call, operation) => operation.Run.HasEnded ? End(call, operation) : OperationPage.Open(call, operation)));
        routes.Page("operations/next", OfRun(Next));
        routes.Page("operations/return", OfRun(Return));
        routes.Page("operations/trade", OfRun((call, operation) => MeetTrader(call, operation, isTrade: true)));
        routes.Page("operations/decline", OfRun((call, operation) => MeetTrader(call, operation, isTrade: false)));
        routes.Page("operations/battle", OfRun(Battle));
        routes.Page("operations/outcome", OfRun(Outcome));
        routes.Page("operations/no_ep", OfRun((call, operation) => Tired(call, operation, call.Energy, PlayerTurn.RecoveryEp)));
        routes.Page("operations/no_bp", OfRun((call, operation) => Tired(call, operation, call.BattlePoints, PlayerTurn.FullAttackBp)));
    }

    static Handler OfRun(Func<Call, Operation, Reply> handler) =>
        call => Operation.Find(call) is { } operation ? handler(call, operation) : Reply.GoTo("/quest/top");

    /// <summary>Begins a run. One that is under way goes on for free.</summary>
    static Reply Enter(Call call)
    {
        var state = call.Account.GalacticOps;
        if (state.Run is not { HasEnded: false })
        {
            if (!call.Energy.TrySpend(EntryEp))
                return MapReplies.Tired(call, call.Energy, EntryEp, "/quest/top");
            state.Run = new OperationRun();
            new Operation(call, state.Run).Enter(sector: 1);
        }
        return Reply.GoTo("/operations/map");
    }

    static bool IsAtGoal(Call call, Operation operation) =>
        operation.Run is { HasEnded: false, Attack: null } run && run.IsCurrent(call) && run.Cell == operation.Plan.Goal;

    static Reply Next(Call call, Operation operation)
    {
        if (IsAtGoal(call, operation))
        {
            CountSector(call, operation.Run);
            call.Account.Tell("Sector {0} of the Cold Archive is cleared", "quest/top", $"{operation.Run.Sector}");
            operation.Enter(operation.Run.Sector + 1);
        }
        return Leave(operation);
    }

    static Reply Return(Call call, Operation operation)
    {
        var run = operation.Run;
        if (IsAtGoal(call, operation) && run.HasCheckPoint)
        {
            run.HasReturned = true;
            CountSector(call, run);
            foreach (var (kind, count) in run.Containers)
                call.Purse.Grant(Find.Worth(kind) * count);
            call.Account.Tell("Back from sector {0} of the Cold Archive", "quest/top", $"{run.Sector}");
        }
        return Leave(operation);
    }

    static void CountSector(Call call, OperationRun run)
    {
        if (run.Demo == null)
            call.World.Deeds.Add(call.Account, "sector");
    }

    static Reply MeetTrader(Call call, Operation operation, bool isTrade)
    {
        var run = operation.Run;
        if (run.HasEnded || !run.IsCurrent(call) || run.Cell != run.Trader)
            return Leave(operation);
        run.Trader = null;
        if (!isTrade)
            return Leave(operation);
        if (run.Count(FindKind.Signal) > 0)
        {
            run.Containers[FindKind.Signal]--;
        }
        else if (!call.Purse.TrySpend(new Reward(Credits: TradeCredits)))
        {
            string text = string.Format(call.Say("You have neither a signal container nor {0} credits. The trader moves on."), TradeCredits);
            return Page.Notice(call, "shop", "No trade", text, "/" + operation.Path("map"));
        }
        run.Hp = run.HpMax;
        return Leave(operation);
    }

    /// <summary>Opens the map again. The page that was left may post no more: its board is not the stored one.</summary>
    static Reply Leave(Operation operation)
    {
        operation.Run.Visit = 0;
        return operation.GoTo("map");
    }

    /// <summary>Fights the battle of an attack, and keeps only who has won. The board shows the rest when it opens again.</summary>
    static Reply Battle(Call call, Operation operation)
    {
        if (operation.Run.Attack is not { IsWon: null } attack)
            return operation.GoTo("outcome");
        var battle = operation.Fight(operation.Run.EnemyAt(attack.Cell)!);
        operation.Run.Attack = attack with { IsWon = battle is { IsWon: true }, Report = battle?.Report };
        return battle?.Watch(call) ?? operation.GoTo("outcome");
    }

    static Reply Outcome(Call call, Operation operation)
    {
        if (operation.Run.Attack is not { IsWon: { } isWon } attack)
            return operation.GoTo("map");
        var enemy = operation.Run.EnemyAt(attack.Cell)!;
        var bounty = enemy.Bounty(operation.Run.Sector);
        var values = new JsonObject
        {
            ["title"] = call.Say(isWon ? "Victory" : "Defeat"),
            ["look"] = isWon ? "gold" : "muted",
            ["site"] = "/img/" + PictureNames.Background(Operation.IceSite),
            ["rival"] = operation.NameOf(enemy),
            ["leader"] = Page.Card(call, call.World.Cards[enemy.Card], "m"),
            ["line"] = !isWon ? string.Format(call.Say("This costs you {0} HP more."), OperationStatus.DefeatHp)
                : enemy.Life > attack.Pips ? string.Format(call.Say("Victory: your opponent has {0} of {1} lives left."), enemy.Life - attack.Pips, enemy.LifeMax)
                : string.Format(call.Say("Your opponent is beaten: {0} credits and {1} EXP."), Page.Amount(call, bounty.Credits), bounty.Experience),
            ["music"] = Music.After(isWon),
        };
        if (attack.Report is { } report)
            BattleResult.Explain(call, values, report);
        return Page.Show(call, "GalacticOps/outcome.html", values, "/" + operation.Path("map"));
    }

    /// <summary>
    /// Tells that EP or BP are missing, unless they have come back, which an open map doesn't see. The post before that was a turn, and may
    /// have been the last.
    /// </summary>
    static Reply Tired(Call call, Operation operation, Points points, int needed) =>
        operation.Run.HasEnded || points.Value >= needed ? operation.GoTo("map") : MapReplies.Tired(call, points, needed, "/" + operation.Path("map"));

    static Reply End(Call call, Operation operation)
    {
        var run = operation.Run;
        var containers = PaidContainers.Where(container => run.Count(container.Kind) > 0).ToArray();
        return Page.Show(call, "GalacticOps/end.html", new JsonObject
        {
            ["isPaid"] = run.HasReturned,
            ["title"] = call.Say(run.HasReturned ? "Safely home" : "Defeat"),
            ["site"] = "/img/" + PictureNames.Background(Operation.IceSite),
            ["level"] = call.Account.Level,
            ["sector"] = string.Format(call.Say("Sector {0}"), run.Sector),
            ["demo"] = run.Demo?.Link(),
            ["price"] = $"{EntryEp} EP",
            ["fallenTo"] = run.IsDefeated && call.World.Cards.Has(run.FallenTo)
                ? string.Format(call.Say("{0} took your last HP."), call.World.Cards[run.FallenTo].Name(call.Language))
                : null,
            ["deepest"] = string.Format(call.Say("Deepest sector so far: {0}"), Math.Max(run.Sector, call.Account.GalacticOps.DeepestSector)),
            ["earned"] = MapReplies.Earned(call, run),
            ["hasLosses"] = run.IsDefeated && containers.Length > 0,
            ["rows"] = new JsonArray([.. containers.Select(container => Row(container.Kind, container.Name))]),
        }, "/quest/top");

        JsonObject Row(FindKind kind, string name)
        {
            var pay = Find.Worth(kind) * run.Count(kind);
            return new JsonObject
            {
                ["look"] = kind.ToString().ToLowerInvariant(),
                ["name"] = $"{call.Say(name)} × {run.Count(kind)}",
                ["amount"] = Page.Amount(call, pay.Credits + pay.Crystals),
                ["isCrystals"] = kind == FindKind.Gold,
            };
        }
    }
}
