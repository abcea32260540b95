namespace Orvo.Server;

/// <summary>
/// Fights a battle by the Old Measure: eighteen places, thirty turns. Everybody who stands when a turn begins strikes in it.
/// The record holds what clients replay, so that their gauges, counters and cells end where these do.
/// </summary>
sealed partial class BattleSimulator
{
    public const int MostTurns = 30;

    /// <summary>The lines meet in the second turn; before, only those with reach can strike.</summary>
    public const int Distance = 3;

    readonly BattleTeam[] teams;
    readonly Random random;
    readonly List<Fighter> units = [];
    BattleTurn turn = new();
    int number;

    public BattleSimulator(BattleTeam attackers, BattleTeam defenders, Random random)
    {
        teams = [attackers, defenders];
        this.random = random;
        for (var team = 0; team < 2; team++)
        {
            foreach (var fighter in teams[team].Fighters)
                Enlist(fighter, team);
        }
    }

    public BattleRecord Run()
    {
        var record = new BattleRecord(teams, units, skills);
        turn = record.Opening;
        Open();
        for (number = 1; number <= MostTurns && !teams.Any(team => team.HasFallen); number++)
        {
            record.Turns.Add(turn = new BattleTurn());
            foreach (var unit in units)
                unit.BeginTurn();
            CloseRanks();
            UseSkills();
            Heal();
            foreach (var striker in Strikers())
                Strike(striker);
            Regain();
        }
        record.Winner = teams[0].HasFallen == teams[1].HasFallen ? null : teams[0].HasFallen ? 1 : 0;
        record.IsOutOfTime = !teams.Any(team => team.HasFallen);
        return record;
    }

    void Enlist(Fighter fighter, int team)
    {
        (fighter.Number, fighter.Team) = (units.Count, team);
        fighter.Begin();
        units.Add(fighter);
    }

    BattleTeam Own(Fighter fighter) => teams[fighter.Team];

    BattleTeam Enemies(Fighter fighter) => teams[1 - fighter.Team];

    /// <summary>When a whole front row has fallen, those behind step up.</summary>
    void CloseRanks()
    {
        foreach (var team in teams.Where(team => team.Standing.All(fighter => fighter.Row > 0)))
        {
            foreach (var fighter in team.Standing)
                turn.Moves.Add(new Step(fighter.Number, --fighter.Row, fighter.Column));
        }
    }

    /// <summary>The teams take turns, so that neither strikes first as a whole.</summary>
    IEnumerable<Fighter> Strikers()
    {
        var first = teams.Select(team => team.Standing.Where(fighter => !fighter.IsHealer).ToArray()).ToArray();
        for (var i = 0; i < first.Max(team => team.Length); i++)
        {
            for (var team = 0; team < 2; team++)
            {
                if (first[(team + number) % 2].ElementAtOrDefault(i) is { } striker)
                    yield return striker;
            }
        }
    }

    /// <summary>Rows that a weapon reaches in this turn; 0 while the lines are too far apart.</summary>
    int Reach(Fighter fighter)
    {
        var gap = Math.Max(0, Distance - 1 - number);
        return fighter.Card.Range - (HasSkill(fighter, SkillEffect.DUAL_RANGE) ? 0 : gap);
    }

    /// <summary>Whoever can be aimed at: those in the first rows that still stand, and neither hidden nor in a healer's hands.</summary>
    List<Fighter> Within(Fighter striker, BattleTeam team)
    {
        var open = team.Standing.Where(target => target != striker && !target.Condition.IsHealed && !IsHidden(target)).ToList();
        var rows = open.Select(target => target.Row).Distinct().Order().Take(Reach(striker)).ToHashSet();
        return open.FindAll(target => rows.Contains(target.Row));
    }

    bool IsHidden(Fighter fighter) => fighter.Condition.IsInWaiting || fighter.Condition.HiddenUntil >= number;

    /// <summary>Healers look after the weakest of those they can mend, who leaves the line meanwhile.</summary>
    void Heal()
    {
        foreach (var healer in units.Where(unit => unit is { IsAlive: true, IsReserve: false, IsHealer: true } && !IsStunned(unit)).ToArray())
        {
            var wounded = Own(healer).Standing.Where(friend => friend.Life < friend.FullLife && !friend.Condition.IsHealed && healer.Mends(friend));
            if (Own(healer).Standing.Count(friend => !friend.Condition.IsHealed) > 1 && wounded.MinBy(friend => (double)friend.Life / friend.FullLife) is { } patient)
                GiveLife(healer, patient, Force(healer, patient, 0.6));
        }
    }

    void GiveLife(Fighter healer, Fighter patient, int amount)
    {
        amount = Math.Min(amount, patient.FullLife - patient.Life);
        patient.Life += amount;
        patient.Condition.IsHealed = true;
        turn.Deeds.Add(new Deed(healer.Number, [Outcome(patient, Effect.Recover, amount)]));
    }

    /// <summary>The full values of the target decide, so the last blow is as strong as the first.</summary>
    int Force(Fighter striker, Fighter target, double strength)
    {
        var spread = 0.9 + 0.2 * random.NextDouble();
        return Math.Max(1, (int)(strength * striker.Attack * target.FullLife / (target.FullLife + target.Defence) * spread));
    }

    bool IsStunned(Fighter fighter) => fighter.Condition.StunnedUntil >= number;

    static Outcome Outcome(Fighter target, Effect effect, int amount) => new(target.Number, effect, amount, target.Gauge, target.Lives);
}
