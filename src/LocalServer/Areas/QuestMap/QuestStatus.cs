namespace Orvo.Server;

using System.Globalization;

/// <summary>One post of a quest map: its steps and the answers given on the way. It is checked as a whole before anything changes.</summary>
sealed class QuestStatus(Call call, Quest quest)
{
    public const int StepEnergy = 1, StepExperience = 5, LeastCredits = 30, MostCredits = 80;
    public const int AllyEnergy = 5, AllyBounty = 5;

    /// <summary>
    /// How long after the end steps still count. The client stops the player in time: what comes later was walked before, and its post has
    /// failed until now.
    /// </summary>
    static readonly TimeSpan LongestRetry = TimeSpan.FromMinutes(2);

    static readonly (string Key, QuestKind Kind)[] Answers =
        [("tell_ally_boss_position", QuestKind.Ally), ("together_ally_position", QuestKind.Ally), ("get_bounty_point_position", QuestKind.BountyAlly)];

    QuestRun Run => quest.Run;

    Account Account => call.Account;

    /// <param name="isUpgrade">Whether the post also shares out points.</param>
    public static Reply Answer(Call call, bool isUpgrade)
    {
        if (Quest.Find(call) is not { } quest || !quest.Run.IsCurrent(call) || call.Int("d_move_clear_count", 0, int.MaxValue) is not { } count)
            return MapReplies.Lost(call);
        quest.Run.NoteGoal(call);

        // The count only rises once the client has seen an answer, so a post with an old one has been here before.
        if (count > quest.Run.LastPost && !new QuestStatus(call, quest).TryAccept(count, isUpgrade))
            return MapReplies.Lost(call);
        return MapReplies.Accepted(quest.Run, QuestValues.OfReply(call, quest));
    }

    public static int ExperienceOfStep(Account account) => account.Level < Growth.HighestLevel ? StepExperience : 0;

    bool TryAccept(int count, bool isUpgrade)
    {
        if (MapCell.Parse(call["moved0"]) != Run.Cell || MapReplies.Steps(call) is not { } steps || !CanWalk(steps))
            return false;
        MapCell[] walked = [Run.Cell, .. steps];
        if (!Answers.All(answer => CanAnswer(answer.Key, answer.Kind, walked)) || !CanAvoid(walked[^1]) || (isUpgrade && LevelPoints.Read(call) == null))
            return false;

        if (Run.LastPost < 0)
            Run.VisitBegan = call.Now;
        Run.LastPost = count;
        Account.Maps.SaveSwitches(call);
        if (isUpgrade)
            LevelPoints.Share(call, LevelPoints.Read(call)!.Value);
        string[] credits = call["d_money_history"].Split(',');
        foreach (var (number, cell) in steps.Index())
            Step(cell, credits.ElementAtOrDefault(number));
        ApplyAnswers();
        if (call.Has("avoid_point") && Run.RivalAt(Run.Cell) is { } rival)
            quest.Avoid(call, rival);
        return true;
    }

    bool CanWalk(List<MapCell> steps) => steps.Count == 0
        || (Run.CanWalk(quest.Plan, steps) && !Run.IsTimeUp(call.Now - LongestRetry) && CanPay(steps.Count)
            && steps.Prepend(Run.Cell).SkipLast(1).All(cell => Run.RivalAt(cell) == null));

    /// <summary>Whether the player has the EP for so many steps. A level gained on the way fills them for those that follow.</summary>
    bool CanPay(int steps)
    {
        var walker = new Account
        {
            Id = Account.Id,
            Since = Account.Since,
            Level = Account.Level,
            Experience = Account.Experience,
            Energy = Account.Energy,
            EnergyBonus = Account.EnergyBonus,
        };
        for (int step = 0; step < steps; step++)
        {
            if (!new Points(walker, call.Now, isEnergy: true).TrySpend(StepEnergy))
                return false;
            Growth.Gain(walker, ExperienceOfStep(walker), call.Now);
        }
        return true;
    }

    /// <summary>Whether an answer fits the walk. It comes again in every later post, when its ally has long gone.</summary>
    bool CanAnswer(string key, QuestKind kind, MapCell[] walked) => call[key] is "" or "undefined"
        || (MapCell.Parse(call[key]) is { } cell
            && Run.Things.Exists(ally => ally.Kind == kind && ally.Cell == cell && (ally.IsGone || walked.Contains(cell))));

    /// <summary>Whether an enemy there can be avoided, if the post asks for it. Avoiding one who has gone already is no fault, and costs nothing.</summary>
    bool CanAvoid(MapCell reached) => !call.Has("avoid_point")
        || (MapCell.Parse(call["avoid_point"]) == reached && Run.Things.Exists(rival => rival.Cell == reached && quest.CanAvoid(rival)));

    /// <param name="rolled">The credits that the client has shown for the step.</param>
    void Step(MapCell cell, string? rolled)
    {
        if (!int.TryParse(rolled, CultureInfo.InvariantCulture, out int credits) || credits is < LeastCredits or > MostCredits)
            credits = LeastCredits;
        call.Energy.Change(-StepEnergy);
        quest.Grant(call, new Reward(Credits: credits, Experience: ExperienceOfStep(Account)));
        Run.StepTo(quest.Plan, cell);
        Run.IsLetterDue = Run.At(cell) is { Kind: QuestKind.Popup };
        if (Run.At(cell) is { Kind: QuestKind.Container or QuestKind.Cutin or QuestKind.Popup } passed)
            passed.IsGone = true;
    }

    void ApplyAnswers()
    {
        if (TakeAlly("tell_ally_boss_position") != null)
            Run.HasHints = true;
        if (TakeAlly("together_ally_position") is { } ally)
        {
            Run.Ally = ally.Number;
            call.Energy.Change(AllyEnergy);
        }
        if (TakeAlly("get_bounty_point_position") != null)
            Run.AddBounty(AllyBounty);
    }

    QuestThing? TakeAlly(string key)
    {
        var ally = MapCell.Parse(call[key]) is { } cell ? Run.At(cell) : null;
        ally?.IsGone = true;
        return ally;
    }
}
