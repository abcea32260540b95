/*
 * Puts a container on each cell with a numeric "map_item" key, where the number is the container's
 * type and not an index into further keys.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;
using ItemType = QuestMapItem.ItemType;

/// <summary>Places the containers.</summary>
sealed class QuestMapItemManager : QuestMapManagerBase
{
    /// <summary>The pictures of containers by type, from 1.</summary>
    public List<Picture> ItemTextureArray = [];

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        Scan("map_item", Place);
    }

    void Place(Point cell, int type)
    {
        // Checked before the list is read: type 1 takes picture 0, and a type of 0 or 4 is left
        // out with a warning.
        if (Enum.IsDefined((ItemType)type))
            Create<QuestMapItem>(MapItem.Template, cell).Initialize(mapManager, cell, (ItemType)type, ItemTextureArray[type - 1]);
        else
            LeaveOut($"'map_item{cell}' has the unknown type {type}");
    }
}
