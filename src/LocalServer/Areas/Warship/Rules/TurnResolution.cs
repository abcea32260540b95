/*
 * Plays one turn in a fixed order: repairs and shields, a show of the cannons' charges, boarding,
 * launches, dogfight, fighter runs, main cannons. The steps change the stored war's ships
 * directly, and add to the film and the combat log as they go. What may hold only from the next
 * turn on waits in each Combatant until EndTurn, after which the outcome is worked out.
 */
namespace Orvo.Server;

using static WarRules;

/// <summary>Works out what comes of a turn's charges and orders, and writes it down as a film and as the combat log.</summary>
sealed class TurnResolution
{
    /// <summary>
    /// A stored war's roll is an index into this array, so reordering or extending it changes which
    /// system is hit.
    /// </summary>
    static readonly ShipSystem[] Sabotageable = [ShipSystem.Hull, ShipSystem.MainCannon, ShipSystem.SubCannon, ShipSystem.Shield];
    static readonly int[] OwnFighterCards = [2001, 2002, 2007], EnemyFighterCards = [2003, 2004, 2011];

    readonly War _war;
    readonly WarScriptBuilder _film;
    readonly Combatant _own, _enemy;

    TurnResolution(War war)
    {
        _war = war;
        // The film takes both ships' opening state here, before any step has changed them.
        _film = new WarScriptBuilder(war.ForScript(WarSide.Own), war.ForScript(WarSide.Enemy));
        _own = new Combatant(WarSide.Own, war.Own, OwnFighterCards);
        _enemy = new Combatant(WarSide.Enemy, war.Enemy, EnemyFighterCards);
    }

    bool IsShipBroken => _war.Own.Hull == 0 || _war.Enemy.Hull == 0;

    /// <summary>Resolves the turn. Afterwards the war has an outcome, or waits for its next turn to begin.</summary>
    public static void Resolve(War war) => new TurnResolution(war).Run();

    void Run()
    {
        BothSides(RepairAndShield);
        BothSides(ShowCannons);
        BothSides(Board);
        BothSides(Launch);
        Dogfight();
        BothSides(MakeRun);
        BothSides(FireMainCannon);
        _own.EndTurn();
        _enemy.EndTurn();
        _war.Script = _film.Build();
        _war.Outcome = Outcome();
        // A finished war keeps its last turn, because ResolvedTurns then counts that turn's number
        // as resolved.
        if (_war.Outcome == null)
            _war.Turn = new WarTurn { Number = _war.Turn.Number + 1 };
        else if (_war.Outcome == WarOutcome.Won)
            _war.WarsWon++;
    }

    /// <summary>
    /// A broken ship decides the war in any turn; scores count only once the last turn is over.
    /// Both hulls can't fall in the same turn, as BothSides stops after the first.
    /// </summary>
    WarOutcome? Outcome() =>
        _war.Enemy.Hull == 0 ? WarOutcome.Won
        : _war.Own.Hull == 0 ? WarOutcome.Lost
        : _war.Turn.Number < Turns ? null
        : (_war.Own.Score - _war.Enemy.Score) switch { > 0 => WarOutcome.Won, < 0 => WarOutcome.Lost, _ => WarOutcome.Drawn };

    /// <summary>
    /// The player's side acts first, and the check is repeated in between: an enemy broken by the
    /// player's shot never fires back in that step.
    /// </summary>
    void BothSides(Action<Combatant> act)
    {
        if (!IsShipBroken)
            act(_own);
        if (!IsShipBroken)
            act(_enemy);
    }

    Combatant Opponent(Combatant side) => side == _own ? _enemy : _own;

    void RepairAndShield(Combatant side)
    {
        var ship = side.Ship;
        // UseUp empties the system even if less is needed. With 5 points missing and cells worth
        // 20, the hull gains 5 and the rest is lost.
        int hull = Math.Min(FullHull - ship.Hull, side.UseUp(ShipSystem.Hull) * HullPerCell);
        if (hull > 0)
        {
            ship.Hull += hull;
            _film.Repair(side.Side, hull, ship.HullPercent());
            Log(side, WarWords.Repaired, hull);
        }

        int shield = Math.Min(FullShield - ship.Shield, side.UseUp(ShipSystem.Shield) * ShieldPerCell);
        if (shield > 0)
        {
            ship.Shield += shield;
            _film.RaiseShield(side.Side, shield, ship.ShieldPercent());
            Log(side, WarWords.ShieldRaised, shield);
        }
    }

    void ShowCannons(Combatant side)
    {
        int main = side.Ship[ShipSystem.MainCannon];
        int sub = side.Ship[ShipSystem.SubCannon];
        if (main + sub == 0)
            return;
        _film.ChargeCannons(side.Side, main, sub);
        // Only the fuller cannon is logged, the main cannon on a tie. The charges stay where they
        // are until the cannons fire.
        Log(side, WarWords.CannonCharged, Math.Max(main, sub), main >= sub ? ShipSystem.MainCannon : ShipSystem.SubCannon);
    }

    void Board(Combatant side)
    {
        if (side.Ship.Pods == 0)
            return;
        var target = Opponent(side);
        _film.Board(side.Side, side.Ship.Pods, Hit(side, side.Ship.Pods * PodDamage, WarWords.Boarded, isPastShield: true));
        if (IsShipBroken)
            return;
        // One system is hit however many pods arrive. It is noted on the Combatant, not the ship,
        // so it still works for the rest of this turn.
        target.Sabotaged = Sabotageable[_war.Roll(Sabotageable.Length)];
        Log(side, WarWords.Sabotaged, system: target.Sabotaged);
    }

    /// <summary>
    /// Odd turns skip the first card: two fuelled fighters of the player are 2002 and 2007 in turn
    /// 3, but 2001 and 2002 in turn 4. The player's own fighter comes on top of the fuelled ones.
    /// </summary>
    void Launch(Combatant side)
    {
        // The three kinds of a ship's fighters take turns.
        var fighters = side.FighterCards.Skip(_war.Turn.Number % 2).Take(side.Ship.FuelledFighters()).Select(card => new ScriptFighter(card)).ToList();
        // The film shows losses from the end of the list: the player's own fighter should be the last to go.
        if (side == _own && _war.Turn.Sortie is { } sortie)
            fighters.Insert(0, sortie.Fighter);
        if (fighters.Count == 0)
            return;
        side.UseUp(ShipSystem.Fighters);
        side.Fighters = fighters.Count;
        _film.Launch(side.Side, fighters);
        Log(side, WarWords.Launched, fighters.Count);
    }

    /// <summary>
    /// Each side loses one fighter, so 3 against 1 leaves 2 and 0, and the side with none makes no
    /// run. If boarding has broken a ship, nobody has launched and this returns at once.
    /// </summary>
    void Dogfight()
    {
        if (_own.Fighters == 0 || _enemy.Fighters == 0)
            return;
        _own.Fighters--;
        _enemy.Fighters--;
        _film.Dogfight(_own.Fighters, _enemy.Fighters);
        BothSides(side => Log(side, WarWords.DogfightLoss));
    }

    void MakeRun(Combatant side)
    {
        if (side.Fighters == 0)
            return;
        int survivors = side.Fighters - FireSubCannon(Opponent(side), side.Fighters);
        if (survivors == 0)
            Log(side, WarWords.RunFailed);
        _film.Run(side.Side, survivors, survivors > 0 ? Hit(side, survivors * FighterDamage, WarWords.RunHit) : default);
    }

    /// <returns>The number of fighters that the cannon downs.</returns>
    int FireSubCannon(Combatant side, int attackers)
    {
        if (side.Ship.IsDown(ShipSystem.SubCannon))
        {
            _film.SubCannonDown(side.Side);
            Log(side, WarWords.SubCannonDown);
            return 0;
        }
        // Whole fighters only, and just the charge used is taken. If one took 10 cells, 25 cells
        // against three attackers would down two and leave 5 for later.
        int downed = Math.Min(attackers, side.Ship[ShipSystem.SubCannon] / ChargePerDownedFighter);
        if (downed > 0)
        {
            side.Ship[ShipSystem.SubCannon] -= downed * ChargePerDownedFighter;
            _film.FireSubCannon(side.Side, side.Ship[ShipSystem.SubCannon]);
            Log(side, WarWords.FightersDowned, downed);
        }
        return downed;
    }

    void FireMainCannon(Combatant side)
    {
        // Kept for EndTurn, which makes the cannon cool down next turn. CanFire has to be asked
        // before UseUp empties the cannon.
        side.HasFired = side.Ship.IsShotOrdered && side.Ship.CanFire();
        if (side.HasFired)
            _film.FireMainCannon(side.Side, Hit(side, side.UseUp(ShipSystem.MainCannon) * ShotDamagePerCell, WarWords.ShotHit));
    }

    /// <summary>
    /// Damage 50 against shield 30 and hull 100 takes 30 and 20, and scores 50. Damage beyond the
    /// hull's last point scores nothing. A shield that is passed or down keeps its charge.
    /// </summary>
    ShipHit Hit(Combatant attacker, int damage, string line, bool isPastShield = false)
    {
        var target = Opponent(attacker);
        var ship = target.Ship;
        int toShield = isPastShield || ship.IsDown(ShipSystem.Shield) ? 0 : Math.Min(damage, ship.Shield);
        int toHull = Math.Min(damage - toShield, ship.Hull);
        ship.Shield -= toShield;
        ship.Hull -= toHull;
        attacker.Ship.Score += toShield + toHull;
        Log(attacker, line, toShield + toHull);
        // Without the first condition, hits on a shield that was already empty would report it
        // broken again.
        if (toShield > 0 && ship.Shield == 0)
        {
            target.HasLostShield = true;
            Log(target, WarWords.ShieldBroken);
        }
        if (ship.Hull == 0)
            Log(target, WarWords.ShipBroken);
        return new ShipHit(toShield, toHull, ship.ShieldPercent(), ship.HullPercent());
    }

    void Log(Combatant side, string line, int number = 0, ShipSystem system = ShipSystem.None) =>
        _war.CombatLog.Add(new CombatEvent(_war.Turn.Number, side.Side, new WarNote(line, number, system)));

    /// <summary>A ship while the turn is resolved, with what will hold for it only from the next turn on.</summary>
    sealed class Combatant(WarSide side, WarShip ship, int[] fighterCards)
    {
        public WarSide Side => side;

        public WarShip Ship => ship;

        public int[] FighterCards => fighterCards;

        public int Fighters { get; set; }

        public ShipSystem Sabotaged { get; set; }

        public bool HasLostShield { get; set; }

        public bool HasFired { get; set; }

        /// <summary>Takes all cells out of a system; one that is down gives none.</summary>
        public int UseUp(ShipSystem system)
        {
            // Cells in a system that is down are not lost; they stay for a later turn.
            int cells = ship.IsDown(system) ? 0 : ship[system];
            ship[system] -= cells;
            return cells;
        }

        public void EndTurn()
        {
            // Overwriting also ends last turn's sabotage, shield break and cooling, unless they
            // happened again. This must follow all steps, which still go by the old values.
            ship.Sabotaged = Sabotaged;
            ship.IsShieldBroken = HasLostShield;
            ship.IsCoolingDown = HasFired;
            ship.IsShotOrdered = false;
            ship.Pods = 0;
        }
    }
}
