namespace Orvo.Server;

/// <summary>The board's answer to a turn of the player: the enemies act one after the other, then newcomers arrive.</summary>
sealed class EnemyTurn(OperationRun run, MapPlan plan, Dice dice, TurnScript script)
{
    /// <summary>The steps from which an enemy comes for the player.</summary>
    const int Reach = 4;

    const int EnemyEvery = 5, ItemEvery = 4, BossTurn = 6, MostEnemies = 6, LeastArrivalDistance = 3;

    public void Play()
    {
        run.Turn++;
        var steps = StepsFromPlayer(plan.IsRoad);
        foreach (var enemy in run.Enemies.TakeWhile(_ => !run.IsDefeated))
        {
            if (steps.GetValueOrDefault(enemy.Cell, int.MaxValue) <= Reach)
                Hunt(enemy, steps);
            else if (enemy.Life < enemy.LifeMax)
            {
                enemy.Life++;
                script.Recover(enemy.Number, enemy.Life, enemy.Cell);
            }
        }
        if (!run.IsDefeated)
            AddNewcomers();
    }

    /// <summary>Lets an enemy come for the player. Where others block every way, it still closes in as far as it can.</summary>
    void Hunt(Foe enemy, Dictionary<MapCell, int> direct)
    {
        var round = StepsFromPlayer(cell => cell == enemy.Cell || IsOpen(cell));
        var steps = round.ContainsKey(enemy.Cell) ? round : direct;
        for (int i = 0; i < Foe.Steps && enemy.Cell.DistanceTo(run.Cell) > 1; i++)
        {
            if (enemy.Cell.Neighbours().Where(cell => IsOpen(cell) && steps[cell] < steps[enemy.Cell]).ToArray() is not [var next, ..])
                break;
            script.Move(enemy.Number, enemy.Cell, next);
            enemy.Cell = next;
        }
        if (enemy.Cell.DistanceTo(run.Cell) > 1)
            return;
        run.Hurt(enemy.Damage(run.Sector), enemy);
        script.Attack(enemy.Number, TurnScript.Player, enemy.Cell);
        script.Damage(TurnScript.Player, run.Hp, run.Cell);
    }

    void AddNewcomers()
    {
        if (run.Turn % EnemyEvery == 0 && run.Enemies.Count < MostEnemies)
            AddEnemy(Enumerable.Range(Foe.FirstNumber, MostEnemies).First(number => !run.Enemies.Exists(enemy => enemy.Number == number)));
        if (run.Turn == BossTurn && run.HasCheckPoint)
            AddEnemy(Foe.BossNumber);
        if (run.Turn % ItemEvery == 0 && ArrivalCell() is { } cell)
        {
            run.Items.Add(Find.Container(cell, dice));
            script.Appear(run.Items[^1]);
        }
    }

    void AddEnemy(int number)
    {
        if (ArrivalCell() is not { } cell)
            return;
        run.Enemies.Add(Foe.Create(number, cell, run.Sector));
        script.Appear(run.Enemies[^1]);
    }

    MapCell? ArrivalCell()
    {
        var free = plan.Cells
            .Where(cell => IsOpen(cell) && run.IsRevealed(cell) && run.ItemAt(cell) == null && cell.DistanceTo(run.Cell) >= LeastArrivalDistance)
            .ToArray();
        return free.Length == 0 ? null : free[dice.Below(free.Length)];
    }

    /// <summary>Whether an enemy may step there.</summary>
    bool IsOpen(MapCell cell) => plan.IsRoad(cell) && plan[cell] != 'G' && cell != run.Trader && cell != run.Cell && run.EnemyAt(cell) == null;

    /// <summary>How many steps each cell is away from the player, found by a breadth-first search.</summary>
    Dictionary<MapCell, int> StepsFromPlayer(Func<MapCell, bool> canPass)
    {
        var steps = new Dictionary<MapCell, int> { [run.Cell] = 0 };
        for (var open = new Queue<MapCell>([run.Cell]); open.TryDequeue(out var cell);)
        {
            foreach (var next in cell.Neighbours())
            {
                if (canPass(next) && steps.TryAdd(next, steps[cell] + 1))
                    open.Enqueue(next);
            }
        }
        return steps;
    }
}
