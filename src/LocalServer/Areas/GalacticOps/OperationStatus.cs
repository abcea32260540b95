namespace Orvo.Server;

using System.Text;

/// <summary>One post of an operation: the player's turn, and the script that answers it.</summary>
sealed class OperationStatus(Call call, Operation operation)
{
    /// <summary>The HP that a lost battle costs.</summary>
    public const int DefeatHp = 10;

    readonly TurnScript _script = new();
    readonly MapPlan _plan = operation.Plan;

    /// <summary>What has come of an attack, for those who skip its battle; at first, what is to be done in the sector.</summary>
    string _outcome = "";

    OperationRun Run => operation.Run;

    public static Reply Answer(Call call)
    {
        if (Operation.Find(call) is not { Run: var run } operation || !run.IsCurrent(call))
            return MapReplies.Lost(call);
        run.NoteGoal(call);

        // Only a retry says how many answers the client has seen. If it has missed one, it gets that one again.
        if (call.Int("post_cnt", 0, int.MaxValue) < run.Posts)
            return Reply.Text(run.LastReply);
        if (Read(call) is not { } turn || !turn.IsAllowed(run, operation.Plan, call.Energy.Value, call.BattlePoints.Value))
            return MapReplies.Lost(call);

        call.Account.Maps.SaveSwitches(call);
        var reply = new OperationStatus(call, operation).Play(turn);
        run.Posts++;
        run.LastReply = Encoding.UTF8.GetString(reply.Body);
        return reply;
    }

    /// <summary>Keeps the steps of a player who leaves in the middle of a turn. It doesn't end the turn, as any other post would.</summary>
    public static Reply Leave(Call call)
    {
        if (Operation.Find(call) is not { Run: var run } operation || !run.IsCurrent(call))
            return MapReplies.Lost(call);
        run.NoteGoal(call);
        var turn = new PlayerTurn(MapReplies.Steps(call) ?? []);
        if (!turn.IsAllowed(run, operation.Plan, energy: 0, battlePoints: 0))
            return MapReplies.Lost(call);
        turn.Walk(run, operation.Plan);
        run.StepsTaken += turn.Steps.Count;
        run.Visit = 0; // the same steps must not count again
        return MapReplies.Accepted(run, operation.Values(run.Hp));
    }

    static PlayerTurn? Read(Call call)
    {
        var target = MapCell.Parse(call["battle_map_enemy"]);
        return MapReplies.Steps(call) is { } steps && (target != null || !call.Has("battle_map_enemy"))
            ? new PlayerTurn(steps, target, call["battle_boost_flag"] == "true", call["recover_button_flag"] == "true")
            : null;
    }

    Reply Play(PlayerTurn turn)
    {
        turn.Walk(Run, _plan);
        var attack = Run.Attack ?? (turn.Target is { } target ? new NotedAttack(target, turn.IsFullAttack) : null);
        bool isWatched = turn.Target != null && call["battle_skip_flag"] != "1";
        Run.Attack = isWatched ? attack : null;

        // Like the cost of the steps, that of an attack has no step in the script.
        if (attack != null && !isWatched)
            Run.Hp -= PlayerTurn.AttackHp;
        int hpBefore = Run.Hp;
        bool isOpening = turn.IsEmpty && Run.Posts == 0;
        bool hasWalked = turn.Steps.Count > 0 || (Run.StepsTaken > 0 && !isOpening);
        if (isOpening && Run is { Turn: 0, StepsTaken: 0 })
            _outcome = Task();
        if (!isWatched)
            Act(turn, attack, hasWalked);
        if (!isOpening)
            Run.StepsTaken = 0;
        OperationDemo.AddToScript(Run, _script);
        _script.Add(Run.IsDefeated ? "ending" : "pcaction");
        return MapReplies.Accepted(Run,
        [
            .. operation.Values(hpBefore),
            ("outcome_tip", _outcome),
            .. Run.Enemies.Select(enemy => ($"p{enemy.Number}_name", operation.NameOf(enemy))),
            .. _script.Newcomers.SelectMany(enemy => operation.Describe(enemy, OwnTeam.Formation.Strength(call))),
            .. _script.Fields,
        ]);
    }

    /// <summary>What the player needs to know of a sector: the rules, that the flag is a checkpoint, or how hard its enemies hit.</summary>
    string Task() => Run switch
    {
        { Sector: 1 } => string.Format(
            call.Say("Find the flag. Each step costs {0} HP. After {1}, the enemies move: each one beside you costs {2} HP."),
            PlayerTurn.StepHp,
            PlayerTurn.MostSteps,
            Foe.UsualDamage(Run.Sector)),
        { HasCheckPoint: true } => call.Say("This flag is a checkpoint: take your containers home there, or go on."),
        _ => string.Format(call.Say("Enemies hit harder here: each one beside you costs {0} HP."), Foe.UsualDamage(Run.Sector)),
    };

    void Act(PlayerTurn turn, NotedAttack? attack, bool hasWalked)
    {
        if (attack != null)
            Strike(attack);
        else if (turn.Recovers)
            Recover();
        else if (!hasWalked || Run.Cell == _plan.Goal || Run.Cell == Run.Trader)
            return; // the player is about to answer a panel
        new EnemyTurn(Run, _plan, call.World.Dice, _script).Play();
    }

    void Recover()
    {
        call.Energy.Change(-PlayerTurn.RecoveryEp);
        operation.Grant(new Reward(Experience: PlayerTurn.RecoveryExp));
        Run.Heal(PlayerTurn.RecoveryHp);
        _script.Recover(TurnScript.Player, Run.Hp, Run.Cell);
    }

    void Strike(NotedAttack attack)
    {
        var enemy = Run.EnemyAt(attack.Cell)!;
        int pips = attack.IsFull && call.BattlePoints.TrySpend(PlayerTurn.FullAttackBp) ? attack.Pips : 1;
        _script.Attack(TurnScript.Player, enemy.Number, Run.Cell);
        if (!(attack.IsWon ?? operation.Fight(enemy) is { IsWon: true }))
        {
            Run.Hurt(DefeatHp, enemy);
            _outcome = string.Format(call.Say("Defeat: {0} HP lost"), DefeatHp);
            _script.Damage(TurnScript.Player, Run.Hp, Run.Cell);
            return;
        }

        enemy.Life = Math.Max(0, enemy.Life - pips);
        _script.Damage(enemy.Number, enemy.Life, enemy.Cell);
        _outcome = string.Format(call.Say("Victory: your opponent has {0} of {1} lives left."), enemy.Life, enemy.LifeMax);
        if (enemy.Life > 0)
            return;
        Run.Enemies.Remove(enemy);
        var bounty = enemy.Bounty(Run.Sector);
        operation.Grant(bounty);
        _outcome = string.Format(call.Say("Victory: {0} credits, {1} EXP"), bounty.Credits, bounty.Experience);
        if (Run.ItemAt(enemy.Cell) != null)
            return;
        Run.Items.Add(Find.Container(enemy.Cell, call.World.Dice));
        _script.Appear(Run.Items[^1]);
    }
}
