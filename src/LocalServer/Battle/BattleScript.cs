/*
 * Write puts a whole battle into one JSON object: texts and battle data under "variable", support
 * pictures under "image". The data holds general facts from Base, a card and a unit record for
 * each fighter, both starting fields, and the turns. Fighters are referred to by number
 * throughout, so battle.Units must be in the order of those numbers. The opening comes before the
 * first turn, and Headline and IsBrief decide how much of it is told. For fills the required
 * properties from a call.
 */
namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>Writes a battle that has been fought as the script that clients replay.</summary>
sealed partial record BattleScript(BattleRecord battle, string language)
{
    /// <summary>
    /// Indexed by team: 0, the attackers, is the owner and 1, the defenders, the enemy, as in the
    /// record's Winner.
    /// </summary>
    static readonly string[] SideNames = ["owner", "enemy"];

    /// <summary>The address of the page that follows the battle.</summary>
    public required string Callback { get; init; }

    /// <summary>The address of the folder with the pictures of support cards.</summary>
    public required string Pictures { get; init; }

    /// <summary>Translates a text into the reader's language.</summary>
    public required Func<string, string> Say { get; init; }

    /// <summary>
    /// The number of the background. From 10 on, Base also has to name the picture.
    /// </summary>
    public int Site { get; init; } = 1;

    /// <summary>Whether the two leaders speak before the battle.</summary>
    public bool HasCutin { get; init; }

    /// <param name="nextPage">The page that opens when the battle has been watched.</param>
    public static BattleScript For(Call call, BattleRecord battle, string nextPage) =>
        new(battle, call.Language) { Callback = call.Link(nextPage), Pictures = call.Base + "img/", Say = call.Say };

    public JsonObject Write()
    {
        // The scenario begins with the opening as Headline leaves it, not with the battle's own,
        // so panels that aren't told are missing there. It is therefore one entry longer than
        // turn_num says.
        var variable = new JsonObject
        {
            ["callback"] = Callback,
            ["data"] = new JsonObject
            {
                ["base"] = Base(),
                ["card"] = new JsonArray([.. battle.Units.Select(CardRecord)]),
                ["unit"] = new JsonArray([.. battle.Units.Select(UnitRecord)]),
                ["deck"] = new JsonArray([.. battle.Teams.Select(Field)]),
                ["scenario"] = new JsonArray([.. battle.Turns.Prepend(Opening()).Select(TurnRecord)]),
            },
            ["bs_text"] = Say("With bonuses"),
            ["text_faction_1"] = Say("Side bonus"),
            ["text_faction_2"] = Say("Light fights better for Light, Dark for Dark: more ATK and DEF."),
            ["text_leader_1"] = Say("Leader bonus"),
            ["text_leader_2"] = Say("The leader raises ATK and DEF of the whole side."),
            ["text_trap_win"] = Say("The plans were safe behind their shield."),
            ["text_trap_lose"] = Say("The other side's shield went up. The battle is lost."),
            ["text_god_win"] = Say("Your opponent got a penalty."),
            ["text_god_lose"] = Say("Penalty: your opponent was too weak."),
        };
        var image = new JsonObject();
        // Covers the abilities of both teams, also those that aren't told. The "_l" belongs only
        // to the card's picture; a moving picture is used under its own name. If two abilities
        // share a card, the later one replaces the entry instead of failing.
        foreach (var ability in battle.Teams.SelectMany(team => team.Abilities))
            image["support_skill_" + ability.Card.Id] = $"{Pictures}{ability.MovingPicture ?? ability.Card.Picture + "_l"}.png";
        return new JsonObject { ["variable"] = variable, ["image"] = image };
    }

    JsonObject Base()
    {
        var script = new JsonObject();
        for (int i = 0; i < 2; i++)
        {
            script[SideNames[i] + "_user_id"] = battle.Teams[i].UserId;
            script[SideNames[i] + "_user_name"] = battle.Teams[i].NameIn(language);
            script[SideNames[i] + "_user_attribute"] = $"{(int)battle.Teams[i].Side}";
            script[SideNames[i] + "_leader_unit_id"] = battle.Teams[i].Leader.Number;
        }
        script["turn_num"] = battle.Turns.Count;
        script["turn_limit"] = battle.TurnLimit;
        script["intervening_grid_num"] = BattleSimulator.Distance;
        // Only 1 and 2 come from a fought battle; BattleGallery sets other reasons itself.
        script["reason"] = battle.IsOutOfTime ? 2 : 1;
        // Seen from the attackers: 1 if they won, 0 if the defenders did, 3 for a draw.
        script["win_lose"] = battle.Winner switch { 0 => 1, 1 => 0, _ => 3 };
        script["bg_img_no"] = Site;
        if (Site > 9) // clients find their own pictures only by one digit
            script["additional_info"] = new JsonObject { ["bg_img"] = PictureNames.Background(Site) };
        // Turns refer to skills by number, so the order of battle.Skills has to stay. Enum.Parse
        // throws if a card's skill_effect is no name in EFFECT_TYPE, and then no script is written
        // at all.
        script["skill_info"] = new JsonArray([.. battle.Skills.Select(card => new JsonObject
        {
            ["skill_name"] = Say(card.Row["skill"]),
            ["skill_comment"] = Say(card.Row["skill_text"]),
            ["skill_effect_type"] = (int)Enum.Parse<EFFECT_TYPE>(card.Row["skill_effect"]),
            ["skill_prob"] = card.Row.Int("skill_chance"),
            ["skill_level"] = 1,
        })]);
        script["battle_strength"] = BothSides(Strength);
        script["cutin_info"] = Cutin();
        script["support_ability"] = BothSides(team => new JsonArray([.. Abilities(team).Select(AbilityRecord)]));
        return script;
    }

    /// <summary>
    /// Calls the writer once for each team, so each side gets nodes of its own; a JSON node can't
    /// hang in two places.
    /// </summary>
    JsonObject BothSides(Func<BattleTeam, JsonNode> write) => new() { [SideNames[0]] = write(battle.Teams[0]), [SideNames[1]] = write(battle.Teams[1]) };

    /// <summary>
    /// Without a cut-in only the id changes, to 0; leaders and words are written all the same.
    /// </summary>
    JsonObject Cutin() => new()
    {
        ["cutin_id"] = HasCutin ? 1 : 0,
        ["owner_member_id_1"] = "0",
        ["bgm_no"] = 1,
        ["owner_unit_id_array"] = new JsonArray(battle.Teams[0].Leader.Number),
        ["enemy_unit_id_array"] = new JsonArray(battle.Teams[1].Leader.Number),
        ["owner_serif_en"] = Answer(battle.Teams[0].Side),
        ["enemy_serif_en"] = Challenge(battle.Teams[1].Leader.Card),
        ["serif_order"] = 2,
    };

    /// <summary>What the other side's leader says. The great beasts have words of their own; all others speak for their side.</summary>
    string Challenge(Card leader) => leader.Id switch
    {
        1100 => Say("The sand has swallowed larger armies."),
        2025 => Say("The forest moves when I do."),
        1099 => Say("Come closer. It is warm here."),
        1101 => Say("The tide takes everything back."),
        _ => Say(leader.Side == Side.Dark ? "This gate stays shut." : "Eighteen places, thirty turns. Begin."),
    };

    /// <summary>What the own leader says to that.</summary>
    string Answer(Side side) => Say(side == Side.Dark ? "You are standing in our doorway." : "We did not come this far to turn back.");

    /// <summary>
    /// One record for each fighter, even if two fight with the same card, because unit records find
    /// theirs by the fighter's number.
    /// </summary>
    JsonObject CardRecord(Fighter fighter) => new()
    {
        ["card_id"] = $"{fighter.Card.Id}",
        ["name"] = fighter.Card.Name(language),
        ["thumb"] = fighter.Card.Picture,
        ["type"] = (int)fighter.Card.Kind,
        ["size_x"] = fighter.Card.Width,
        ["size_y"] = fighter.Card.Depth,
        ["max_hp"] = fighter.UnitLife,
        ["weapon_type"] = (int)fighter.Card.Weapon.Type,
        ["motion_type"] = fighter.Card.Floats ? 1 : 0,
        ["attribute"] = (int)fighter.Card.Side,
        ["stackable"] = fighter.Card.Kind == CardKind.Stack ? 1 : 0,
    };

    /// <summary>
    /// Here card_id is the fighter's number, which points into the list of card records, and not
    /// the id of the card as in CardRecord. Gauge and lives come from Start, since the fighter's
    /// own values have moved on during the battle.
    /// </summary>
    JsonObject UnitRecord(Fighter fighter) => new()
    {
        ["card_id"] = fighter.Number,
        ["init_hp"] = fighter.Start.Gauge,
        ["stack"] = fighter.Start.Lives,
        ["disp_mode"] = fighter.Card.IsOfEvent ? 1 : 0,
        ["uid"] = battle.Teams[fighter.Team].UserId,
    };

    /// <summary>The numbers of the units in their cells. Large cards stand in their upper left one only, and whoever arrives later is not there yet.</summary>
    JsonArray Field(BattleTeam team)
    {
        // Units that arrive in some turn are put on the field by that turn's "entry"; listed here
        // too, they would stand there from the start.
        var late = battle.Turns.SelectMany(turn => turn.Arrivals).Select(arrival => arrival.Unit).ToHashSet();
        // Two fighters with the same starting cell would make ToDictionary throw.
        var cells = team.Fighters.Where(fighter => !fighter.IsReserve && !late.Contains(fighter.Number))
            .ToDictionary(fighter => (fighter.Start.Row, fighter.Start.Column), fighter => fighter.Number);
        // An empty cell is -1, because 0 is already the number of a unit. The result has 3 rows of
        // 6 numbers, also for a team with few cards.
        return [.. Enumerable.Range(0, Arrangement.Rows).Select(row => new JsonArray(
            [.. Enumerable.Range(0, Arrangement.Columns).Select(column => JsonValue.Create(cells.GetValueOrDefault((row, column), -1)))]))];
    }

    /// <summary>
    /// Writes a turn as up to five lists, one for each kind of event; a turn in which nothing
    /// happened becomes an empty object.
    /// </summary>
    static JsonObject TurnRecord(BattleTurn turn)
    {
        var record = new JsonObject();
        // The column goes to x and the row to y, here as for arrivals.
        Add(record, "move", turn.Moves, step => new JsonObject { ["unid"] = step.Unit, ["tx"] = step.Column, ["ty"] = step.Row });
        Add(record, "entry", turn.Arrivals, arrival => new JsonObject
        {
            ["unid"] = arrival.Unit,
            ["tx"] = arrival.Column,
            ["ty"] = arrival.Row,
            ["mode"] = (int)arrival.Kind,
        });
        Add(record, "action", turn.Deeds, deed => new JsonObject { ["unid"] = deed.Unit, ["results"] = new JsonArray([.. deed.Results.Select(Result)]) });
        Add(record, "skill", turn.Skills, use => new JsonObject { ["sklid"] = use.Skill, ["unid"] = use.Unit, ["skltunidary"] = Numbers(use.Targets) });
        // One change for the own side is enough for effect "1", even if the ability also changes
        // the other side; only abilities without any get "2".
        Add(record, "support_skill", turn.Supports, use => new JsonObject
        {
            ["ability_id"] = use.Ability.Number,
            ["is_occur_atk_deck"] = use.Team == 0 ? "1" : "0",
            ["card_id"] = $"{use.Ability.Card.Id}",
            ["skltunidary"] = Numbers(use.Targets),
            ["effect_no"] = use.Ability.Changes.Any(change => change.Who == "own") ? "1" : "2",
        });
        return record;
    }

    /// <summary>
    /// Besides the amount, the target's gauge and lives are written as they stand in the outcome,
    /// not worked out from the amount.
    /// </summary>
    static JsonObject Result(Outcome outcome) => new()
    {
        ["tunid"] = outcome.Target,
        ["result"] = (int)outcome.Effect,
        ["v"] = outcome.Amount,
        ["rhp"] = outcome.Gauge,
        ["rstk"] = outcome.Lives,
    };

    /// <summary>
    /// An empty list leaves its key out altogether, so readers of a turn must expect missing keys.
    /// </summary>
    static void Add<T>(JsonObject record, string key, List<T> entries, Func<T, JsonObject> write)
    {
        if (entries.Count > 0)
            record[key] = new JsonArray([.. entries.Select(write)]);
    }

    static JsonArray Numbers(int[] numbers) => [.. numbers.Select(number => JsonValue.Create(number))];
}
