namespace Orvo.Server;

/// <summary>What a post says that the player has done: a walk, and after it perhaps an attack or a recovery.</summary>
sealed record PlayerTurn(IReadOnlyList<MapCell> Steps, MapCell? Target = null, bool IsFullAttack = false, bool Recovers = false)
{
    public const int MostSteps = 3, StepHp = 1;
    public const int AttackHp = 5, FullAttackBp = 2;
    public const int RecoveryEp = 5, RecoveryHp = 30, RecoveryExp = 3;

    public bool IsEmpty => Steps.Count == 0 && Target == null && !Recovers;

    /// <summary>Whether the rules allow the turn. It is refused as a whole, so this changes nothing.</summary>
    public bool IsAllowed(OperationRun run, MapPlan plan, int energy, int battlePoints)
    {
        if (IsEmpty)
            return true;
        if (run.HasEnded || run.Attack != null)
            return false;
        if (run.StepsTaken + Steps.Count > MostSteps || !run.CanWalk(plan, Steps) || Steps.Any(cell => run.EnemyAt(cell) != null))
            return false;

        // A recovery point on the way may pay for the steps after it.
        var trial = new OperationRun { Cell = run.Cell, Hp = run.Hp, HpMax = run.HpMax, Items = [.. run.Items] };
        if (!Walk(trial, plan))
            return false;
        if (Target is not { } target)
            return !Recovers || energy >= RecoveryEp;
        return !Recovers && run.EnemyAt(target) != null && target.DistanceTo(trial.Cell) == 1 && trial.Hp > AttackHp
            && (!IsFullAttack || battlePoints >= FullAttackBp);
    }

    /// <returns>False if a step can't be paid; the last HP is never walked away.</returns>
    public bool Walk(OperationRun run, MapPlan plan)
    {
        foreach (var cell in Steps)
        {
            if (run.Hp <= StepHp)
                return false;
            run.Hp -= StepHp;
            run.StepTo(plan, cell);
            run.ItemAt(cell)?.PickUp(run);
        }
        return true;
    }
}
