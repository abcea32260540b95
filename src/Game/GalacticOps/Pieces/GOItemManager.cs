namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>The items on the board, one a cell.</summary>
sealed class GOItemManager : MapBase<GOManager>
{
    /// <summary>The template of items that stand on the floor.</summary>
    public Template item = null!;

    /// <summary>The template of a recovery point, which lies flat.</summary>
    public Template recoverPoint = null!;

    /// <summary>The pictures of items by type, from 1.</summary>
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

    /// <returns>The item. Null for an unknown type, and for a cell that is missing or has an item.</returns>
    public GOItem? Appear(Point cell, ItemType type)
    {
        if (!Enum.IsDefined(type) || mapManager.Map.GetMapPiece(cell) == null || ObjDic.ContainsKey(cell))
            return null;
        bool isFlat = type == ItemType.RecoverPoint;
        var made = (isFlat ? recoverPoint : item).Copy(mapManager.Map.Objects).Add<GOItem>();
        ObjDic[cell] = made;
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
