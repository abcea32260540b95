/*
 * Puts an ally's card on each cell that has a numeric "map_ally" key, and passes that number on as
 * its index.
 */
namespace Orvo.Map;

/// <summary>Places the allies and bounty hunters.</summary>
sealed class QuestMapAllyManager : QuestMapManagerBase
{
    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        Scan("map_ally", (cell, index) => Create<QuestMapAlly>(CardTemplate, cell).Initialize(manager, cell, index));
    }
}
