namespace Orvo.MapBase;

/// <summary>The order in which the parts of the board are drawn over each other. The cell's code spreads floors of different kinds apart.</summary>
static class SortingOrders
{
    /// <summary>The order of all boxes and upright walls: among each other the nearer one is in front.</summary>
    public const int Wall = 2 * OBSTACLE_SORT_ORDER_WALL - OBSTACLE_SORT_ORDER_BASE;

    const int OBSTACLE_SORT_ORDER_BASE = 20, OBSTACLE_SORT_ORDER_WALL = 1;
    const int FLOOR_SORT_ORDER_BASE = 40;
    const int FLOOR_SORT_ORDER_INVISIBLE = 4, FLOOR_SORT_ORDER_VISIBLE = 3, FLOOR_SORT_ORDER_ADDITIVE = 2, FLOOR_SORT_ORDER_RAIN = 1;

    public static int Floor(PieceType type, bool isVisible) => OfFloor(type, isVisible ? FLOOR_SORT_ORDER_VISIBLE : FLOOR_SORT_ORDER_INVISIBLE);

    public static int Additive(PieceType type) => OfFloor(type, FLOOR_SORT_ORDER_ADDITIVE);

    public static int Rain(PieceType type) => OfFloor(type, FLOOR_SORT_ORDER_RAIN);

    static int OfFloor(PieceType type, int layer) => -(FLOOR_SORT_ORDER_BASE + layer * ((int)type - 3));
}
