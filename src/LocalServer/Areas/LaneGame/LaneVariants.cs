/*
 * Holds practice games as edits to the usual set-up. LaneSetup.Of builds that set-up in full,
 * looks the variant up by name through Find, and lets its Change overwrite values in place as the
 * last step. Changes therefore rely on sections such as Stage, Player and Enemy being there
 * already. Most go through Set, with Sides and CardsOf to reach the decks.
 */
namespace Orvo.Server;

/// <summary>The practice games of the demo page and the gallery.</summary>
static class LaneVariants
{
    /// <summary>Every weapon that the lane game knows. By their last digits they are so mixed that guns soon meet blades.</summary>
    static readonly int[] Weapons =
    [
        .. Weapon.All.Values.Select(weapon => weapon.Lane).Where(lane => lane > 0).Distinct().OrderBy(lane => lane % 10).ThenBy(lane => lane),
        LaneDeck.Lasers, LaneDeck.Missiles,
    ];

    /// <summary>Nine fighters for the nine patterns; then a healer, a repairer, a machine for it, and three stacks.</summary>
    static readonly long[] Patterned = [1019, 1017, 1068, 1086, 1064, 1001, 1062, 1101, 1060, 1013310220, 1093, 1041, 3003, 3007, 3012];

    /// <summary>
    /// Must stay below Weapons and Patterned: static fields are initialised in the order of the
    /// text, and Armed reads Weapons while this array is being built.
    /// </summary>
    public static readonly LaneVariant[] All =
    [
        new("weapons", "Every weapon", (setup, _) =>
        {
            Endless(setup, interval: 2);
            foreach (var side in Sides(setup))
            {
                Set(side, ("ShouldShuffleDeck", false), ("AccuracyRateMax", 55));
                // Pairs cards and weapons by place, which is why the deck isn't shuffled. Armed
                // gives one card for each weapon in the same order; with fewer cards, the last
                // weapons would be left out.
                foreach (var (card, weapon) in CardsOf(side).Zip(Weapons))
                    Set(card, ("WeaponType", weapon), ("Atk", 700), ("Def", 1600), ("AtkTime", 1), ("Cost", 2), ("Skill", null));
            }
        }) { Own = Armed(blade: 1011, gun: 1060, vehicle: 2001), Enemy = Armed(blade: 1017, gun: 1062, vehicle: 2011) },
        new("patterns", "Patterns, healers, stacks, skills", (setup, _) =>
        {
            Endless(setup, interval: 2);
            // The index is taken inside each side, so both number their first nine cards from 0 to
            // 8. Later cards keep their own pattern and cost.
            foreach (var (i, card) in Sides(setup).SelectMany(side => CardsOf(side).Take(9).Index()))
                Set(card, ("AtkAreaType", i), ("Cost", 2), ("UseEffectLine", true));
        }) { Own = Patterned, Enemy = Patterned },
        new("crowd", "Full board", (setup, _) =>
        {
            Endless(setup, interval: 0.3);
            Set(setup["Stage"]!, ("TurnIntervalTime", 1));
            // Cards that cost nothing and hardly fall pile up until the lanes are full.
            foreach (var card in Sides(setup).SelectMany(CardsOf))
                Set(card, ("Def", 60_000), ("AtkTime", 1), ("Cost", 0));
        }) { Own = Patterned, Enemy = Patterned },
        new("drops", "Every drop, low limits", (setup, _) =>
        {
            Set(setup["Container"]!, ("LimitGold", 1), ("LimitSilver", 2), ("LimitBronze", 2));
            // The usual Drop runs from 30 to 70 by rarity, with gold, silver and bronze at 1, 3
            // and 6; here each rarity has 100 and equal shares.
            for (int rarity = 1; rarity <= 5; rarity++)
                Set(setup["Container"]![$"Prob{rarity}"]!, ("Drop", 100), ("Gold", 1), ("Silver", 1), ("Bronze", 1));
            Set(setup["Player"]!, ("UseAutoMode", true), ("IntervalTime", 1.5), ("CostIncrement", 4));
            Set(setup["Enemy"]!, ("InitialIntervalTime", 2), ("IntervalTime", 1.5), ("DefaultLife", 4000), ("Life", 4000));
            foreach (var card in CardsOf(setup["Enemy"]!))
                Set(card, ("Def", 1), ("Atk", 1));
        }),
        new("late", "35 seconds left", (setup, _) => Set(setup["Stage"]!, ("Time", 35))),
        new("win", "Quick win", (setup, _) =>
        {
            // This also lowers the earliest win that LaneReport.Read accepts for such a set-up: 4
            // * 0.5 = 2 seconds instead of 4 * 3 = 12.
            Set(setup["Stage"]!, ("TurnIntervalTime", 0.5));
            Set(setup["Player"]!, ("UseAutoMode", true), ("IntervalTime", 0.5));
            Set(setup["Enemy"]!, ("Life", 100));
        }) { Enemy = [] },
        new("loss", "Quick loss", (setup, _) =>
        {
            Set(setup["Stage"]!, ("TurnIntervalTime", 0.5));
            // DefaultLife stays as it was, since LaneReport.Read holds the reported full life
            // against it.
            Set(setup["Player"]!, ("Life", 100));
            Set(setup["Enemy"]!, ("InitialIntervalTime", 0.5), ("IntervalTime", 1));
        }),
        new("draw", "Quick draw", (setup, _) => Array.ForEach(Sides(setup), side => Set(side, ("Life", 0)))),
        new("scenario", "A scenario for each lane", (setup, _) => Set(setup["EnemyScenario"]!, ("Enable", true), ("IsSeparateLane", true), ("ScenarioDataArray",
            new JsonArray([.. Enumerable.Range(0, 4).SelectMany(lane => new[]
            {
                LaneSetup.ScenarioEntry(2 + 3 * lane, lane, lane),
                LaneSetup.ScenarioEntry(14 + 3 * lane, lane, 4 + lane),
                LaneSetup.ScenarioEntry(28, lane, card: null),
            })])))) { Enemy = [1090, 1063, 1045, 1055, 1103, 3018, 1011, 1068] },
        new("intelligence1", "Intelligence 1", (setup, _) => Set(setup["Enemy"]!, ("Intelligence", 1))),
        new("intelligence2", "Intelligence 2", (setup, _) => Set(setup["Enemy"]!, ("Intelligence", 2))),
        new("hold", "Fast-forward while held", (setup, _) => Set(setup, ("UseToggleWhenFastForwarding", false))),
        new("elapsed", "Elapsed time", (setup, _) => Set(setup["Stage"]!, ("ShowStageElapsedTime", true))),
        new("black", "Black pause", (setup, _) => Set(setup, ("BlackOutOnPause", true))),
        new("address", "Background by address", (setup, call) =>
            Set(setup["Background"]!, ("ForceDownload", true), ("Path", $"{call.Base}img/{PictureNames.Background(11)}"))),
        new("missing", "Missing pictures", (setup, call) =>
        {
            Set(setup["Background"]!, ("Planet", 9), ("Path", $"{call.Base}img/nothing.png"));
            // Takes places 0, 2, 4 and so on of each side, so that changed cards stand among
            // unchanged ones.
            foreach (var card in Sides(setup).SelectMany(side => CardsOf(side).Where((_, i) => i % 2 == 0)))
                Set(card, ("TexturePath", "img/card/chara/0/0_m.png"));
        }),
        new("dear", "A card too dear for the enemy", (setup, _) =>
        {
            Set(setup["Enemy"]!, ("ShouldShuffleDeck", false));
            // The enemy can pay 20 at most, so this card can't be played. Without shuffling it
            // stays at the front of the deck.
            Set(CardsOf(setup["Enemy"]!).First(), ("Cost", 99));
        }),
    ];

    /// <summary>
    /// Compares names exactly. Null means that the usual set-up is left as it is.
    /// </summary>
    public static LaneVariant? Find(string name) => Array.Find(All, variant => variant.Name == name);

    /// <summary>
    /// Gives one card id for each weapon, in the order of Weapons. The vehicle test comes first,
    /// and needs all numbers of blades and guns to lie below Lasers.
    /// </summary>
    static long[] Armed(long blade, long gun, long vehicle) =>
    [
        .. Weapons.Select(weapon => weapon >= LaneDeck.Lasers ? vehicle
            : IsBlade(weapon) ? blade
            : gun),
    ];

    /// <summary>
    /// Weapons keeps bare numbers, so the kind is looked up again. A number that a blade shares
    /// with a gun counts as a blade.
    /// </summary>
    static bool IsBlade(int lane) => Weapon.All.Values.Any(weapon => weapon.IsBlade && weapon.Lane == lane);

    /// <summary>
    /// These are the nodes of the set-up itself, not copies: what is set on them reaches the
    /// client.
    /// </summary>
    static JsonNode[] Sides(JsonObject setup) => [setup["Player"]!, setup["Enemy"]!];

    /// <summary>
    /// Reads the array lazily. Callers may change the cards while they loop, but must not add or
    /// remove any.
    /// </summary>
    static IEnumerable<JsonNode> CardsOf(JsonNode side) => side["CardsArray"]!.AsArray().OfType<JsonNode>();

    /// <summary>Makes a long game: both sides play by themselves, and have life enough to show all their cards.</summary>
    static void Endless(JsonObject setup, double interval)
    {
        Set(setup["Player"]!, ("UseAutoMode", true));
        Set(setup["Enemy"]!, ("InitialIntervalTime", 2));
        // Both life values rise together, so that the sides start unhurt. MaxTime is untouched and
        // still ends the game.
        foreach (var side in Sides(setup))
            Set(side, ("DefaultLife", 20_000), ("Life", 20_000), ("IntervalTime", interval));
    }

    /// <summary>Changes values of a set-up. A key that is there already keeps its place, on which the client's binding depends.</summary>
    static void Set(JsonNode record, params ReadOnlySpan<(string Key, JsonNode? Value)> values)
    {
        // A new key, such as UseAutoMode, goes to the end; a null value keeps its key. A node can
        // have only one parent, so a value already placed in one record can't be set in another.
        foreach (var (key, value) in values)
            record[key] = value;
    }
}
