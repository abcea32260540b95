namespace Orvo.MapBase;

/// <summary>What is drawn over what on the board. The cell's code spreads floors of different kinds apart.</summary>
static class SortingOrders
{
    /// <summary>All boxes and upright walls: among each other the nearer one is in front.</summary>
    public const int Wall = -18;

    const int FloorBase = 40;

    public static int Floor(PieceType type, bool isVisible) => OfFloor(type, isVisible ? 3 : 4);

    public static int Additive(PieceType type) => OfFloor(type, 2);

    public static int Rain(PieceType type) => OfFloor(type, 1);

    static int OfFloor(PieceType type, int layer) => -(FloorBase + layer * ((int)type - 3));
}
