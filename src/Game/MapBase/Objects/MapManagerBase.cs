namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Puts the objects of one kind on the board and keeps track of them.</summary>
abstract class MapManagerBase<T> : MapBase<T> where T : MapManager
{
    readonly List<MapCard> _cards = [];

    /// <summary>The cells on which objects of this kind were placed. An entry stays when its object has gone.</summary>
    public Dictionary<Point, MapPiece> ObjDic { get; } = [];

    /// <summary>Tells whether all pictures have come. It asks the objects themselves, since a cell may hold another kind's by now.</summary>
    public virtual bool IsLoadImageComplete() => _cards.TrueForAll(static card => card is { IsLoadImage: true, IsLoadDummyImage: true });

    /// <summary>Makes an object on a cell, instead of whatever stood there.</summary>
    protected TCard Create<TCard>(string template, Point cell) where TCard : MapCard, new()
    {
        var piece = mapManager.Map.GetMapPiece(cell)!;
        ObjDic[cell] = piece;
        piece.MapObject?.Object.Destroy();
        var card = World.Templates.Copy(template, mapManager.Map.Objects).Add<TCard>();
        piece.MapObject = card;
        _cards.Add(card);
        return card;
    }
}
