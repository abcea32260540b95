namespace Orvo.Server;

using System.Globalization;
using static Orvo.Battle.BattleDefine;

/// <summary>Battles that nobody fought: every weapon, result and skill, one after another.</summary>
sealed partial class BattleGallery
{
    const int FullSide = Arrangement.Rows * Arrangement.Columns;

    /// <summary>The turns before the limit in which the turn bar warns.</summary>
    const int WarningTurns = 10;

    /// <summary>The numbers in the tables that come with battles, and one that nobody knows.</summary>
    static readonly int[] Additional = [10001, 10002, 10003, 10004, 10005, 77777];

    static readonly int[] Weapons = [.. Enum.GetValues<WEAPON_TYPE>().Select(type => (int)type), .. Additional];

    public static int WeaponScripts => Weapons.Chunk(2 * FullSide).Count();

    /// <summary>Lets everybody strike once, in a turn of its own. Healers help a friend, then themselves.</summary>
    JsonObject ShowWeapons(int part)
    {
        int[] weapons = Weapons.Chunk(2 * FullSide).ElementAt(part);
        var battle = Stage(FullSide);
        foreach (var (striker, weapon) in battle.Units.Zip(weapons))
        {
            AddTurn(battle, Use(battle, striker, weapon));
            if (Weapon.Of((WEAPON_TYPE)weapon).Heals)
                AddTurn(battle, Heal(striker, striker));
        }
        return Armed(Write(battle), weapons);
    }

    /// <summary>Shows the most that a battle can ask of a client: two full fields, and in each turn everybody strikes.</summary>
    JsonObject ShowCrowd()
    {
        const int turns = 10;
        int[] weapons = [.. Weapons.Where((_, index) => index % 3 == 0).Take(2 * FullSide)];
        var battle = Stage(FullSide);
        for (int turn = 0; turn < turns; turn++)
            AddTurn(battle, [.. battle.Units.Zip(weapons, (striker, weapon) => Use(battle, striker, weapon))]);
        var json = Armed(Write(battle), weapons);
        for (int unit = 0; unit < weapons.Length; unit += 2)
            Cards(json)[unit]!["motion_type"] = 1;
        return json;
    }

    /// <summary>Shows each thing that a shot can do, in a turn of its own.</summary>
    JsonObject ShowResults()
    {
        var battle = Stage(Arrangement.Columns);
        foreach (var effect in Enum.GetValues<ACTION_RESULT>())
        {
            var striker = battle.Teams[0].Standing.ElementAt(effect == ACTION_RESULT.RECOVER ? 0 : 1);
            var target = effect == ACTION_RESULT.RECOVER ? battle.Teams[0].Standing.Last() : battle.Teams[1].Standing.Last();
            var struck = effect is ACTION_RESULT.REFLECT_DAMAGE or ACTION_RESULT.REFLECT_DEFEAT ? striker : target;
            int change = effect switch
            {
                ACTION_RESULT.NONE or ACTION_RESULT.AVOID or ACTION_RESULT.REFLECT_AVOID or ACTION_RESULT.DEFEND_BY_RAY_SHIELD => 0,
                ACTION_RESULT.RECOVER => struck.FullLife / 5,
                _ when $"{effect}".EndsWith("DEFEAT", StringComparison.Ordinal) => -struck.Life,
                _ => -struck.FullLife / 8,
            };
            struck.Life += change;
            AddTurn(battle, new Deed(striker.Number, [new Outcome(target.Number, effect, Math.Abs(change), struck.Gauge, struck.Lives)]));
        }
        return Armed(Write(battle), [(int)WEAPON_TYPE.RECOVER_LIFE, (int)WEAPON_TYPE.BLASTER_BLUE, (int)WEAPON_TYPE.BLASTER_GREEN]);
    }

    /// <summary>Shows every skill in turn, used by either side on its own cards and on the other's; the cloak twice, and at last a support card.</summary>
    JsonObject ShowSkills(Account account)
    {
        const int side = Arrangement.Columns;
        int[] effects = [.. Enum.GetValues<EFFECT_TYPE>().Select(effect => (int)effect), .. Additional, (int)EFFECT_TYPE.CLOAKING_DEVICES];
        var battle = Stage(side);
        for (int i = 0; i < effects.Length; i++)
        {
            int user = i % 2 * side + 3;
            int first = i / 2 % 2 * side;
            AddPause(battle).Skills.Add(new SkillUse(i, user, [first + 2, first + 3]));
        }
        foreach (var ability in SupportOf(account).Where(ability => ability.IsSupportCard).Take(1))
        {
            battle.Teams[0].Abilities.Add(ability);
            AddPause(battle).Supports.Add(new SupportUse(0, ability, [2, 3]));
        }
        var json = Write(battle);
        Base(json)["skill_info"] = new JsonArray([.. effects.Select((effect, i) => new JsonObject
        {
            ["skill_name"] = Enum.GetName((EFFECT_TYPE)effect) ?? effect.ToString(CultureInfo.InvariantCulture),
            ["skill_comment"] = "",
            ["skill_effect_type"] = effect,
            ["skill_prob"] = i / 4 % 2 == 0 ? 50 : 100,
            ["skill_level"] = 1,
        })]);
        return json;
    }

    /// <summary>Two sides of cards that have lost some of their life already, from the front row on.</summary>
    BattleRecord Stage(int cardsEach)
    {
        BattleTeam[] teams = [Team(0, Side.Light), Team(1, Side.Dark)];
        return new BattleRecord(teams, [.. teams.SelectMany(team => team.Fighters)], []);

        BattleTeam Team(int team, Side side)
        {
            var cards = world.Cards.All.Where(card => card is { Kind: CardKind.Character, IsSupport: false } && card.Side == side).Take(cardsEach);
            return new BattleTeam(world.Read("rivals").Rows[team + 1]["name"], 1 + team, side, [.. cards.Select((card, place) =>
            {
                var fighter = new Fighter(card, level: 1, evolution: 0, units: 1)
                {
                    Number = team * cardsEach + place,
                    Team = team,
                    IsLeader = place == 0,
                    Life = card.Life * 8 / 10,
                };
                (fighter.Row, fighter.Column) = Arrangement.Cell(place + 1);
                if (team == 0 && cardsEach < FullSide)
                    fighter.Row++; // out of the way, so that the others are seen whole
                fighter.Begin();
                return fighter;
            })]);
        }
    }

    /// <summary>Writes a battle without panels, and with time to spare.</summary>
    JsonObject Write(BattleRecord battle)
    {
        battle.TurnLimit = battle.Turns.Count + WarningTurns + 1;
        var json = script(battle).Write();
        foreach (var (_, side) in Base(json)["battle_strength"]!.AsObject())
        {
            side!["attribute"]!["type"] = -1;
            side["leader"]!["type"] = -1;
        }
        return json;
    }

    static JsonObject Armed(JsonObject json, int[] weapons)
    {
        for (int unit = 0; unit < weapons.Length; unit++)
            Cards(json)[unit]!["weapon_type"] = weapons[unit];
        return json;
    }

    static BattleTurn AddTurn(BattleRecord battle, params Deed[] deeds)
    {
        battle.Turns.Add(new BattleTurn());
        battle.Turns[^1].Deeds.AddRange(deeds);
        return battle.Turns[^1];
    }

    /// <summary>Adds a turn for a skill. Clients don't wait for one, so a blow that misses at the edge of the field gives them time.</summary>
    static BattleTurn AddPause(BattleRecord battle)
    {
        var striker = battle.Units[0];
        var target = Opposite(battle, striker);
        return AddTurn(battle, new Deed(striker.Number, [new Outcome(target.Number, ACTION_RESULT.AVOID, 0, target.Gauge, target.Lives)]));
    }

    /// <summary>Lets a weapon do its work: those for an area strike five, healers help a neighbour, all others strike whoever stands opposite.</summary>
    static Deed Use(BattleRecord battle, Fighter striker, int weapon)
    {
        if (Weapon.Of((WEAPON_TYPE)weapon).Heals)
            return Heal(striker, battle.Units[striker.Number ^ 1]);
        return IsForManyTargets(weapon) ? Touch(striker, [.. battle.Teams[1 - striker.Team].Fighters.Take(5)]) : Touch(striker, Opposite(battle, striker));
    }

    static bool IsForManyTargets(int weapon) => $"{(WEAPON_TYPE)weapon}".StartsWith("AREA", StringComparison.Ordinal);

    static Fighter Opposite(BattleRecord battle, Fighter striker) => battle.Teams[1 - striker.Team].Fighters[Arrangement.Columns - 1 - striker.Column];

    static Deed Touch(Fighter striker, params Fighter[] targets) =>
        new(striker.Number, [.. targets.Select(target => Changed(target, ACTION_RESULT.DAMAGE, -target.FullLife / 60))]);

    static Deed Heal(Fighter healer, Fighter patient) => new(healer.Number, [Changed(patient, ACTION_RESULT.RECOVER, patient.FullLife / 15)]);

    static Outcome Changed(Fighter target, ACTION_RESULT effect, int change)
    {
        target.Life = Math.Clamp(target.Life + change, 1, target.FullLife);
        return new Outcome(target.Number, effect, Math.Abs(change), target.Gauge, target.Lives);
    }
}
