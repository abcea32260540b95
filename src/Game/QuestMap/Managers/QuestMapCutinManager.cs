/*
 * Puts a cut-in's card on each cell with a numeric "map_cutin" key; the number becomes its index.
 */
namespace Orvo.Map;

/// <summary>Places the cut-ins.</summary>
sealed class QuestMapCutinManager : QuestMapManagerBase
{
    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        Scan("map_cutin", (cell, index) => Create<QuestMapCutin>(CardTemplate, cell).Initialize(manager, cell, index));
    }
}
