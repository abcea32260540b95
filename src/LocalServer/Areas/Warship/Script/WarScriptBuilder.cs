namespace Orvo.Server;

/// <summary>Turns what happens in a turn into steps, each attack directly followed by its defence as the client needs it.</summary>
sealed class WarScriptBuilder(ScriptShip own, ScriptShip enemy)
{
    /// <summary>The damage to the hull from which an explosion is of size 2.</summary>
    const int HeavyDamage = 800;

    /// <summary>The damage to the hull from which an explosion is of size 3.</summary>
    const int GraveDamage = 2500;

    readonly List<WarStep> _steps = [];
    ScriptShip _own = own, _enemy = enemy;

    /// <param name="hull">The hull after the repair, in per cent.</param>
    public void Repair(WarSide side, int points, int hull) => _steps.Add(new(side, StepEffect.Repair) { Amount = points, Hull = hull });

    /// <param name="shield">The shield after the charge, in per cent.</param>
    public void RaiseShield(WarSide side, int points, int shield) => _steps.Add(new(side, StepEffect.Shield) { Amount = points, Shield = shield });

    /// <summary>Shows the fuller of the two cannons, whose charges these are.</summary>
    public void ChargeCannons(WarSide side, int main, int sub) =>
        _steps.Add(new(side, StepEffect.Charge) { Amount = Math.Max(main, sub), Main = main >= sub ? main : null, Sub = sub });

    public void Board(WarSide side, int pods, ShipHit hit)
    {
        _steps.Add(new(side, StepEffect.Board) { Amount = pods, Craft = pods });
        AddHit(Other(side), StepEffect.Boarded, hit);
    }

    /// <summary>Launches a side's fighters, once in a script. Losses are shown from the end of the list, cloaked fighters first.</summary>
    public void Launch(WarSide side, IReadOnlyList<ScriptFighter> fighters)
    {
        if (side == WarSide.Own)
            _own = _own with { Fighters = fighters };
        else
            _enemy = _enemy with { Fighters = fighters };
        _steps.Add(new(side, StepEffect.Launch) { Amount = fighters.Count, Craft = fighters.Count });
    }

    /// <summary>Each side attacks and loses one fighter; the numbers are those left afterwards.</summary>
    public void Dogfight(int ownLeft, int enemyLeft)
    {
        _steps.Add(new(WarSide.Own, StepEffect.Dogfight));
        _steps.Add(new(WarSide.Enemy, StepEffect.DogfightLoss) { Amount = 1, Craft = enemyLeft });
        _steps.Add(new(WarSide.Enemy, StepEffect.Dogfight));
        _steps.Add(new(WarSide.Own, StepEffect.DogfightLoss) { Amount = 1, Craft = ownLeft });
    }

    /// <summary>The side's sub cannon fires at the fighters that come for it. Their <see cref="Run"/> follows.</summary>
    public void FireSubCannon(WarSide side, int chargeLeft) => _steps.Add(new(side, StepEffect.Flak) { Sub = chargeLeft });

    /// <summary>The side's sub cannon would fire, but is out of action.</summary>
    public void SubCannonDown(WarSide side) => _steps.Add(new(side, StepEffect.Flak) { IsDown = true });

    /// <summary>The side's fighters attack the other ship. Without survivors the hit counts for nothing.</summary>
    public void Run(WarSide side, int survivors, ShipHit hit)
    {
        _steps.Add(new(side, StepEffect.Run) { Amount = survivors, Craft = survivors });
        AddHit(Other(side), StepEffect.RunHit, survivors > 0 ? hit : default);
    }

    public void FireMainCannon(WarSide side, ShipHit hit)
    {
        _steps.Add(new(side, StepEffect.Salvo) { Main = 0 });
        AddHit(Other(side), StepEffect.SalvoHit, hit);
    }

    /// <summary>The side's ship is shown and does nothing.</summary>
    public void Idle(WarSide side) => _steps.Add(new(side, StepEffect.Idle));

    /// <summary>Ends the script. If hardly anything happened it is filled up, since a single step would be taken for the encounter.</summary>
    public WarScript Build()
    {
        if (_steps.Count == 0)
            Idle(WarSide.Own);
        if (_steps.Count == 1)
            Idle(Other(_steps[0].Side));
        return new WarScript(_own, _enemy, [.. _steps]);
    }

    static WarSide Other(WarSide side) => side == WarSide.Own ? WarSide.Enemy : WarSide.Own;

    void AddHit(WarSide side, StepEffect effect, ShipHit hit) => _steps.Add(new(side, effect)
    {
        Amount = hit.ShieldDamage + hit.HullDamage,
        IsShielded = hit.ShieldDamage > 0,
        Shield = hit.ShieldDamage > 0 ? hit.Shield : null,
        Hull = hit.HullDamage > 0 ? hit.Hull : null,
        Explosion = hit.HullDamage switch { <= 0 => null, < HeavyDamage => 1, < GraveDamage => 2, _ => 3 },
    });
}
