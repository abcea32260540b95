namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>Reads the cards of the formation editor's page: three lists that end at their first gap. A card's own values decide its kind.</summary>
static class FormationCardReader
{
    static readonly string[] Lists = ["card", "vehicle", "stack"];

    /// <summary>The flags that any text switches on, "0" too, unless it is empty.</summary>
    static readonly (string Key, BitFlag Flag)[] Flags =
    [
        ("is_in_support_deck", BitFlag.Support),
        ("is_pilot", BitFlag.Pilot),
        ("is_special", BitFlag.Event),
        ("evo_is_perfect", BitFlag.PerfectEvolve),
    ];

    public static DeckEditCardManager LoadCardData(Json page) => new(
        from list in Lists
        from fields in Enumerable.Range(1, CardFields.LongestList).Select(index => new CardFields(page, list, index))
            .TakeWhile(static fields => fields["serial"].Exists)
        select Parse(fields));

    static DeckEditCard Parse(CardFields fields) => new(fields)
    {
        CardTypeData = fields.Int("have_num") != 0 ? CardType.Stack
            : fields["durability"].Exists ? CardType.Vehicle
            : CardType.Character,
        Range = fields.Text("range_short") switch { "S" => RangeType.Short, "M" => RangeType.Medium, "L" => RangeType.Long, _ => RangeType.None },
        HasSkill = fields["skill"].Exists,
        RaceIcons =
        [
            .. Enumerable.Range(1, Math.Clamp(fields.Int("attribute_num"), 0, DeckEditCard.AttributeMax))
                .Select(number => fields[$"attribute{number}"].ParseInt()).OfType<int>(),
        ],
        BitFlagData = Flags.Where(flag => fields.Text(flag.Key).Length > 0)
            .Aggregate(fields.Text("is_leader") == "1" ? BitFlag.Leader : BitFlag.None, static (all, flag) => all | flag.Flag),
    };
}
