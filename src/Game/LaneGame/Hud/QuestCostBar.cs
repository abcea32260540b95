namespace Orvo.Quest;

/// <summary>The cost pool, as a cell for each point. While a card is held, what it will take is gold.</summary>
public sealed class QuestCostBar : Component
{
    /// <summary>A larger pool has more than a point in each.</summary>
    const int MostCells = 20;

    public SceneObject cells = null!;
    public Template cell = null!;
    public Text textCost = null!;
    public Color colorCardPuttable, colorCardNotPuttable;

    readonly List<(Image Current, Image Left)> _cells = [];

    public void Show(QuestHud hud)
    {
        int count = (int)Math.Clamp(MathF.Ceiling(hud.CostMax), 1, MostCells);
        while (_cells.Count < count)
        {
            var item = cell.Copy(cells);
            _cells.Add((item.Find<Image>("Current")!, item.Find<Image>("Left")!));
        }

        for (int i = 0; i < count; i++)
        {
            var (current, left) = _cells[i];
            current.enabled = hud.CostDiminution > 0 || !hud.Puttable;
            current.color = hud.Puttable ? colorCardPuttable : colorCardNotPuttable;
            current.fill = hud.CostShare * count - i;
            left.fill = hud.CostShareLeft * count - i;
        }

        textCost.Set($"<color=#00e0ff>{(int)hud.Cost}</color><color=white> / {(int)hud.CostMax}</color>");
    }
}
