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

    static Reply Gifts(Call call) => new ListPage("Inbox", "gift", "Your inbox is empty. Each new day brings a gift.") { Note = Received(call) }.Show(
        call, call.Account.Gifts.Select(gift =>
            Row(call, string.Format(call.Say(gift.Text), call.Say(gift.Subject)), gift.Reward, $"/gift/take?id={gift.Id}")));

    static Reply TakeGift(Call call)
    {
        var account = call.Account;
        if (account.Gifts.Find(gift => gift.Id == call.Int("id", 0, int.MaxValue)) is { } gift)
        {
            account.Gifts.Remove(gift);
            return Take(call, gift.Reward, "/gift/list");
        }
        return Reply.GoTo("/gift/list");
    }

    /// <summary>Pays a reward. The list that follows names the amounts in its address.</summary>
    static Reply Take(Call call, Reward reward, string list)
    {
        call.Purse.Grant(reward);
        return Reply.GoTo($"{list}?credits={reward.Credits}&crystals={reward.Crystals}");
    }

    /// <summary>What the player has just taken. The line is always there, so that the next reward slides under the pointer.</summary>
    static JsonObject Received(Call call)
    {
        var reward = new Reward(call.Int("credits", 1, int.MaxValue) ?? 0, call.Int("crystals", 1, int.MaxValue) ?? 0);
        string text = call.Say(reward == default ? "Whatever you receive is yours at once." : "Received:");
        return new JsonObject { ["text"] = text }.WithPrice(call, reward, "+");
    }

    static Reply Goals(Call call)
    {
        var account = call.Account;
        var deeds = call.World.Deeds;
        Goal? Started(Table.Row goal) => account.Goals.Find(started => started.Key == goal["key"]);
        var goals = deeds.Goals.OrderBy(goal => (!deeds.IsReady(account, goal), Started(goal)?.IsPaid == true));
        return new ListPage("Goals", "goals") { Note = Received(call) }.Show(call, goals.Select(goal =>
        {
            bool isReady = deeds.IsReady(account, goal);
            var row = Row(call, call.Say(goal["text"]), new Reward(goal.Int("credits"), goal.Int("crystals")), isReady ? "/goals/take?key=" + goal["key"] : null);
            row["icon"] = goal["deed"] switch
            {
                "win" => "trophy",
                "level" => "boost",
                "sector" => "scout",
                "lane" => "route",
                "war" => "cannon",
                var deed => deed,
            };
            row["tag"] = goal["daily"] == "" ? null : call.Say("Daily");
            int start = goal["deed"] == "level" ? 1 : 0; // what is counted are the levels gained
            if (Started(goal) is { IsPaid: true })
                row["isDone"] = true;
            else if (!isReady)
            {
                row["page"] = goal["page"];
                row["gauge"] = Page.Gauge(call, "", "gold", start + (Started(goal)?.Done ?? 0), start + goal.Int("need"));
            }
            return row;
        }));
    }

    static Reply TakeReward(Call call) =>
        call.World.Deeds.Claim(call.Account, call["key"]) is { } reward ? Take(call, reward, "/goals/top") : Reply.GoTo("/goals/top");

    /// <param name="action">The address that takes the reward; null while it can't be taken.</param>
    static JsonObject Row(Call call, string name, Reward reward, string? action) =>
        new JsonObject { ["name"] = name, ["action"] = action, ["button"] = call.Say("Receive") }.WithPrice(call, reward);
}
