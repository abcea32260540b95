/*
 * Puts the player's war into a chosen state and then opens the bridge on it. The route finds a
 * set-up by its label, Begin starts a new war, fills the energy and plays on to turn 3, and only
 * then does the set-up's change run on top. The changes work on the account's live war, so they
 * persist after the page is shown. Some set-ups also force the reply of a later call, so that the
 * screen meets an unusual answer.
 */
namespace Orvo.Server;

/// <summary>The demo page's set-ups. Each replaces the player's war with one in its third turn, changes something, and opens the bridge.</summary>
sealed class WarDemo(Call call)
{
    const string Path = "demo/warship";

    /// <summary>
    /// A label is both the link's text and the key of the look-up, which takes the first match, so
    /// labels must differ. An empty change leaves the third turn just as SkipTo made it.
    /// </summary>
    static readonly (string Label, Action<WarDemo> Change)[] SetUps =
    [
        ("Fresh war", demo => demo.Restart().IsScriptAnnounced = false),
        ("First turn", demo => demo.Restart()),
        ("Third turn", _ => { }),
        ("Ready to fire", demo => demo.ReadyToFire()),
        ("Shot ordered", demo => demo.ReadyToFire().IsShotOrdered = true),
        ("Cooling down", demo => demo.Emptied(ShipSystem.MainCannon).IsCoolingDown = true),
        ("Main cannon down", demo => demo.Ship.Sabotaged = ShipSystem.MainCannon),
        ("Sub cannon down", demo => demo.Ship.Sabotaged = ShipSystem.SubCannon),
        ("Shield down", demo => demo.Ship.Sabotaged = ShipSystem.Shield),
        ("Repair down", demo => demo.Ship.Sabotaged = ShipSystem.Hull),
        ("Heavy damage", demo => demo.Wreck()),
        ("Shield over-charge", demo => demo.OverCharge()),
        ("Shield full", demo => demo.Ship.Shield = WarRules.FullShield - demo.Ship[ShipSystem.Shield] * WarRules.ShieldPerCell),
        ("Repair over-charge", demo => demo.Emptied(ShipSystem.Hull).Hull = WarRules.FullHull - 100),
        ("Cells full", demo => demo.War.Cells = WarRules.MostCells),
        ("Nothing left to spend", demo => demo.War.Cells = demo.War.Turn.GainsLeft = 0),
        ("No gains left", demo => demo.War.Turn.GainsLeft = 0),
        ("No EP", demo => demo.Exhaust(crystals: Math.Max(demo.Account.Crystals, 50))),
        ("No EP, no crystals", demo => demo.Exhaust(crystals: 0)),
        ("Five capsules", demo => demo.Exhaust(demo.Account.Crystals).Capsules = 5),
        ("Level-up at the next gain", demo => demo.Account.Experience = Growth.ExperienceFor(demo.Account.Level) - 1),
        ("Empty hangar", demo => demo.CloseHangar()),
        ("Fighter out", demo => demo.Launch()),
        ("No boarding left", demo => demo.War.Turn.HasBoarded = true),
        ("No role", demo => demo.War.Role = WarRole.None),
        ("Long logs", demo => demo.SkipTo(7)),
        ("5 s left", demo => demo.Hurry()),
        ("Last turn", demo => demo.SkipTo(WarRules.Turns)),
        ("War won", demo => demo.End(WarOutcome.Won)),
        ("War lost", demo => demo.End(WarOutcome.Lost)),
        ("Next answer: code 300", demo => demo.ChangeInit(reply => reply["code"] = 300)),
        ("Next answer: no success", demo => demo.ChangeInit(reply => reply["is_success"] = false)),
        ("Next answer: another page", demo => demo.ChangeInit(reply => reply["jump_other"] = WarPages.Top)),
        ("Next answer: plain turn end", demo => demo.RefuseTurnEnd()),
        ("Next answer: no texts", demo => demo.ChangeInit(reply => reply.Remove("event_conf_list"))),
    ];

    /// <summary>
    /// Read once, so that the turns played back, the shortened clock and the forced reply all count
    /// from the same moment.
    /// </summary>
    readonly DateTimeOffset _now = call.Now;

    /// <summary>
    /// The labels hold spaces and commas, so they are escaped for the query.
    /// </summary>
    public static IEnumerable<DemoLink> Links => SetUps.Select(setUp => new DemoLink(setUp.Label, $"/{Path}?show={PageMessage.Escape(setUp.Label)}"));

    Account Account => call.Account;

    /// <summary>
    /// Looked up on each use, because Restart puts a new war into the account. A reference kept
    /// from before would change the old one. The same holds for Ship, which SkipTo replaces.
    /// </summary>
    War War => Account.War;

    WarShip Ship => War.Own;

    WarCommands Commands => new(War, Account.Name, Account.IsOfficer, _now);

    public static void Add(Routes routes) => routes.Page(Path, call =>
    {
        // Without a match, Array.Find gives the tuple's default, whose Change is null. An unknown
        // label thus leads back to the demo page before the war is touched.
        if (Array.Find(SetUps, setUp => setUp.Label == call["show"]).Change is not { } change)
            return Reply.GoTo("/demo");
        var demo = new WarDemo(call);
        demo.Begin();
        change(demo);
        return Page.Open(call, WarPages.Scene);
    });

    /// <summary>Begins a new war, without the encounter.</summary>
    War Restart()
    {
        // The new war follows from the present one. Marking its script as announced makes
        // WarCalls.Init answer with the state at once; "Fresh war" takes the mark back to get the
        // replay first.
        Account.War = War.After(War, call.World.Dice.Below(int.MaxValue));
        War.IsScriptAnnounced = true;
        return War;
    }

    void Begin()
    {
        Restart();
        // An earlier set-up may have taken the EP.
        call.Energy.Fill();
        SkipTo(3);
    }

    /// <summary>Plays on to a turn, so that there are logs, and then puts the own ship into the same state every time.</summary>
    void SkipTo(int turn)
    {
        var crews = new WarCrews(War, isPlayerOfficer: true);
        while (true)
        {
            // Dates each turn back by the turns still to come: two before the target it began two
            // turn lengths ago, and the target itself begins now. The loop ends only when the
            // numbers are equal, so the target must not lie before the present turn.
            var began = _now - (turn - War.Turn.Number) * WarRules.TurnLength;
            crews.BeginTurn(began);
            crews.FinishTurn(began);
            // Leaves before the turn is resolved, so that the target turn is still open for the
            // player, with the crews' work done.
            if (War.Turn.Number == turn)
                break;
            // Both hulls are refilled before each resolution, so damage does not add up over the
            // turns played. The enemy's cannon is capped as well: a charge of 150 becomes 120, one
            // of 90 stays.
            Ship.Hull = WarRules.FullHull;
            War.Enemy.Hull = WarRules.FullHull;
            War.Enemy[ShipSystem.MainCannon] = Math.Min(War.Enemy[ShipSystem.MainCannon], 120);
            TurnResolution.Resolve(War);
        }
        War.Cells = 80;
        // A new ship also drops the flags that the played turns left on the old one. The score
        // depends on the enemy's, so the player leads by 600 however the turns went.
        War.Own = new WarShip
        {
            Hull = 8240,
            Shield = 3100,
            Score = War.Enemy.Score + 600,
            Charges = new() { [ShipSystem.MainCannon] = 60, [ShipSystem.SubCannon] = 40, [ShipSystem.Shield] = 20, [ShipSystem.Fighters] = 20 },
        };
    }

    /// <summary>
    /// Gives the ship back, so that a set-up can go on and order the shot in the same expression.
    /// </summary>
    WarShip ReadyToFire()
    {
        War.Order = ShipSystem.MainCannon;
        Ship[ShipSystem.MainCannon] = 160;
        return Ship;
    }

    void OverCharge()
    {
        Ship.Shield = WarRules.FirstShield;
        Ship[ShipSystem.Shield] = 70;
    }

    WarShip Emptied(ShipSystem system)
    {
        Ship[system] = 0;
        return Ship;
    }

    void Wreck()
    {
        Ship.Hull = 900;
        Ship.Shield = 0;
        Ship.IsShieldBroken = true;
        War.Enemy.Hull = 2600;
        War.Enemy.Sabotaged = ShipSystem.SubCannon;
    }

    /// <summary>
    /// Takes all energy and sets the crystals outright. "No EP" passes at least 50: a player with
    /// 20 gets 50, one with 300 keeps them.
    /// </summary>
    War Exhaust(int crystals)
    {
        call.Energy.Change(-call.Energy.Value);
        Account.Crystals = crystals;
        return War;
    }

    void CloseHangar()
    {
        War.IsHangarClosed = true;
        Emptied(ShipSystem.Fighters);
    }

    /// <summary>
    /// Asks the hangar's places in order and stops at the first that yields a sortie. If none does,
    /// Launch is given null.
    /// </summary>
    void Launch() => Commands.Launch(Hangar.Of(call).Select(place => Hangar.SortieOf(call, place.Row)).FirstOrDefault(sortie => sortie != null));

    void Hurry() => War.Turn.EndsAt = _now + TimeSpan.FromSeconds(5);

    /// <summary>Ends the war. The bridge finds none then, and leads to the page of the result.</summary>
    void End(WarOutcome outcome)
    {
        // Must come first: it replaces the own ship, and would undo a hull set to zero before it.
        SkipTo(6);
        var (winner, loser) = outcome == WarOutcome.Won ? (WarSide.Own, War.Enemy) : (WarSide.Enemy, Ship);
        // Tops up the winner's hits in the log to a full hull, so that the log agrees with the
        // wreck. Hits of 3000 add an event of FullHull less 3000; a sum that already reaches
        // FullHull adds none.
        int missing = WarRules.FullHull - War.Total(winner, WarWords.Hits).Sum;
        if (missing > 0)
            War.CombatLog.Add(new CombatEvent(War.Turn.Number, winner, new WarNote(WarWords.ShotHit, missing)));
        loser.Hull = 0;
        War.Outcome = outcome;
    }

    /// <summary>
    /// Nothing is changed yet: the change runs on the body when the call is answered. It edits the
    /// parsed JSON, so the rest of the reply keeps the war's real state.
    /// </summary>
    void ChangeInit(Action<JsonObject> change) => call.Force(WarCalls.Api + "init", new ForcedReply
    {
        Change = body =>
        {
            var reply = JsonNode.Parse(body)!.AsObject();
            change(reply);
            return Reply.Json(reply).Body;
        },
    });

    void RefuseTurnEnd()
    {
        // The clock is shortened first, because the body is written here and now and has to carry
        // the new rest time. Writing it also clears the war's news flag.
        Hurry();
        call.Force(WarCalls.Api + "turn_end", new ForcedReply { Body = Reply.Json(new WarReply(call, Commands, _now).State([])).Body });
    }
}
