namespace Orvo.Server;

/// <summary>What players do counts towards their goals, and every day brings new ones.</summary>
sealed class Deeds(Table goals)
{
    static readonly DateTime FirstDay = new(2000, 1, 1);

    public IReadOnlyList<Table.Row> Goals => goals.Rows;

    public void Add(Account account, string deed, int times = 1)
    {
        foreach (var goal in Goals.Where(goal => goal["deed"] == deed))
        {
            if (account.Goals.Find(g => g.Key == goal["key"]) is not { } started)
                account.Goals.Add(started = new Goal { Key = goal["key"] });
            int need = goal.Int("need");
            if (started.Done < need && started.Done + times >= need)
                account.Tell("Goal reached: {0}", "goals/top", goal["text"]);
            started.Done = Math.Min(need, started.Done + times);
        }
    }

    /// <summary>A fight of any mode: with cards, in lanes or between ships.</summary>
    /// <param name="isWon">Null for a draw.</param>
    public void AddBattle(Account account, bool? isWon)
    {
        Add(account, "battle");
        if (isWon == true)
        {
            account.Wins++;
            Add(account, "win");
        }
        else if (isWon == false)
            account.Losses++;
    }

    public bool IsReady(Account account, Table.Row goal) =>
        account.Goals.Find(g => g.Key == goal["key"]) is { IsPaid: false } started && started.Done >= goal.Int("need");

    /// <summary>The reward of a reached goal, once.</summary>
    public Reward? Claim(Account account, string key)
    {
        if (Goals.Where(goal => goal["key"] == key).ToArray() is not [var goal] || !IsReady(account, goal))
            return null;
        account.Goals.Find(g => g.Key == key)!.IsPaid = true;
        return new Reward(goal.Int("credits"), goal.Int("crystals"));
    }

    public static int DayOf(DateTimeOffset localNow) => (localNow.Date - FirstDay).Days;

    /// <summary>True on the first visit of a day: daily goals start anew and a gift waits for those who come back.</summary>
    public bool BeginDay(Account account, DateTimeOffset localNow)
    {
        int today = DayOf(localNow);
        if (account.LastDay == today)
            return false;
        account.LastDay = today;
        account.Goals.RemoveAll(started => Goals.Any(goal => goal["key"] == started.Key && goal["daily"] != ""));
        if (today != DayOf(account.Since.ToOffset(localNow.Offset)))
            account.Gifts.Add(new Gift(account.Gifts.Select(gift => gift.Id).DefaultIfEmpty().Max() + 1, "A lamp for coming back", Credits: 200, Crystals: 3));
        return true;
    }
}
