namespace Orvo.Server;

/// <summary>
/// The reply from which the client builds a game. It binds the keys in their order: stage and log come before the sides, whose
/// lives are logged, and there must be neither <c>code</c> nor <c>message</c>.
/// </summary>
static class LaneSetup
{
    public const int Lines = 5;

    public const int Lanes = 4;

    public const int Seconds = 180, OwnLife = 2000;

    /// <summary>The most that each side can pay at once. A dearer card could never be played.</summary>
    const int MostOwnCost = 10, MostEnemyCost = 20;

    /// <summary>
    /// The seconds between two cards of auto play. By hand, cards follow each other as fast as they can be paid, so that the dearest opponent needs a player.
    /// </summary>
    const int AutoInterval = 4;

    const int FirstOwnUid = 1, FirstEnemyUid = 101;

    public static JsonObject Of(LaneMatch match, Call call)
    {
        var opponent = LaneOpponent.Named(call.World, match.Opponent);
        var own = new LaneDeck(call, match.Own, FirstOwnUid, opponent.Site);
        var enemy = new LaneDeck(call, match.Enemy, FirstEnemyUid, opponent.Site);
        var setup = new JsonObject
        {
            ["Security"] = new JsonObject { ["Hash"] = match.Hash },
            ["Urls"] = new JsonObject { ["Result"] = call.Link(LanePages.Result) },
            ["Messages"] = new JsonObject { ["PlayerName"] = call.Account.Name, ["EnemyName"] = opponent.Name },
            ["Sound"] = new JsonObject { ["BGM"] = "bg_korrindel" },
            ["Background"] = new JsonObject { ["Planet"] = opponent.Site },
            ["Stage"] = new JsonObject
            {
                ["TurnIntervalTime"] = 3,
                ["BattleIntervalTime"] = 1,
                ["TimeDwell"] = 1,
                ["MaxTime"] = Seconds,
                ["Time"] = Seconds,
                ["ShowContainer"] = true,
                ["ShowStageElapsedTime"] = false,
            },
            ["PlayLog"] = new JsonObject { ["Enable"] = true, ["Level"] = 5, ["Length"] = 2048, ["Span"] = 5 },
            ["ResumePlay"] = new JsonObject
            {
                ["Enable"] = true,
                ["ReflectEnable"] = true,
                ["SerialValidityEnable"] = true,
                ["Ver"] = 1,
                ["SCVer"] = 1,
                ["Nuuska"] = match.SnapshotKey,
            },
            ["Container"] = Containers(),
            ["EnemyScenario"] = Scenario(opponent, match.Enemy),
            ["Player"] = Character(own.Write(enemy, MostOwnCost), call.Account.Side, OwnLife, MostOwnCost, AutoInterval, strength: 100),
            ["Enemy"] = Character(enemy.Write(own, MostEnemyCost), opponent.Side, opponent.Life, MostEnemyCost, opponent.Interval, opponent.Strength),
            ["ScaleFastForwarding"] = 3, // a hand can still follow
            ["UseToggleWhenFastForwarding"] = true, // as on the maps: a button that works only while it is held looks broken
        };
        setup["Player"]!["HandsMax"] = 5;
        setup["Player"]!["Intelligence"] = 1; // auto play spreads its cards over the lanes
        setup["Enemy"]!["InitialIntervalTime"] = opponent.FirstPut;
        LaneVariants.Find(match.Variant)?.Change(setup, call);
        return setup;
    }

    /// <param name="card">The place of the card in the enemy's deck; null for a pause.</param>
    public static JsonObject ScenarioEntry(double seconds, int lane, int? card) => new()
    {
        ["Time"] = (int)Math.Round(seconds * 10), // in tenths of a second
        ["Lane"] = lane,
        ["Serial"] = card + 1 ?? 0,
        ["Uid"] = FirstEnemyUid + card ?? 0,
    };

    static JsonObject Character(JsonArray cards, Side side, int life, int cost, double interval, int strength) => new()
    {
        ["CardsArray"] = cards,
        ["ShouldShuffleDeck"] = true,
        ["FactionSide"] = (int)side,
        ["FactionSideEffect"] = 10,
        ["FactionSideEffectParameter"] = new JsonArray("Atk"),
        ["DefaultLife"] = life,
        ["Life"] = life,
        ["CostMax"] = cost,
        ["CostIncrement"] = 1.5,
        ["CardMaxPerRow"] = 3,
        ["AccuracyRateMax"] = 95,
        ["AccuracyRateMin"] = 30,

        // In percent, by range: the further a card reaches, the weaker it strikes.
        ["AttackCoefficients"] = new JsonObject { ["1"] = strength, ["2"] = strength * 8 / 10, ["3"] = strength * 7 / 10 },
        ["SpecialCoefficients"] = new JsonObject { ["Sweep"] = 50, ["Pierce"] = 50, ["SemiCircle"] = 50, ["Sniper"] = 50, ["All"] = 20 },
        ["RecoveryCoefficients"] = new JsonObject { ["Heal"] = 50, ["Repair"] = 50 },
        ["LifeAttackCoefficients"] = new JsonArray(200, 300, 400, 500, 600),
        ["IntervalTime"] = interval,
        ["Intelligence"] = 0,
    };

    static JsonObject Containers()
    {
        var containers = new JsonObject { ["LimitGold"] = 1, ["LimitSilver"] = 3, ["LimitBronze"] = 5 };
        for (int rarity = 1; rarity <= 5; rarity++)
            containers[$"Prob{rarity}"] = new JsonObject { ["Rarity"] = rarity, ["Drop"] = 20 + 10 * rarity, ["Gold"] = 1, ["Silver"] = 3, ["Bronze"] = 6 };
        return containers;
    }

    /// <summary>
    /// The order in which the enemy plays: one sequence for all lanes, until cards and lanes begin anew together. A pause at its end keeps
    /// the beat.
    /// </summary>
    static JsonObject Scenario(LaneOpponent opponent, List<LaneCard> deck)
    {
        int[] lanes = opponent.Lanes;
        var entries = new JsonArray();
        if (lanes.Length > 0 && deck.Count > 0)
        {
            int played = 0;
            do
            {
                entries.Add(ScenarioEntry(opponent.FirstPut + played * opponent.Interval, lanes[played % lanes.Length], card: played % deck.Count));
                played++;
            }
            while (played % lanes.Length != 0 || played % deck.Count != 0);
            entries.Add(ScenarioEntry(played * opponent.Interval, lane: 0, card: null));
        }
        return new JsonObject { ["Enable"] = entries.Count > 0, ["IsSeparateLane"] = false, ["IsCommitmentGoal"] = true, ["ScenarioDataArray"] = entries };
    }
}
