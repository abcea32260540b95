namespace Orvo.Server;

/// <summary>What players do counts towards their goals, and every day brings new ones.</summary>
sealed class Deeds(Table goals, TimeProvider clock)
{
    static readonly DateTime FirstDay = new(2000, 1, 1);

    public IReadOnlyList<Table.Row> Goals => goals.Rows;

    /// <summary>The day, counted from 2000. It is never negative: a clock without a battery begins before that.</summary>
    public int Today => Math.Max(0, (clock.GetLocalNow().Date - FirstDay).Days);

    public void Add(Account account, string deed, int times = 1)
    {
        EndDailyGoals(account);
        foreach (var goal in Goals.Where(goal => goal["deed"] == deed))
        {
            if (Started(account, goal) is not { } started)
            {
                started = new Goal { Key = goal["key"], Day = Today };
                account.Goals.Add(started);
            }
            int need = goal.Int("need");
            if (started.Done < need && started.Done + times >= need)
                account.Tell("Goal reached: {0}", "goals/top", goal["text"]);
            started.Done = Math.Min(need, started.Done + times);
        }
    }

    /// <summary>Counts a fight of any mode: with cards, in lanes or between ships.</summary>
    /// <param name="isWon">Whether the player has won; null for a draw.</param>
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
        Started(account, goal) is { IsPaid: false } started && started.Done >= goal.Int("need");

    /// <summary>Whether the player has done such a thing before. Of deeds that only daily goals count, it tells of today.</summary>
    public bool HasBegun(Account account, string deed) => Goals.Any(goal => goal["deed"] == deed && Started(account, goal) != null);

    /// <summary>The goals that wait for their reward and that the player has not been told of. Now he has.</summary>
    public List<Table.Row> TellReached(Account account)
    {
        var news = Goals.Where(goal => IsReady(account, goal) && Started(account, goal) is { IsTold: false }).ToList();
        news.ForEach(goal => Started(account, goal)!.IsTold = true);
        return news;
    }

    /// <summary>Takes the reward of a goal; null if it is not reached, or was paid already.</summary>
    public Reward? Claim(Account account, string key)
    {
        if (Goals.Where(goal => goal["key"] == key).ToArray() is not [var goal] || !IsReady(account, goal))
            return null;
        Started(account, goal)!.IsPaid = true;
        return new Reward(goal.Int("credits"), goal.Int("crystals"));
    }

    /// <summary>Begins a day on its first visit: daily goals start anew, and a gift waits for those who come back.</summary>
    /// <returns>Whether the player has come back on another day.</returns>
    public bool BeginDay(Account account)
    {
        if (account.LastDay == Today)
            return false;
        bool isNewcomer = account.LastDay == 0;
        account.LastDay = Today;
        EndDailyGoals(account);
        if (!isNewcomer)
            account.Give("A lamp for coming back", credits: 200, crystals: 3);
        return !isNewcomer;
    }

    /// <summary>Ends the daily goals of another day. A reward that was not fetched goes into the inbox.</summary>
    void EndDailyGoals(Account account)
    {
        foreach (var goal in Goals.Where(goal => goal["daily"] != ""))
        {
            if (Started(account, goal) is not { } old || old.Day == Today)
                continue;
            if (Claim(account, old.Key) is { } reward)
                account.Give("Goal reached: {0}", reward.Credits, reward.Crystals, goal["text"]);
            account.Goals.Remove(old);
        }
    }

    static Goal? Started(Account account, Table.Row goal) => account.Goals.Find(started => started.Key == goal["key"]);
}
