/*
 * Sets up a container of a given type and hands it to the HUD when the player reaches it.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A container, which is paid at the goal.</summary>
sealed class QuestMapItem : MapItem
{
    /// <summary>
    /// Numbered from 1 to match the page's values, which are cast straight to this type.
    /// </summary>
    public enum ItemType { Bronze_Container = 1, Silver_Container, Gold_Container }

    public ItemType ItemTypeParams { get; private set; }

    public void Initialize(QuestMapManager manager, Point cell, ItemType type, Picture picture)
    {
        Initialize(manager, cell, picture);
        ItemTypeParams = type;
        // Index holds the type here, not a number from a list.
        Index = (int)type;
        // With a target search the mini map marks the container even while its cell is closed.
        if (Params.IsTargetSearch)
            Piece.SetMiniMap(MapObjectParams.Item);
        if (Piece.IsVisible)
            Show();
    }

    public override void EncountPlayer()
    {
        base.EncountPlayer();
        ((QuestMapManager)mapManager).QuestMapUiManager.GetItem(this);
    }
}
