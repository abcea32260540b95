/*
 * Copies a trader from the template for each cell that has a map_trader number, and keeps it by
 * cell, so that Create can run again and only add to the board.
 */
namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The traders on the board. The cell of one who has been met never gets another.</summary>
sealed class GOTraderManager : MapBase<GOManager>
{
    public Template trader = null!;

    readonly Dictionary<Point, GOTrader> ObjDic = [];

    /// <summary>
    /// A met trader stays in ObjDic, which keeps the cell taken, but counts as absent here.
    /// </summary>
    public GOTrader? At(Point cell) => ObjDic.GetValueOrDefault(cell) is { IsMet: false } waiting ? waiting : null;

    public void Create(MapValues values)
    {
        foreach (var cell in mapManager.Map.Pieces.Select(static piece => piece.Point))
        {
            if (values.Int($"map_trader{cell}") is not { } index || ObjDic.ContainsKey(cell))
                continue;
            var made = trader.Copy(mapManager.Map.Objects).Get<GOTrader>()!;
            ObjDic[cell] = made;
            made.Initialize(mapManager, cell, index, values.GetKey($"trader_dummy{index}"));
            mapManager.Restack(cell);
        }
    }
}
