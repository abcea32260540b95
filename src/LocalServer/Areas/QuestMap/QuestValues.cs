namespace Orvo.Server;

using System.Globalization;

/// <summary>The values that a quest map's page begins with and that every reply brings up to date.</summary>
static class QuestValues
{
    public static IEnumerable<(string Key, string Value)> OfPage(Call call, Quest quest) => [.. Common(call, quest), .. TimeLeft(quest.Run, call.Now)];

    /// <summary>The values of a reply. A confirmation that it doesn't name is off, so each reply names them all again.</summary>
    public static IEnumerable<(string Key, string Value)> OfReply(Call call, Quest quest)
    {
        string isConfirmed = quest.Site.IsEvent ? MapPage.On : "0";
        return
        [
            .. Common(call, quest),
            .. TimeLeft(quest.Run, quest.Run.VisitBegan),
            ("is_disp_dialog_atk_avoid", isConfirmed),
            ("is_disp_dialog_atk_avoid_skip", isConfirmed),
            ("ui_goal_text", GoalText(call, quest)),
        ];
    }

    /// <summary>The text in the goal's panel, which says what was left behind.</summary>
    static string GoalText(Call call, Quest quest)
    {
        var left = quest.Run.Things.FindAll(static thing => !thing.IsGone);
        (string Line, int Count)[] kinds =
        [
            (call.Say("Containers not picked up: {0}"), left.Count(static thing => thing.Kind == QuestKind.Container)),
            (call.Say("Wanted still at large: {0}"), quest.Site.IsBounty ? left.Count(static thing => thing.Kind == QuestKind.Enemy) : 0),
        ];
        var lines = kinds.Where(static kind => kind.Count > 0).Select(static kind => $"\n<size=14>{string.Format(kind.Line, kind.Count)}</size>");
        return call.Say("Exit") + string.Concat(lines);
    }

    static IEnumerable<(string Key, string Value)> Common(Call call, Quest quest)
    {
        var account = call.Account;
        var run = quest.Run;
        int experience = QuestStatus.ExperienceOfStep(account);
        yield return Number("EP_now", call.Energy.Value);
        yield return Number("EP_max", call.Energy.Max);
        yield return Number("EP_play_num", QuestStatus.StepEnergy);
        yield return Number("EXP_now", experience > 0 ? account.Experience : 0);
        yield return Number("EXP_max", Growth.ExperienceFor(account.Level));
        yield return Number("EXP_play_num", experience);
        yield return Number("lvl", account.Level);
        yield return Number("money_now", account.Credits);
        yield return Number("add_money_min", QuestStatus.LeastCredits);
        yield return Number("add_money_max", QuestStatus.MostCredits);
        yield return Number("add_status_params", account.QuestMap.UnspentPoints);
        yield return Number("ep_base", call.Energy.Max);
        yield return Number("cost_base", Growth.DeckCost(account));
        yield return Number("ally_help", run.Ally);
        yield return Number("bounty_point", run.BountyPoints);
        if (quest.Site.IsBounty)
            yield return ("footer_text", $"{Page.Amount(call, QuestPay.BountyPoint * run.BountyPoints)} {call.Say("Credits")}");
        if (!quest.Site.IsEvent)
            yield break; // battles are free
        yield return Number("BP_now", call.BattlePoints.Value);
        yield return Number("BP_max", call.BattlePoints.Max);
        yield return Number("bp_capsule_num", ShopPages.BattleCapsules(call));
    }

    /// <summary>The seconds that are left, rounded down, so that the client's time is up before the server refuses a step.</summary>
    static IEnumerable<(string Key, string Value)> TimeLeft(QuestRun run, DateTimeOffset from) =>
        run.EndsAt is { } end ? [Number("time_left", Math.Max(0, (long)(end - from).TotalSeconds))] : [];

    static (string, string) Number(string key, long number) => (key, number.ToString(CultureInfo.InvariantCulture));
}
