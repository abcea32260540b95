namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Something that lies on a cell until the player picks it up.</summary>
abstract class MapItem : MapCard
{
    public const string Template = "Prefab/QuestMap/Item";

    /// <summary>Lets sparks fly over the floor of a cell. They remove themselves.</summary>
    public static void Burst(Map map, Point cell) =>
        map.World.Templates.Copy("Prefab/QuestMap/Effect/EffGetItem", map.Objects).LocalPosition = Map.FloorOf(cell);

    public void Initialize(MapManager manager, Point cell, Picture? picture)
    {
        Initialize(manager, cell, MapObjectParams.Item);
        IsInvisible = Page.Hides($"map_item_visible{cell}");
        IsDiasableSearch = Page.GetKey("item_search_disable");
        if (picture != null)
            SetFace(picture);
    }

    public override void Show()
    {
        base.Show();
        if (IsShown)
            Piece.SetMiniMap(MapObjectParams.Item);
    }

    public override void EncountPlayer()
    {
        Hide();
        MapSoundManager.PlayPickUp();
        LeaveCell();
        Burst(mapManager.Map, point);
    }
}
