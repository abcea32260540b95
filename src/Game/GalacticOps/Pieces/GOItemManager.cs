namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The items on the board, one a cell.</summary>
sealed class GOItemManager : MapBase<GOManager>
{
    /// <summary>A recovery point lies flat on the floor; the others stand.</summary>
    public Template item = null!, recoverPoint = null!;

    /// <summary>By type, from 1.</summary>
    public List<Picture> ItemTextureArray = [];

    readonly Dictionary<Point, GOItem> ObjDic = [];

    public GOItem? At(Point cell) => ObjDic.GetValueOrDefault(cell);

    public void Create(MapValues values)
    {
        foreach (var piece in mapManager.Map.Pieces)
        {
            if (values.Int($"map_item{piece.Point}") is { } type)
                Appear(piece.Point, (ItemType)type);
        }
    }

    /// <returns>Null for an unknown type, and for a cell that is missing or has an item.</returns>
    public GOItem? Appear(Point cell, ItemType type)
    {
        if (!Enum.IsDefined(type) || mapManager.Map.GetMapPiece(cell) == null || ObjDic.ContainsKey(cell))
            return null;
        bool isFlat = type == ItemType.RecoverPoint;
        var made = ObjDic[cell] = (isFlat ? recoverPoint : item).Copy(mapManager.Map.Objects).Add<GOItem>();
        made.Initialize(mapManager, cell, type, ItemTextureArray[(int)type - 1]);
        mapManager.Restack(cell);
        return made;
    }

    public void Remove(GOItem found)
    {
        ObjDic.Remove(found.point);
        mapManager.Restack(found.point);
    }
}
