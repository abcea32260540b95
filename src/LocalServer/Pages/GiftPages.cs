namespace Orvo.Server;

/// <summary>The inbox and the goals: what waits to be taken.</summary>
static class GiftPages
{
    public static void Add(Routes routes)
    {
        routes.Page("gift/list", Gifts);
        routes.Submit("gift/take", TakeGift);
        routes.Page("goals/top", Goals);
        routes.Submit("goals/take", TakeReward);
    }

    static Reply Gifts(Call call) => ListPage.Show(call, "Inbox", empty: "Your inbox is empty.", rows: call.Account.Gifts.Select(gift =>
        ListPage.Row(call.Say(gift.Text), Reward(call, gift.Credits, gift.Crystals), call.Say("Receive"), $"/gift/take?id={gift.Id}")));

    static Reply TakeGift(Call call)
    {
        var account = call.Account;
        if (account.Gifts.Find(gift => gift.Id == call.Number("id", 0, int.MaxValue)) is { } gift)
        {
            account.Gifts.Remove(gift);
            account.Credits += gift.Credits;
            account.Crystals += gift.Crystals;
            call.Save();
        }
        return Reply.GoTo("/gift/list");
    }

    static Reply Goals(Call call)
    {
        var (account, deeds) = (call.Account, call.World.Deeds);
        return ListPage.Show(call, "Goals", deeds.Goals.OrderByDescending(goal => deeds.IsReady(account, goal)).Select(goal =>
        {
            var started = account.Goals.Find(g => g.Key == goal["key"]);
            var line = $"{started?.Done ?? 0} / {goal.Int("need")} · {Reward(call, goal.Int("credits"), goal.Int("crystals"))}";
            return deeds.IsReady(account, goal)
                ? ListPage.Row(call.Say(goal["text"]), line, call.Say("Receive"), "/goals/take?key=" + goal["key"])
                : ListPage.Row(call.Say(goal["text"]), started?.IsPaid == true ? call.Say("Done") : line);
        }));
    }

    static Reply TakeReward(Call call)
    {
        if (call.World.Deeds.Pay(call.Account, call["key"]))
            call.Save();
        return Reply.GoTo("/goals/top");
    }

    static string Reward(Call call, int credits, int crystals) => string.Join(", ", ((string[])[
        credits > 0 ? $"{credits} {call.Say("Credits")}" : "",
        crystals > 0 ? $"{crystals} {call.Say("Crystals")}" : ""]).Where(part => part != ""));
}
