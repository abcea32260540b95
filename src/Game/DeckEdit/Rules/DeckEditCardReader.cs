/*
 * Builds the deck editor's cards from the numbered fields of the page. Read goes through
 * characters, stacks and vehicles in that order, and hands each number that has a serial to Parse.
 * Parse works out the races, levels and flags, the last through the Flags table and
 * GetBitFlagByKey.
 */
namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>Reads the cards of the deck editor's page: three counted lists, in which gaps are skipped.</summary>
static class DeckEditCardReader
{
    /// <summary>The most levels that are read of an ability: their count may be wrong.</summary>
    const int MostLevels = 100;

    /// <summary>
    /// Keys and flags don't always match by name: "is_special" sets Event, while "is_sp_rare" sets
    /// Special. SupportAbility has no key here, since Parse derives it from the ability's name.
    /// </summary>
    static readonly Dictionary<string, BitFlag> Flags = new()
    {
        ["is_sp_rare"] = BitFlag.Special,
        ["is_in_support_deck"] = BitFlag.Support,
        ["is_pilot"] = BitFlag.Pilot,
        ["is_special"] = BitFlag.Event,
        ["is_leader"] = BitFlag.Leader,
        ["evo_is_perfect"] = BitFlag.PerfectEvolve,
        ["place_restrict"] = BitFlag.PlacementRestrict,
        ["is_support_card"] = BitFlag.SupportCard,
        ["is_support_turn"] = BitFlag.SupportTurn,
    };

    public static DeckEditCardManager Read(DeckEditParams page)
    {
        return new([.. List(CardType.Character, page.CharacterNum), .. List(CardType.Stack, page.StackNum), .. List(CardType.Vehicle, page.VehicleNum)]);

        // The clamp turns a negative count into an empty list, where Enumerable.Range would throw.
        IEnumerable<DeckEditCard> List(CardType kind, int count) =>
            from index in Enumerable.Range(1, Math.Clamp(count, 0, CardFields.LongestList))
            let fields = new CardFields(page.VariableDic, kind.ParamsName(), index)
            where fields.Text("serial").Length > 0
            select Parse(fields, kind);
    }

    static DeckEditCard Parse(CardFields fields, CardType kind)
    {
        var races = (Race)fields.Long("race");
        bool hasAbility = fields.Text("ability_name").Length > 0;
        // Without an ability name no level is read, whatever the count says. Thresholds and
        // effects both run over these levels, so they have equal lengths and share the index level
        // - 1.
        var levels = Enumerable.Range(1, hasAbility ? Math.Clamp(fields.Int("ability_thresholds_num"), 0, MostLevels) : 0);
        return new DeckEditCard(fields)
        {
            CardTypeData = kind,
            Range = DeckEditCard.GetRangeType(fields.Text("range")),
            HasSkill = fields.Int("skill_lvl") != 0,
            RaceData = races,
            RaceIcons = [.. races.RaceToIndexList().Take(DeckEditCard.AttributeMax)],
            AbilityThresholds = [.. levels.Select(level => fields.Float($"ability_thresholds{level}"))],
            AbilityEffects = [.. levels.Select(level => fields.Float($"ability_effects{level}"))],
            BitFlagData = Flags.Keys.Aggregate(hasAbility ? BitFlag.SupportAbility : BitFlag.None, (all, key) => all | GetBitFlagByKey(fields, key)),
        };
    }

    static BitFlag GetBitFlagByKey(CardFields fields, string key) => fields[key].IsOneOrTrue() ? Flags[key] : BitFlag.None;
}
