/*
 * Flattens a WarScript into the JSON object that the client plays. Write puts general settings and
 * texts into _variable first, then both ships under keys that begin with their side's number, then
 * the steps as turn1_, turn2_ and so on; picture addresses go into _image. Words picks a sentence
 * for each step, and Tell fills in its number.
 */
namespace Orvo.Server;

/// <summary>Writes a war script as the client reads it: flat keys, in the caller's language.</summary>
sealed class WarScriptWriter(Call call)
{
    const string Music = "bg_korrindel";
    const int SecondsOfAStep = 2;

    /// <summary>
    /// Both become part of the object that Write returns. A JSON node can have only one parent, so
    /// a writer is good for a single call of Write.
    /// </summary>
    readonly JsonObject _variable = [], _image = [];

    /// <param name="back">The page at which a replay without the bridge ends.</param>
    public JsonObject Write(WarScript script, string back)
    {
        _variable["music_file"] = Music;
        _variable["wait_for_next_turn_time"] = SecondsOfAStep;
        _variable["callback_jump"] = call.Link(back);
        // Setting a key replaces what is there: a text named like one of the three keys above
        // would win over it, and would lose to a ship or step key written later.
        foreach (var (key, text) in call.Texts("WarshipReplay"))
            _variable[key] = text;
        WriteShip(WarSide.Own, script.Own);
        WriteShip(WarSide.Enemy, script.Enemy);
        foreach (var (index, step) in script.Steps.Index())
            WriteStep($"turn{index + 1}_", step, Tell(script, step));
        return new JsonObject { ["code"] = 200, ["variable"] = _variable, ["image"] = _image };
    }

    /// <summary>
    /// The client gets these names as they stand, "deffence" included, so their spelling must not
    /// change. An idle step has no name, and its effect key is left out.
    /// </summary>
    static string? NameOf(StepEffect effect) => effect switch
    {
        StepEffect.Charge => "power_up",
        StepEffect.Repair => "recover",
        StepEffect.Shield => "shield",
        StepEffect.Board => "attack_near",
        StepEffect.Boarded => "deffence_near",
        StepEffect.Launch => "attack_vehicle",
        StepEffect.Dogfight => "attack_vehicle_dogfight",
        StepEffect.DogfightLoss => "deffence_vehicle_dogfight",
        StepEffect.Flak => "deffence_vehicle",
        StepEffect.Run => "attack_approach_vehicle",
        StepEffect.RunHit => "deffence_approach_vehicle",
        StepEffect.Salvo => "attack_main",
        StepEffect.SalvoHit => "deffence_main",
        _ => null,
    };

    /// <summary>Turns the main cannon's charge into per cent. The gauge would take the second hundred for a new beginning.</summary>
    static int? MainGauge(int? charge) => charge * 100 / WarRules.Capacity(ShipSystem.MainCannon);

    /// <summary>
    /// Each call has to make a new array, since the main muzzle and the first sub muzzle are both
    /// written under two keys and a node cannot hang in two places.
    /// </summary>
    static JsonArray Position((double X, double Y) place) => [place.X, place.Y, 0];

    void WriteShip(WarSide side, ScriptShip ship)
    {
        string prefix = $"p{(int)side}_";
        _variable[prefix + "warship_number"] = ship.Number;
        _variable[prefix + "warship_name"] = call.Say(ship.Name);
        _variable[prefix + "warship_name_header_text"] = call.Say(ship.Name);
        // A main charge of 60 out of 200 is written as 30. The sub cannon holds 100, so its charge
        // already is its percentage.
        _variable[prefix + "param_main"] = MainGauge(ship.Main);
        _variable[prefix + "param_sub"] = ship.Sub;
        _variable[prefix + "param_shield"] = ship.Shield;
        _variable[prefix + "param_hp"] = ship.Hull;
        _image[prefix + "ship"] = call.Base + WarPictures.Ship(ship.Number);

        var guns = ShipGuns.Of(ship.Number);
        _variable[prefix + "tl0_pos"] = Position(guns.Main);
        _variable[prefix + "tlcg_pos"] = Position(guns.Main);
        // The first sub muzzle is written here and again as number 0 in the loop, so a ship needs
        // at least one.
        _variable[prefix + "lcg_pos"] = Position(guns.Sub[0]);
        foreach (var (index, gun) in guns.Sub.Index())
            _variable[$"{prefix}lc{index}_pos"] = Position(gun);

        foreach (var (index, fighter) in ship.Fighters.Index())
        {
            // The same index is written bare in this key, but in square brackets in the picture's
            // key below.
            _variable[$"{prefix}vehicle{index}_is_cl"] = fighter.IsCloaked ? "1" : "0";
            _image[$"{prefix}vehicle[{index}]"] = call.Base + WarPictures.Fighter(fighter.Card);
        }
    }

    void WriteStep(string prefix, WarStep step, string text)
    {
        Put("player", (int)step.Side);
        Put("effect", NameOf(step.Effect));
        Put("text", text);
        // A salvo's own charge of 0 gives way to the word "fire". Otherwise a charge of 180
        // becomes 90, and a step without one gets no key.
        Put("param_main", step.Effect == StepEffect.Salvo ? "fire" : (JsonNode?)MainGauge(step.Main));
        Put("param_sub", step.IsDown ? "down" : (JsonNode?)step.Sub);
        // Only a hit that drained the shield to 0 is a break. When the shield took no damage its
        // value is null, and the key is left out.
        Put("param_shield", step is { IsShielded: true, Shield: 0 } ? "shield_break" : (JsonNode?)step.Shield);
        Put("param_hp", step.Hull == 0 ? "ship_break" : (JsonNode?)step.Hull);
        Put("effect_size_shield", step.IsShielded ? 1 : null);
        Put("effect_size_explosion", step.Explosion);
        // Craft counts pods when boarding and fighters in other steps, so the effect decides the
        // key.
        Put(step.Effect == StepEffect.Board ? "effect_pod_num" : "effect_vehicle_num", step.Craft);

        // The client asks whether a key is there, so what doesn't apply is left out.
        void Put(string key, JsonNode? value)
        {
            if (value != null)
                _variable[prefix + key] = value;
        }
    }

    string Tell(WarScript script, WarStep step)
    {
        // The client takes a script of one step for the encounter, so the text has to do the same.
        // Scripts from WarScriptBuilder have at least two steps unless they come from Encounter.
        if (script.Steps.Count == 1)
            return call.Say("Enemy in sight: {0}. All hands to stations!").Replace("{0}", call.Say(script.Enemy.Name));
        return Words(step).Replace("{0}", Page.Amount(call, step.Amount));
    }

    /// <summary>
    /// The first arm that fits wins, so the order matters. A hit that empties both shield and hull
    /// is told as the ship's end, and one that breaks the shield and goes on into the hull as the
    /// shield's collapse. The arms for a sub cannon that is down and for an amount of 0 must stay
    /// above the general ones of the same effect.
    /// </summary>
    string Words(WarStep step) => step switch
    {
        { Hull: 0 } => call.Say("{0} damage. The ship breaks apart!"),
        { IsShielded: true, Shield: 0 } => call.Say("{0} damage. The shield collapses!"),
        { IsShielded: true } => call.Say("The shield holds and takes {0} damage."),
        { Effect: StepEffect.Charge, Main: null } => call.Say("The sub cannon is charged to {0}."),
        { Effect: StepEffect.Charge } => call.Say("The cannon is charged to {0}."),
        { Effect: StepEffect.Repair } => call.Say("Repair crews restore {0} hull."),
        { Effect: StepEffect.Shield } => call.Say("The shield grows by {0}."),
        { Effect: StepEffect.Board } => call.Say("Boarding pods away: {0}!"),
        { Effect: StepEffect.Boarded } => call.Say("Boarders on deck! {0} damage to the hull."),
        { Effect: StepEffect.Launch } => call.Say("Fighters launched: {0}!"),
        { Effect: StepEffect.Dogfight } => call.Say("The fighters open fire."),
        { Effect: StepEffect.DogfightLoss } => call.Say("A fighter is shot down."),
        { Effect: StepEffect.Flak, IsDown: true } => call.Say("The sub cannon is down and cannot fire."),
        { Effect: StepEffect.Flak } => call.Say("The sub cannon fires at the fighters."),
        { Effect: StepEffect.Run, Amount: 0 } => call.Say("The last fighter is lost."),
        { Effect: StepEffect.Run } => call.Say("Fighters on their attack run: {0}!"),
        { Effect: StepEffect.RunHit, Amount: 0 } => call.Say("No fighter got through."),
        { Effect: StepEffect.RunHit or StepEffect.SalvoHit } => call.Say("Direct hit! {0} damage to the hull."),
        { Effect: StepEffect.Salvo } => call.Say("Cannon, fire!"),
        _ => call.Say("The ship holds its course."),
    };
}
