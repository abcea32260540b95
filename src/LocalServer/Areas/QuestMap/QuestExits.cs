namespace Orvo.Server;

/// <summary>The pages to which a quest map is left. Each acts once; called again, it only shows where things stand.</summary>
static class QuestExits
{
    /// <summary>What a full attack adds to the HP of the player's cards, in percent, and by how much it multiplies a win's pay. The map's texts name both.</summary>
    const int FullAttackLife = 50, FullAttackPay = 2;

    const int BountyPerTarget = 2, LetterCredits = 200;

    /// <summary>How early a run may count as over. The client's countdown is rounded down, and so ends a moment before the server's.</summary>
    static readonly TimeSpan Grace = TimeSpan.FromSeconds(2);

    public static void Add(Routes routes)
    {
        routes.Page("map/enter", Enter);
        routes.Page("map/show", call => Quest.Find(call) is { } quest ? Show(call, quest) : Reply.GoTo("/quest/top"));
        routes.Page("map/battle", Exit(Battle));
        routes.Page("map/avoid", Exit(Avoid));
        routes.Page("map/letter", Exit(Letter));
        routes.Page("map/goal", Exit(Goal));
        routes.Page("map/time_up", Exit((call, quest) => (quest.Run.EndsAt == null ? quest.Run.Demo != null : quest.Run.IsTimeUp(call.Now + Grace))
            ? TimeUp(call, quest)
            : null));
        routes.Page("map/no_ep", Exit((call, quest) => Tired(call, quest, call.Energy, QuestStatus.StepEnergy)));
        routes.Page("map/no_bp", Exit((call, quest) => Tired(call, quest, call.BattlePoints, needed: 1)));
    }

    /// <param name="act">Acts, and gives the page that follows; null when nothing is due.</param>
    static Handler Exit(Func<Call, Quest, Reply?> act) => call =>
    {
        if (Quest.Find(call) is not { } quest)
            return Reply.GoTo("/quest/top");
        bool isDue = (!call.Has("visit") || quest.Run.IsCurrent(call)) && !quest.Run.IsTimeUp(call.Now);
        return (isDue ? act(call, quest) : null) ?? Show(call, quest);
    };

    static Reply Enter(Call call)
    {
        if (Array.Find(QuestSite.Real, site => site.Key == call["map"]) is not { } site)
            return Reply.GoTo("/quest/top");
        return Quest.Find(call) is { } quest ? Show(call, quest) : QuestPage.Open(call, Quest.Begin(call, site.Key, site));
    }

    static Reply Show(Call call, Quest quest) => quest.Run.IsTimeUp(call.Now + Grace) ? TimeUp(call, quest) : QuestPage.Open(call, quest);

    static Reply? Battle(Call call, Quest quest)
    {
        var run = quest.Run;
        var site = quest.Site;
        if (run.RivalAt(run.Cell) is not { } thing)
            return null;
        bool isFull = call["full"] == "1" && (site.IsEvent || site.Key == QuestSite.Gallery);
        int price = isFull ? 2
            : site.IsEvent ? 1
            : 0;
        bool hasTeam = Lineups.Exploring(call.Account, call.World.Cards).Count > 0;
        if (!hasTeam || !call.BattlePoints.TrySpend(price))
        {
            run.Cell = run.Before;
            return hasTeam
                ? Tired(call, quest, call.BattlePoints, price)
                : Page.Notice(call, "formation", "Formation", "Nobody is with you. Place some cards first.", "/" + FormationPage.PathFrom(quest.Key));
        }

        var own = new Teams(call.World).Exploring(call.Account);
        if (isFull)
            own.Fighters.ForEach(fighter => fighter.RaiseLife(FullAttackLife));
        var rival = QuestRival.Of(call, quest, thing);
        var enemy = rival.Team(call.World);
        var pay = BattlePay.For(enemy);
        var battle = new Encounter(own, enemy, quest.Address)
        {
            Pay = isFull ? pay with { Won = pay.Won * FullAttackPay } : pay,
            BackLabel = "Back to the map",
            Site = site.Scenery,
            HasCutin = rival.IsBoss,
        }.Fight(call);
        var paid = call.Account.LastFight!;
        quest.Count(new Reward(Credits: paid.Credits, Experience: paid.Experience), paid.LevelsGained);
        thing.IsGone = battle.IsWon;
        thing.IsBeaten = battle.IsWon;
        if (!battle.IsWon)
            run.Cell = run.Before;
        else if (site.IsBounty && !rival.IsBoss)
            run.AddBounty(BountyPerTarget);
        return call["skip"] == "1" ? battle.Skip(call) : battle.Watch(call);
    }

    /// <summary>Tells that EP or BP are missing. Nothing is due once they have come back, which an open map doesn't see.</summary>
    static Reply? Tired(Call call, Quest quest, Points points, int needed) =>
        points.Value >= needed ? null : MapReplies.Tired(call, points, needed, "/" + quest.Address);

    static Reply? Avoid(Call call, Quest quest) => quest.Run.RivalAt(quest.Run.Cell) is { } rival && quest.CanAvoid(rival)
        ? Note(call, quest, "route", "You slip past", "A few coins change hands, and nobody has seen you.", -quest.Avoid(call, rival))
        : null;

    static Reply? Letter(Call call, Quest quest)
    {
        if (!quest.Run.IsLetterDue)
            return null;
        quest.Run.IsLetterDue = false;
        quest.Grant(call, new Reward(Credits: LetterCredits));
        return Note(call, quest, "mail", "A letter", "To whoever finds this: buy a better lamp than I did.", LetterCredits);
    }

    static Reply Note(Call call, Quest quest, string icon, string title, string text, long credits) => Page.Show(call, "QuestMap/note.html", new JsonObject
    {
        ["icon"] = icon,
        ["title"] = call.Say(title),
        ["text"] = call.Say(text),
        ["music"] = null,
        ["amount"] = (credits < 0 ? "-" : "+") + Page.Amount(call, Math.Abs(credits)),
    }, "/" + quest.Address);

    static Reply? Goal(Call call, Quest quest)
    {
        var run = quest.Run;
        var clears = call.Account.QuestMap.Clears;
        if (run.Cell != quest.Plan.Goal || run.RivalAt(run.Cell) != null)
            return null;
        var earned = QuestPay.AtGoal(run, isFirstClear: run.Demo == null && !clears.ContainsKey(quest.Key), quest.Site.IsEvent);
        foreach (var pay in earned)
            call.Purse.Grant(pay.Total);
        if (run.Demo == null)
        {
            clears[quest.Key] = clears.GetValueOrDefault(quest.Key) + 1;
            call.World.Deeds.Add(call.Account, "map");
            call.Account.Tell("Cleared: {0}", "quest/top", quest.Plan.Name);
        }
        return End(call, quest, "Exit reached", "gold", [.. earned.Select(pay => pay.Row(call))]);
    }

    /// <summary>Ends a run whose time is up. Whoever has reached the goal in time is paid, even if he has not left it yet.</summary>
    static Reply TimeUp(Call call, Quest quest) => Goal(call, quest) ?? End(call, quest, "Time is up", "muted", []);

    static Reply End(Call call, Quest quest, string title, string look, JsonArray rows)
    {
        quest.End(call);
        var run = quest.Run;
        int level = QuestRival.LevelIn(run.Round);
        int next = QuestRival.LevelIn(run.Round + 1);
        return Page.Show(call, "QuestMap/end.html", new JsonObject
        {
            ["title"] = call.Say(title),
            ["look"] = look,
            ["name"] = call.Say(quest.Plan.Name),
            ["site"] = "/img/" + PictureNames.Background(quest.Site.Scenery),
            ["isPaid"] = rows.Count > 0,
            ["rows"] = rows,
            ["earned"] = MapReplies.Earned(call, run),
            ["level"] = call.Account.Level,
            ["levelsGained"] = run.LevelsGained == 0 ? null : run.LevelsGained,
            ["next"] = rows.Count > 0 && next > level ? string.Format(call.Say("Next time the enemies are level {0} and pay more."), next) : null,
            ["again"] = run.Demo?.Link() ?? "/" + quest.Path("enter"),
        }, "/quest/top");
    }
}
