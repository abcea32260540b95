namespace Orvo.Map;

using static Orvo.MapBase.MapUtil;

/// <summary>Places the one boss whose position the page gives, or else all that it lists cell by cell.</summary>
sealed class QuestMapBossManager : QuestMapManagerBase
{
    /// <summary>The bosses, also those that have been met.</summary>
    public List<QuestMapBoss> Bosses { get; } = [];

    /// <summary>The single boss of a page that has only one, and else null.</summary>
    public QuestMapBoss? Boss => Bosses is [{ isSingle: true } boss] ? boss : null;

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        if (Page.CheckKey("boss_position_x") && Page.CheckKey("boss_position_y"))
            SetBossSingle();
        else
            SetBossMulti();
    }

    /// <summary>Shows the boss's icon, once an ally has given the hiding place away. Where there are several bosses, those in sight stay as they are.</summary>
    public void ShowIcon()
    {
        if (Boss.Exists)
            Boss.ShowIcon();
    }

    void SetBossSingle()
    {
        if (Page.Point("boss_position_x", "boss_position_y") is { } cell && mapManager.Map.GetMapPiece(cell) != null)
            Add(cell).InitializeSingle(mapManager, cell);
        else
            LeaveOut("the boss stands on no cell");
    }

    void SetBossMulti() => Scan("map_boss", (cell, index) => Add(cell).Initialize(mapManager, cell, index));

    QuestMapBoss Add(Point cell)
    {
        Bosses.Add(Create<QuestMapBoss>(CardTemplate, cell));
        return Bosses[^1];
    }
}
