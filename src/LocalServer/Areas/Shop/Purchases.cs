namespace Orvo.Server;

/// <summary>What the player has bought with money, and may still buy this month.</summary>
sealed class Purchases
{
    public const int NotAsked = 1, Youngest = 10, Young = 20, Adult = 30;

    /// <summary>The player's age: under 16, 16 or 17, or grown up.</summary>
    public int AgeBand { get; set; } = NotAsked;

    public bool IsCampaign { get; set; } = true;

    /// <summary>The purchases that the store has been allowed to make, by nonce. None ever expires: any of them may have been paid for.</summary>
    public Dictionary<string, Order> Open { get; set; } = [];

    public List<Purchase> Done { get; init; } = [];

    /// <summary>The most crystals that a player may buy in a month; null for no limit, as for those who are grown up.</summary>
    public static int? MonthlyLimit(int ageBand) => ageBand switch { Youngest => 300, Young => 1000, _ => null };

    /// <summary>The crystals that the player has bought in this month.</summary>
    public int ThisMonth(TimeProvider clock)
    {
        static (int, int) MonthOf(DateTimeOffset at) => (at.Year, at.Month);
        var month = MonthOf(clock.GetLocalNow());
        return Done.Where(purchase => MonthOf(clock.ToLocal(purchase.At)) == month).Sum(purchase => purchase.Crystals);
    }
}

/// <summary>What was promised when a purchase began; the list may be another one before its record arrives.</summary>
/// <param name="ArticleId">The pack's article. Orders of earlier versions have neither that nor the name: see <see cref="Pack.Describe"/>.</param>
sealed record Order(string Product, int Crystals, int Bonus, string ArticleId = "", string Name = "");

sealed record Purchase(string Product, int Crystals, DateTimeOffset At, int Bonus = 0, string Nonce = "", string ArticleId = "", string Name = "");
