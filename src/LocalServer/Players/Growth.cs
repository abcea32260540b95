namespace Orvo.Server;

/// <summary>What a player's level allows, and how it rises.</summary>
static class Growth
{
    public const int HighestLevel = 99;
    public const int FirstDeckCost = 120;
    public const int BattleMax = 10;

    const int PointsPerLevel = 5;
    const int PointsOfLeague = 100, HighestLeague = 8;

    public static readonly TimeSpan EnergyEach = TimeSpan.FromMinutes(3);
    public static readonly TimeSpan BattleEach = TimeSpan.FromMinutes(15);

    static readonly (int Level, string Title)[] Titles =
    [
        (60, "Keeper of the Measure"), (45, "Warden of the Outer Light"), (30, "Bell Ringer"), (20, "Road Reader"),
        (10, "Gate Hand"), (5, "Lamp Carrier"), (1, "New Face"),
    ];

    public static string Title(int level) => Titles.First(t => level >= t.Level).Title;

    /// <summary>The most that a deck or the formation may cost.</summary>
    public static int DeckCost(Account account) => FirstDeckCost + account.CostBonus;

    public static int SupportCost(Account account) => DeckCost(account) / 3;

    public static int EnergyMax(Account account) => 50 + 2 * account.Level + account.EnergyBonus;

    public static int Energy(Account account, DateTimeOffset now) => account.Energy.Now(now, EnergyMax(account), EnergyEach);

    public static int BattlePoints(Account account, DateTimeOffset now) => account.Battle.Now(now, BattleMax, BattleEach);

    public static int ExperienceFor(int level) => 60 + 20 * level;

    /// <summary>Adds experience; each new level fills the energy and gives points for higher maxima. Returns the levels gained.</summary>
    public static int Gain(Account account, int experience, DateTimeOffset now)
    {
        int before = account.Level;
        account.Experience += experience;
        while (account.Level < HighestLevel && account.Experience >= ExperienceFor(account.Level))
        {
            account.Experience -= ExperienceFor(account.Level);
            account.Level++;
            account.Energy = new Gauge(Math.Max(Energy(account, now), EnergyMax(account)), now);
            account.QuestMap.UnspentPoints += PointsPerLevel;
        }
        return account.Level - before;
    }

    /// <summary>The player's league, from 1 (Wick) to 8 (Orvo).</summary>
    public static int League(Account account) => Math.Clamp(1 + account.LeaguePoints / PointsOfLeague, 1, HighestLeague);

    /// <summary>The league points with which the player rises into the next league; null in the highest one.</summary>
    public static int? NextLeagueAt(Account account) => League(account) < HighestLeague ? PointsOfLeague * League(account) : null;
}
