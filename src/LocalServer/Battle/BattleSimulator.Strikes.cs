namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>Attacks: who is hit, how hard, and what else it does.</summary>
sealed partial class BattleSimulator
{
    /// <summary>The share of its ATK with which a card strikes.</summary>
    const double AttackStrength = 0.55;

    /// <summary>The share of its ATK with which a card heals.</summary>
    const double HealingStrength = 0.6;

    /// <summary>The share of its ATK with which a card that blows itself up hurts a boss.</summary>
    const double BlastStrength = 3 * AttackStrength;

    /// <summary>The percent by which a blow is likelier to land than accuracy less evasion says.</summary>
    const int HitBonus = 20;

    /// <summary>The least and the greatest chance that a blow lands, in percent.</summary>
    const int LeastHitChance = 20, MostHitChance = 95;

    /// <summary>The chance that a weapon which can stun does so, in percent.</summary>
    const int StunChance = 40;

    /// <summary>The turns for which a siege weapon charges after each strike.</summary>
    const int ChargeTurns = 3;

    /// <summary>The number of targets that a barrage strikes at random.</summary>
    const int BarrageTargets = 3;

    /// <summary>The share of a barrage's force that the second and third target feel.</summary>
    const double BarrageShare = 0.5;

    /// <summary>The share of a siege weapon's force that those beside the target feel: all of it.</summary>
    const double SiegeShare = 1;

    /// <summary>The share of its life below which a predator swallows a card.</summary>
    const double PreyHealth = 0.25;

    /// <summary>The percent of a blow that a card feels which draws attacks to itself.</summary>
    const int ScapegoatPercent = 80;

    /// <summary>The percent of a blow that a shielded card feels.</summary>
    const int ShieldedPercent = 50;

    void Strike(Fighter striker)
    {
        striker.Condition.LastStrike = _number;
        var team = _misled.Contains(striker) ? Own(striker) : Enemies(striker);
        if (Used(striker, EFFECT_TYPE.SELF_DESTRUCT) && !striker.Condition.IsHealed)
        {
            BlowUp(striker, Within(striker, team));
            return;
        }
        for (int i = 0; i < striker.Actions; i++)
        {
            var reached = Within(striker, team);
            if (reached.Count == 0)
                return;
            bool isBarrage = Used(striker, EFFECT_TYPE.BARRAGE);
            var targets = isBarrage ? [.. reached.OrderBy(_ => _random.Next()).Take(BarrageTargets)] : Aim(striker, reached, team);
            double share = isBarrage ? BarrageShare
                : IsSiegeWeapon(striker) ? SiegeShare
                : striker.Card.Pattern.Share;
            var results = targets.Select((target, index) => Hit(striker, target, index == 0 ? 1 : share, isAlone: targets.Count == 1)).ToList();
            _turn.Deeds.Add(new Deed(striker.Number, results));
            striker.Condition.IsInWaiting = false;
        }
    }

    /// <summary>Lets a card blow itself up. It takes somebody within reach along; only a boss gets away, badly hurt.</summary>
    void BlowUp(Fighter striker, List<Fighter> reached)
    {
        if (reached.Count == 0)
            return;
        var target = reached[_random.Next(reached.Count)];
        int force = target.IsBoss ? Force(striker, target, BlastStrength) : target.Life;
        var hit = Hurt(target, force, ACTION_RESULT.SELF_DESTRUCT, ACTION_RESULT.DIE_TOGETHER_DEFEAT);
        var end = Hurt(striker, striker.Life, ACTION_RESULT.SELF_DESTRUCT, ACTION_RESULT.SELF_DESTRUCT_DEFEAT);
        _turn.Deeds.Add(new Deed(striker.Number, [hit, end]));
    }

    /// <summary>The targets of a strike: the one aimed at first, then everyone whom the weapon's pattern touches as well.</summary>
    List<Fighter> Aim(Fighter striker, List<Fighter> reached, BattleTeam team)
    {
        var pattern = striker.Card.Pattern;
        var wanted = pattern.Aim(reached);

        // The wounded draw blows, so cards fall one after another and not all at the end.
        var target = Used(striker, EFFECT_TYPE.CONCENTRATED_FIRE)
            ? wanted.MinBy(target => target.Life)!
            : wanted.MinBy(target => target.Health + _random.NextDouble())!;
        target = Guard(target) ?? target;
        return [target, .. Exposed(striker, team).Where(other => other != target && pattern.Touches(HitPattern.Neighbour.Of(target, other)))];
    }

    /// <summary>The card that takes a blow in the target's place: one that stands in for its leader, or draws attacks to itself.</summary>
    Fighter? Guard(Fighter target)
    {
        var friends = Own(target).Standing.Where(friend => friend != target && !friend.Condition.IsHealed);
        return friends.FirstOrDefault(friend => Used(friend, EFFECT_TYPE.SCAPEGOAT_ATK_DOWN) && !friend.Condition.IsTouched)
            ?? (target.IsLeader ? friends.FirstOrDefault(friend => friend.Condition.GuardsLeader) : null);
    }

    Outcome Hit(Fighter striker, Fighter target, double share, bool isAlone)
    {
        bool lands = _random.Next(100) < Math.Clamp(striker.Accuracy - target.Evasion + HitBonus, LeastHitChance, MostHitChance);
        if (isAlone && target.Condition.Reflects && IsBolt(striker) && striker is { IsAlive: true, Condition.IsHealed: false })
            return SendBack(striker, target, lands);
        if (!lands)
        {
            target.Condition.HasDodged = true;
            return Outcome(target, ACTION_RESULT.AVOID, 0);
        }
        if (Used(striker, EFFECT_TYPE.PREDATOR) && target.Health < PreyHealth)
            return Hurt(target, target.Life, ACTION_RESULT.DAMAGE, ACTION_RESULT.PREDATION_DEFEAT);
        var hurt = ACTION_RESULT.DAMAGE;
        var defeat = ACTION_RESULT.DEFEAT;
        if (Used(striker, EFFECT_TYPE.SHOCK_PUSH) || striker.Card.Weapon.Has(WeaponTrait.Push))
        {
            hurt = ACTION_RESULT.SHOCK_PUSH_DAMAGE;
            defeat = ACTION_RESULT.SHOCK_PUSH_DEFEAT;
            target.Condition.StunnedUntil = _number + 1;
        }
        else if (StunOf(striker, target) is { } stun && _random.Next(100) < StunChance)
        {
            hurt = stun;
            target.Condition.StunnedUntil = _number + 1;
        }
        return Hurt(target, Force(striker, target, AttackStrength * share), hurt, defeat);
    }

    Outcome Hurt(Fighter target, int amount, ACTION_RESULT hurt, ACTION_RESULT defeat)
    {
        var condition = target.Condition;
        if (Used(target, EFFECT_TYPE.SCAPEGOAT_ATK_DOWN) && !condition.IsTouched)
            amount = Math.Max(1, amount * ScapegoatPercent / 100);
        if (condition.IsShielded)
        {
            amount = Math.Max(1, amount * ShieldedPercent / 100);
            condition.IsShielded = false;
        }
        if (condition.IsDauntless && amount >= target.Life)
        {
            amount = target.Life - 1;
            condition.IsDauntless = false;
        }
        amount = Math.Min(amount, target.Life);
        target.Life -= amount;
        condition.IsTouched = true;
        return Outcome(target, target.IsAlive ? hurt : defeat, amount);
    }

    /// <summary>Sends a shot back. The result names the card that did so, but its numbers are those of the one that fired.</summary>
    Outcome SendBack(Fighter striker, Fighter target, bool lands)
    {
        target.Condition.Reflects = false;
        if (!lands)
            return Outcome(target, ACTION_RESULT.REFLECT_AVOID, 0);
        var back = Hurt(striker, Force(striker, striker, AttackStrength), ACTION_RESULT.REFLECT_DAMAGE, ACTION_RESULT.REFLECT_DEFEAT);
        return back with { Target = target.Number };
    }

    static bool IsSiegeWeapon(Fighter fighter) => fighter.Card.Weapon.Has(WeaponTrait.Charge);

    bool IsCharging(Fighter fighter) => IsSiegeWeapon(fighter) && _number <= fighter.Condition.LastStrike + ChargeTurns;

    static bool IsBolt(Fighter fighter) => fighter.Card.Weapon.Family == WEAPON_CATEGORY.BLASTER;

    /// <summary>How the striker's weapon can stun the target; null if it can't. Ion cannons stop machines only.</summary>
    static ACTION_RESULT? StunOf(Fighter striker, Fighter target) =>
        striker.Card.Weapon.Stun is ACTION_RESULT.STUN_BY_ION_CANNON && !target.IsMachine ? null : striker.Card.Weapon.Stun;
}
