namespace Orvo.WarshipCombat;

using static ChargeBars;

/// <summary>The cells that the player is about to put into a system, and what its bars will look like then. It begins with the most that is allowed.</summary>
sealed class ChargeChoice(ChargeType type, BridgeState state)
{
    readonly SystemCharge _charge = state[type];

    public ChargeType Type => type;

    public int addCharge { get; private set; } = Math.Min(state.nowPower / state.oneSharePower * state.oneSharePower, state[type].Rest);

    public bool CanAdd => addCharge < _charge.Rest && (long)addCharge + state.oneSharePower <= state.nowPower;

    public bool CanTake => (long)addCharge - state.oneSharePower >= 1;

    public bool IsOverCharge => type == ChargeType.Shield && Total > state.nowShieldOverChargeThreshold;

    /// <summary>The charge as it is, where it reaches into the segment that is shown.</summary>
    public float Before => _charge.Now / MAX_CHARGE_GAUGE == Segments ? InBar(_charge.Now) : 0;

    /// <summary>The charge as it will be, up to where an over-charge begins.</summary>
    public float After => IsOverCharge ? InBar(state.nowShieldOverChargeThreshold) : Target;

    public float OverCharge => IsOverCharge ? Target : 0;

    public float StockBefore => Share(SegmentsBefore(_charge.Now), MAX_CHARGE_STOCK);

    public float StockAfter => Share(Segments, MAX_CHARGE_STOCK);

    public bool HasBackdrop => type == ChargeType.MainCannon && Segments > 0;

    long Total => (long)_charge.Now + addCharge;

    int Segments => SegmentsBefore(Total);

    float Target => Total == _charge.Max ? 1 : InBar(Total);

    public void Add() => addCharge += CanAdd ? state.oneSharePower : 0;

    public void Take() => addCharge -= CanTake ? state.oneSharePower : 0;

    /// <summary>Tells how far a charge reaches in the segment that is shown. A system that holds less than a segment has the whole bar for that.</summary>
    float InBar(long charge) => Share(charge - (long)Segments * MAX_CHARGE_GAUGE, Math.Min(MAX_CHARGE_GAUGE, _charge.Max));
}
