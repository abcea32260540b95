namespace Orvo.Server;

/// <summary>What the player has bought with money, and may still buy this month.</summary>
sealed class Purchases
{
    /// <summary>1 = not asked yet, 10 = under 16, 20 = 16 or 17, 30 = grown up.</summary>
    public int AgeBand { get; set; } = 1;

    /// <summary>A purchase that the store has been allowed to make; pays out once.</summary>
    public string Nonce { get; set; } = "";

    public string Product { get; set; } = "";

    public List<Purchase> Done { get; init; } = [];

    /// <summary>Crystals of a month for players who are not grown up.</summary>
    public static int? MonthlyLimit(int ageBand) => ageBand switch { 10 => 300, 20 => 1000, _ => null };

    public int ThisMonth(DateTimeOffset now) =>
        Done.Where(purchase => (purchase.At.Year, purchase.At.Month) == (now.Year, now.Month)).Sum(purchase => purchase.Crystals);
}

sealed record Purchase(string Product, int Crystals, DateTimeOffset At);
