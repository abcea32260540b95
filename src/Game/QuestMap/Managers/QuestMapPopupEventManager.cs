/*
 * Puts a popup event on each cell with a numeric "map_popup" key; it has a template of its own.
 */
namespace Orvo.Map;

/// <summary>Places the popup events.</summary>
sealed class QuestMapPopupEventManager : QuestMapManagerBase
{
    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        Scan("map_popup", (cell, index) => Create<QuestMapPopupEvent>("Prefab/QuestMap/Popup", cell).Initialize(manager, cell, index));
    }
}
