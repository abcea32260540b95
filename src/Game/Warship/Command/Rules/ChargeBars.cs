namespace Orvo.WarshipCombat;

/// <summary>
/// How a charge is drawn. A bar shows one segment of 100; the main cannon holds more, and keeps its full segments in stock.
/// </summary>
/// <param name="Bar">The share of the segment that is being filled.</param>
/// <param name="Stock">The share of the stock marks that is lit.</param>
/// <param name="HasBackdrop">Whether a full segment lies behind the bar.</param>
readonly record struct ChargeBars(float Bar, float Stock = 0, bool HasBackdrop = false)
{
    public const int MAX_CHARGE_GAUGE = 100, MAX_CHARGE_STOCK = 2;

    /// <summary>Tells which share of a maximum is there. A maximum of 0 gives an empty bar.</summary>
    public static float Share(long now, long max) => max > 0 ? Math.Clamp((float)now / max, 0, 1) : 0;

    /// <summary>Counts the segments that lie wholly before the one in which a charge ends; so 100 still fills the first.</summary>
    public static int SegmentsBefore(long charge) => (int)(Math.Max(0, charge - 1) / MAX_CHARGE_GAUGE);

    /// <summary>Tells how far a charge reaches in the segment that follows so many full ones.</summary>
    public static float InSegment(long charge, int segments) => Share(charge - (long)segments * MAX_CHARGE_GAUGE, MAX_CHARGE_GAUGE);

    public static ChargeBars OfPanel(ChargeType type, int now) => After(type == ChargeType.MainCannon ? SegmentsBefore(now) : 0, now);

    public static ChargeBars OfScout(ChargeType type, int value, int max) =>
        type != ChargeType.MainCannon ? new(Share(value, max))
        : value < max ? After(Math.Max(0, value) / MAX_CHARGE_GAUGE, value)
        : new(Bar: 1, Stock: 1, HasBackdrop: true);

    static ChargeBars After(int segments, int charge) => new(InSegment(charge, segments), Share(segments, MAX_CHARGE_STOCK), segments > 0);
}
