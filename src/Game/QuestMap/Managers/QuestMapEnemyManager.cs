namespace Orvo.Map;

/// <summary>Places the enemies.</summary>
sealed class QuestMapEnemyManager : QuestMapManagerBase
{
    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        Scan("map_enemy", (cell, index) => Create<QuestMapEnemy>(CardTemplate, cell).Initialize(manager, cell, index));
    }

    /// <summary>Shows the enemies' icons, once an ally has given the hiding places away.</summary>
    public void ShowIcon()
    {
        foreach (var piece in ObjDic.Values)
            (piece.MapObject as QuestMapEnemy)?.ShowIcon();
    }
}
