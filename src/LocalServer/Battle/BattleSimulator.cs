namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>
/// Fights a battle by the Old Measure: eighteen places, thirty turns. In each turn a few act, those who have waited longest,
/// so that the eye can follow every blow. The record holds what clients replay, down to the last hit point.
/// </summary>
sealed partial class BattleSimulator
{
    public const int MostTurns = 30;

    /// <summary>The rows between the two lines at first. They meet in the second turn; before, only those with reach can strike.</summary>
    public const int Distance = 3;

    /// <summary>The blows in one of the first turns.</summary>
    const int FirstPace = 3;

    /// <summary>The turns after which there is one more blow in each: a battle gathers pace.</summary>
    const int TurnsPerPace = 6;

    readonly BattleTeam[] _teams;
    readonly Random _random;
    readonly List<Fighter> _units = [];

    /// <summary>All cards in the order in which they act. Whoever has acted goes to the end.</summary>
    List<Fighter> _queue = [];

    BattleTurn _turn = new();
    int _number;

    public BattleSimulator(BattleTeam attackers, BattleTeam defenders, Random random)
    {
        _teams = [attackers, defenders];
        _random = random;
        for (int team = 0; team < 2; team++)
        {
            foreach (var fighter in _teams[team].Fighters)
                Enlist(fighter, team);
        }
    }

    public BattleRecord Run()
    {
        var record = new BattleRecord(_teams, _units, _skills);
        _turn = record.Opening;
        Open();
        _queue = [.. _units.OrderBy(_ => _random.Next())];
        for (_number = 1; _number <= MostTurns && !_teams.Any(team => team.HasFallen); _number++)
        {
            _turn = new BattleTurn();
            record.Turns.Add(_turn);
            foreach (var unit in _units)
                unit.BeginTurn();
            Fight();
        }
        record.Winner = _teams[0].HasFallen == _teams[1].HasFallen ? null
            : _teams[0].HasFallen ? 1
            : 0;
        record.IsOutOfTime = !_teams.Any(team => team.HasFallen);
        return record;
    }

    void Enlist(Fighter fighter, int team)
    {
        fighter.Number = _units.Count;
        fighter.Team = team;
        fighter.Begin();
        _units.Add(fighter);
        _queue.Insert(0, fighter);
    }

    BattleTeam Own(Fighter fighter) => _teams[fighter.Team];

    BattleTeam Enemies(Fighter fighter) => _teams[1 - fighter.Team];

    void Fight()
    {
        CloseRanks();
        foreach (var late in _units.Where(unit => unit.IsReserve && unit.Due?.Turn == _number).ToArray())
            Call(Own(late), late, late.Due!.Value.Kind);

        // A support card covers the field: its turn is its own.
        ShowSupport();
        if (_turn.Supports.Count > 0)
            return;

        var actors = NextActors();
        UseSkills(actors);
        foreach (var healer in actors.Where(actor => actor.IsHealer))
            Heal(healer);
        foreach (var striker in actors.Where(actor => actor is { IsHealer: false, IsAlive: true }))
            Strike(striker);
        foreach (var fighter in _teams.SelectMany(team => team.Standing))
            Regain(fighter);
        ShowSkill();
    }

    /// <summary>Moves a side forward by a row when its whole front row has fallen.</summary>
    void CloseRanks()
    {
        foreach (var team in _teams.Where(team => team.Standing.All(fighter => fighter.Row > 0)))
        {
            foreach (var fighter in team.Standing)
            {
                fighter.Row--;
                _turn.Moves.Add(new Step(fighter.Number, fighter.Row, fighter.Column));
            }
        }
    }

    List<Fighter> NextActors()
    {
        var actors = new List<Fighter>();
        int blows = 0;
        foreach (var fighter in _queue.Where(CanAct).TakeWhile(_ => blows < FirstPace + _number / TurnsPerPace))
        {
            actors.Add(fighter);
            blows += fighter.Actions;
        }
        _queue = [.. _queue.Except(actors), .. actors];
        return actors;
    }

    bool CanAct(Fighter fighter) => fighter is { IsAlive: true, IsReserve: false } && !IsStunned(fighter) && !IsCharging(fighter)
        && (fighter.IsHealer ? PatientOf(fighter) != null : fighter.IsArmed && Within(fighter, Enemies(fighter)).Count > 0);

    /// <summary>The rows that a weapon reaches in this turn; 0 while the lines are too far apart.</summary>
    int Reach(Fighter fighter)
    {
        int gap = Math.Max(0, Distance - 1 - _number);
        return fighter.Card.Range - (HasSkill(fighter, EFFECT_TYPE.DUAL_RANGE) ? 0 : gap);
    }

    /// <summary>Finds those at whom a card can aim: they stand in the first rows that are left.</summary>
    List<Fighter> Within(Fighter striker, BattleTeam team)
    {
        var open = Exposed(striker, team).ToList();
        var rows = open.Select(target => target.Row).Distinct().Order().Take(Reach(striker)).ToHashSet();
        return open.FindAll(target => rows.Contains(target.Row));
    }

    /// <summary>Finds those whom a blow can meet: they are neither hidden nor in a healer's hands.</summary>
    IEnumerable<Fighter> Exposed(Fighter striker, BattleTeam team) =>
        team.Standing.Where(target => target != striker && !target.Condition.IsHealed && !IsHidden(target));

    bool IsHidden(Fighter fighter) => fighter.Condition.IsInWaiting || fighter.Condition.HiddenUntil >= _number;

    /// <summary>The card that a healer looks after: the weakest of those it can mend. That one leaves the line meanwhile.</summary>
    Fighter? PatientOf(Fighter healer)
    {
        var line = Own(healer).Standing.Where(friend => !friend.Condition.IsHealed).ToList();
        return line.Count > 1 ? line.Where(friend => friend.Health < 1 && healer.CanHeal(friend)).MinBy(friend => friend.Health) : null;
    }

    void Heal(Fighter healer)
    {
        if (PatientOf(healer) is { } patient)
            GiveLife(healer, patient, Force(healer, patient, HealingStrength));
    }

    void GiveLife(Fighter healer, Fighter patient, int amount)
    {
        amount = Math.Min(amount, patient.FullLife - patient.Life);
        patient.Life += amount;
        patient.Condition.IsHealed = true;
        _turn.Deeds.Add(new Deed(healer.Number, [Outcome(patient, ACTION_RESULT.RECOVER, amount)]));
    }

    /// <summary>
    /// The hit points that a blow takes or a healing gives. The full values of the target decide, so the last blow is as strong as the
    /// first.
    /// </summary>
    int Force(Fighter striker, Fighter target, double strength)
    {
        double spread = 0.9 + 0.2 * _random.NextDouble();
        return Math.Max(1, (int)(strength * striker.Attack * target.FullLife / (target.FullLife + target.Defence) * spread));
    }

    bool IsStunned(Fighter fighter) => fighter.Condition.StunnedUntil >= _number;

    static Outcome Outcome(Fighter target, ACTION_RESULT effect, int amount) => new(target.Number, effect, amount, target.Gauge, target.Lives);
}
