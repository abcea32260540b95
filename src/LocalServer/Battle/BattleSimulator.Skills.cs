namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>Skills and abilities: who may use one this turn, and what it changes.</summary>
sealed partial class BattleSimulator
{
    /// <summary>The most skills of each side that are announced. Each is a panel that players read before the battle.</summary>
    const int MostOpeningSkills = 1;

    /// <summary>The turns for which the marks of a skill stay. The next one waits until they are gone.</summary>
    const int SkillTurns = 2;

    /// <summary>The percent that a card gains when it fights for its own side.</summary>
    const int SideBonus = 5;

    /// <summary>The percent that a leader who leads well brings to all.</summary>
    const int LeaderBonus = 5;

    /// <summary>The percent of its life that a card regains in a turn if its skill is to regenerate.</summary>
    const int RegainPercent = 8;

    /// <summary>The turns from one healing by an ability to the next.</summary>
    const int RegainTurns = 3;

    /// <summary>The skills that the battle has shown. Scripts name them by their place here.</summary>
    readonly List<Card> _skills = [];

    /// <summary>The fighters whose skill works in this turn.</summary>
    readonly HashSet<Fighter> _active = [];

    /// <summary>The fighters who strike at their own side in this turn.</summary>
    readonly HashSet<Fighter> _misled = [];

    /// <summary>The one skill that this turn shows, and whom it concerns.</summary>
    (Fighter User, Fighter[] Affected)? _shown;
    int _lastSkillTurn;

    /// <summary>Prepares the battle: abilities that raise life do so once, and skills that are always there are announced.</summary>
    void Open()
    {
        foreach (var (fighter, change) in AbilityChanges().Where(effect => effect.Change.Stat == "hp").ToArray())
        {
            fighter.RaiseLife(change.Amount);
            fighter.Life = 0;
            fighter.Begin();
        }
        foreach (var team in _teams)
        {
            foreach (var fighter in team.Standing.Where(fighter => Chance(fighter) == 100).Take(MostOpeningSkills))
            {
                _skills.Add(fighter.Card);
                _turn.Skills.Add(new SkillUse(_skills.Count - 1, fighter.Number, [.. Affected(fighter).Select(target => target.Number)]));
            }
        }
        ShowSupport();
    }

    /// <summary>Lets the skills work that are always there, and at most one of the actors' own.</summary>
    void UseSkills(List<Fighter> actors)
    {
        _active.Clear();
        _misled.Clear();
        foreach (var unit in _units)
            unit.Boost = BaseBoost(unit);
        foreach (var (fighter, change) in AbilityChanges())
            fighter.Boost = fighter.Boost.Plus(change.Stat, change.Amount);

        var standing = _teams.SelectMany(team => team.Standing);
        _active.UnionWith(standing.Where(fighter => Chance(fighter) == 100 && IsReady(fighter)));
        if (_number - _lastSkillTurn >= SkillTurns && actors.Find(actor => Chance(actor) < 100 && IsReady(actor)) is { } user)
        {
            _lastSkillTurn = _number;
            _shown = (user, [.. Affected(user)]);
            _active.Add(user);
            if (EffectOf(user) is EFFECT_TYPE.SKILLEFFECT_CUT or EFFECT_TYPE.TURNSKILLEFFECT_CUT)
                _active.RemoveWhere(fighter => fighter.Team != user.Team);
        }
        foreach (var fighter in _active.ToArray())
            Use(fighter);
    }

    /// <summary>Shows the turn's skill. It may concern a whole side, but it is marked only on those to whom it has made a difference.</summary>
    void ShowSkill()
    {
        if (_shown is not var (user, affected))
            return;
        var involved = _turn.Deeds.SelectMany(deed => deed.Results.Select(result => result.Target).Append(deed.Unit));
        int[] marked = [.. affected.Select(target => target.Number).Intersect(involved)];
        _turn.Skills.Add(new SkillUse(SkillNumber(user.Card), user.Number, marked.Length > 0 ? marked : [.. affected.Take(1).Select(target => target.Number)]));
        _shown = null;
    }

    /// <summary>The percent with which a card uses its skill in a turn; 100 for a skill that is always there.</summary>
    static int Chance(Fighter fighter) => fighter.Card.Row["skill"] == "" ? 0 : fighter.Card.Row.Int("skill_chance");

    static EFFECT_TYPE EffectOf(Fighter fighter) => fighter.Card.Row["skill_effect"] is { Length: > 0 } name ? Enum.Parse<EFFECT_TYPE>(name) : 0;

    static bool HasSkill(Fighter fighter, EFFECT_TYPE effect) => EffectOf(fighter) == effect;

    bool Used(Fighter fighter, EFFECT_TYPE effect) => _active.Contains(fighter) && HasSkill(fighter, effect);

    bool IsReady(Fighter fighter) => !IsStunned(fighter) && _random.Next(100) < Chance(fighter) && EffectOf(fighter) switch
    {
        EFFECT_TYPE.DEFIANT_SPIRIT => Own(fighter).Standing.Count() < Enemies(fighter).Standing.Count(),
        EFFECT_TYPE.DANGEROUS_SURVIVOR => Own(fighter).Standing.Count(friend => friend.Row == fighter.Row) == 1,
        EFFECT_TYPE.COUNTER_EVA_UP => fighter.Condition.HasDodged,
        EFFECT_TYPE.COVERT_ACTION => !fighter.Condition.IsInWaiting,
        EFFECT_TYPE.GLUDGE_OF_REVENGE => Own(fighter).Fighters.Exists(friend => friend is { IsAlive: false, IsReserve: false }),
        EFFECT_TYPE.SELF_DESTRUCT => fighter.Life * 3 < fighter.FullLife,
        EFFECT_TYPE.CALL_UNION_REINFORCEVEHICLE => Reserve(fighter) != null,
        EFFECT_TYPE.RESURRECTION => Fallen(Own(fighter)) != null,
        _ => true,
    };

    void Use(Fighter fighter)
    {
        var affected = _shown?.User == fighter ? _shown.Value.Affected : [.. Affected(fighter)];
        foreach (var change in Change.Read(fighter.Card.Row["skill_does"]))
        {
            foreach (var target in Among(fighter, change))
                target.Boost = target.Boost.Plus(change.Stat, change.Amount * Times(fighter, target, change) / 100);
        }
        var condition = fighter.Condition;
        switch (EffectOf(fighter))
        {
            case EFFECT_TYPE.REFLECT_BLASTER: condition.Reflects = true; break;
            case EFFECT_TYPE.BODY_GUARD: condition.GuardsLeader = true; break;
            case EFFECT_TYPE.CLOAKING_DEVICES: condition.HiddenUntil = _number + 1; break;
            case EFFECT_TYPE.COVERT_ACTION: condition.IsInWaiting = true; break;
            case EFFECT_TYPE.DAUNTLESS_HEROINE: condition.IsDauntless = true; break;
            case EFFECT_TYPE.COUNTER_EVA_UP: condition.HasDodged = false; break;
            case EFFECT_TYPE.SHIELD: Array.ForEach(affected, friend => friend.Condition.IsShielded = true); break;
            case EFFECT_TYPE.FRIENDLY_FIRE: _misled.UnionWith(affected); break;
            case EFFECT_TYPE.CALL_UNION_REINFORCEVEHICLE when !IsHeldUp(fighter): Call(Own(fighter), Reserve(fighter)!); break;
            case EFFECT_TYPE.RESURRECTION: Call(Own(fighter), Fallen(Own(fighter))!.Again()); break;
        }
    }

    /// <summary>How often a change counts, in hundredths, since some skills grow with the wounds of their owner.</summary>
    int Times(Fighter fighter, Fighter target, Change change) => EffectOf(fighter) switch
    {
        EFFECT_TYPE.PAIN_FOR_POWER => 100 - 100 * fighter.Life / fighter.FullLife,
        EFFECT_TYPE.ATK_ACC_DOWN_LIGHTSIDETWICE when target.Card.Side == Side.Light => 200,
        EFFECT_TYPE.STRENGTH_IN_NUBERS => 100 * Friends(fighter).Count(friend => friend.Row == fighter.Row && Math.Abs(friend.Column - fighter.Column) == 1),
        EFFECT_TYPE.ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT => 100 * Friends(fighter).Count(friend => AreKin(friend.Card, fighter.Card)),
        _ => change.IsEach ? 100 * Own(fighter).Standing.Count() : 100,
    };

    IEnumerable<Fighter> Friends(Fighter fighter) => Own(fighter).Standing.Where(friend => friend != fighter);

    static bool AreKin(Card one, Card other) => one.Races.Intersect(other.Races).Any(race => race is not ("Male" or "Femal"));

    /// <summary>Everybody whom a card's skill concerns, also by a rule of its own.</summary>
    IEnumerable<Fighter> Affected(Fighter fighter) => EffectOf(fighter) switch
    {
        EFFECT_TYPE.FRIENDLY_FIRE => [.. Enemies(fighter).Standing.OrderBy(_ => _random.Next()).Take(1)],
        _ => fighter.Card.Row["skill_does"].Split(", ").SelectMany(clause => Among(fighter, clause.Split(' ')[0])).Distinct(),
    };

    IEnumerable<Fighter> Among(Fighter fighter, Change change) => Among(fighter, change.Group == "" ? change.Who : $"{change.Who}:{change.Group}");

    IEnumerable<Fighter> Among(Fighter fighter, string who) => who.Split(':') is [var side, var group]
        ? Among(fighter, side).Where(target => IsOf(target, group))
        : who switch
        {
            "self" => [fighter],
            "own" => Own(fighter).Standing,
            "enemy" => Enemies(fighter).Standing,
            "others" => _teams.SelectMany(team => team.Standing).Where(other => other != fighter),
            _ => [],
        };

    static bool IsOf(Fighter fighter, string group) => group switch
    {
        "blades" => fighter.Card.Weapon.IsBlade,
        "shots" => fighter.Card.Weapon.Has(WeaponTrait.Shot),
        "leader" => fighter.IsLeader,
        "flying" => fighter.Card.Floats,
        "machines" => fighter.IsMachine,
        _ => fighter.Card.Races.Contains(group),
    };

    /// <summary>What a card gains by fighting for its own side, and under a leader who leads well.</summary>
    Boost BaseBoost(Fighter fighter)
    {
        var own = Own(fighter);
        int bonus = (fighter.Card.Side == own.Side ? SideBonus : 0) + (own.HasLeaderBonus ? LeaderBonus : 0);
        return new Boost(bonus, bonus);
    }

    /// <summary>What the abilities of the support decks change in this turn, and for whom.</summary>
    IEnumerable<(Fighter Fighter, Change Change)> AbilityChanges() =>
        from team in _teams
        from ability in team.Abilities
        where _number >= ability.From && _number <= ability.Until
        from change in ability.Changes
        from target in Among(team.Leader, change)
        select (target, change);

    /// <summary>Shows the support cards that begin to work in this turn.</summary>
    void ShowSupport()
    {
        foreach (var team in _teams)
        {
            foreach (var ability in team.Abilities.Where(ability => ability.IsSupportCard && ability.From == _number))
            {
                var targets = ability.Changes.SelectMany(change => Among(team.Leader, change)).Select(target => target.Number).Distinct();
                _turn.Supports.Add(new SupportUse(team.Leader.Team, ability, [.. targets]));
            }
        }
    }

    /// <summary>Gives life back to a card that can regain it by itself. It does so only in a turn in which nobody has struck it.</summary>
    void Regain(Fighter fighter)
    {
        var gifts = AbilityChanges().Where(effect => effect.Fighter == fighter && effect.Change.Stat == "heal" && _number % RegainTurns == 0);
        int percent = (HasSkill(fighter, EFFECT_TYPE.REGENERATE) ? RegainPercent : 0) + gifts.Sum(effect => effect.Change.Amount);
        if (percent > 0 && fighter is { Health: < 1, Condition: { IsTouched: false, IsHealed: false } })
            GiveLife(fighter, fighter, Math.Max(1, fighter.FullLife * percent / 100));
    }

    /// <summary>Whether a support card keeps the reinforcements waiting that somebody has called.</summary>
    bool IsHeldUp(Fighter caller) =>
        AbilityChanges().Any(effect => effect.Fighter == caller && effect.Change.Stat == "hold" && _random.Next(100) < effect.Change.Amount);

    Fighter? Reserve(Fighter caller) => Own(caller).Fighters.Find(friend => friend.IsReserve);

    Fighter? Fallen(BattleTeam team) => team.Fighters.Find(fighter => fighter is { IsAlive: false, IsReserve: false, WasCalledBack: false });

    void Call(BattleTeam team, Fighter fighter, ENTRY_DISP_MODE kind = ENTRY_DISP_MODE.DISP_MODE_PLAYER_REINFORCEMENT)
    {
        if (team.FreePlace(fighter.Card) is not { } place)
            return;
        if (!team.Fighters.Contains(fighter))
        {
            team.Fighters.Add(fighter);
            Enlist(fighter, Array.IndexOf(_teams, team));
        }
        fighter.Row = place.Row;
        fighter.Column = place.Column;
        fighter.IsReserve = false;
        fighter.Boost = BaseBoost(fighter);
        _turn.Arrivals.Add(new Arrival(fighter.Number, place.Row, place.Column, kind));
    }

    int SkillNumber(Card card)
    {
        if (!_skills.Contains(card))
            _skills.Add(card);
        return _skills.IndexOf(card);
    }
}
