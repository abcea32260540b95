namespace Orvo.Shop;

/// <summary>The crystals that the two bands of minors may buy in a month, and those that this player has bought.</summary>
sealed record MonthlyLimit(int Youngest, int Young, int Spent)
{
    /// <summary>The band of a player who has not been asked yet.</summary>
    public const int NotAsked = 1;

    /// <summary>Tells whether a purchase is allowed. It may reach the limit exactly.</summary>
    public bool Allows(int band, int amount) => band switch
    {
        10 => (long)Spent + amount <= Youngest,
        20 => (long)Spent + amount <= Young,
        _ => true,
    };
}
