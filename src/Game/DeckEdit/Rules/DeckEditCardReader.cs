namespace Orvo.DeckEdit;

using Orvo.Core;
using Orvo.Editors;
using Orvo.Engine;

/// <summary>Reads the cards of the deck editor's page: three counted lists, in which gaps are skipped.</summary>
static class DeckEditCardReader
{
    /// <summary>Far more than there can be: a count gone wrong must not hold the screen up.</summary>
    const int LongestList = 20_000, MostLevels = 100;

    static readonly (CardType Kind, string CountKey)[] Lists =
        [(CardType.Character, "chara_num"), (CardType.Stack, "stack_num"), (CardType.Vehicle, "vehicle_num")];

    static readonly (string Key, BitFlag Flag)[] Flags =
    [
        ("is_sp_rare", BitFlag.Special),
        ("is_in_support_deck", BitFlag.Support),
        ("is_pilot", BitFlag.Pilot),
        ("is_special", BitFlag.Event),
        ("is_leader", BitFlag.Leader),
        ("evo_is_perfect", BitFlag.PerfectEvolve),
        ("place_restrict", BitFlag.PlacementRestrict),
        ("is_support_card", BitFlag.SupportCard),
        ("is_support_turn", BitFlag.SupportTurn),
    ];

    public static DeckEditCardManager Read(Json page) => new(
        from list in Lists
        from index in Enumerable.Range(1, Math.Clamp(page[list.CountKey].ParseInt() ?? 0, 0, LongestList))
        let fields = new CardFields(page, list.Kind.ParamsName(), index)
        where fields.Text("serial").Length > 0
        select Parse(fields, list.Kind));

    static DeckEditCard Parse(CardFields fields, CardType kind)
    {
        var races = (Race)fields.Long("race");
        var ability = fields.Text("ability_name").Length > 0 ? ParseAbility(fields) : null;
        return new DeckEditCard(fields)
        {
            CardTypeData = kind,
            Range = DeckEditCard.GetRangeType(fields.Text("range")),
            HasSkill = fields.Int("skill_lvl") != 0,
            RaceData = races,
            RaceIcons = [.. races.RaceToIndexList().Take(DeckEditCard.AttributeMax)],
            Ability = ability,
            BitFlagData = Flags.Where(flag => fields[flag.Key].IsOn())
                .Aggregate(ability == null ? BitFlag.None : BitFlag.SupportAbility, static (all, flag) => all | flag.Flag),
        };
    }

    static CardAbility ParseAbility(CardFields fields)
    {
        var levels = Enumerable.Range(1, Math.Clamp(fields.Int("ability_thresholds_num"), 0, MostLevels));
        return new CardAbility(
            fields.Int("ability_id"),
            fields.Text("ability_comment_default"),
            (Race)fields.Long("ability_race"),
            [.. levels.Select(level => fields.Float($"ability_thresholds{level}"))],
            [.. levels.Select(level => fields.Float($"ability_effects{level}"))],
            fields.Int("ability_start_turn"),
            fields.Int("ability_continue_turn"));
    }
}
