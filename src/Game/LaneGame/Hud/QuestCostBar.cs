namespace Orvo.Quest;

/// <summary>The cost pool, as a cell for each point. While a card is held, what it will take is gold.</summary>
public sealed class QuestCostBar : Component
{
    /// <summary>The most cells that are shown. In a larger pool each stands for more than a point.</summary>
    const int MostCells = 20;

    public SceneObject cells = null!;
    public Template cell = null!;
    public Text textCost = null!;
    public Color colorCardPuttable, colorCardNotPuttable;

    readonly List<QuestCostCell> _cells = [];

    public void Show(QuestHud hud)
    {
        int count = (int)Math.Clamp(MathF.Ceiling(hud.CostMax), 1, MostCells);
        while (_cells.Count < count)
            _cells.Add(cell.Copy(cells).Get<QuestCostCell>()!);

        for (int i = 0; i < count; i++)
        {
            var current = _cells[i].Current;
            current.enabled = hud.CostDiminution > 0 || !hud.Puttable;
            current.color = hud.Puttable ? colorCardPuttable : colorCardNotPuttable;
            current.fill = hud.CostShare * count - i;
            _cells[i].Left.fill = hud.CostShareLeft * count - i;
        }

        textCost.Set($"<color=#00e0ff>{(int)hud.Cost}</color><color=white> / {(int)hud.CostMax}</color>");
    }
}
