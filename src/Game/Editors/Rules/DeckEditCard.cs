namespace Orvo.Editors;

/// <summary>
/// A card that the player owns, as a page describes it. What both editors' pages say alike is read here; each editor's reader adds the rest.
/// The values of a stack are those of one unit.
/// </summary>
sealed class DeckEditCard(CardFields fields)
{
    public const int HighestRarity = 4, AttributeMax = 10;

    public int Index { get; } = fields.Index;

    public string Serial { get; } = fields.Text("serial");

    public string Name { get; } = fields.Text("name");

    /// <summary>The path of the card's picture below <c>img/</c>; empty when it has none.</summary>
    public string Thumb { get; } = fields.Text("thumb");

    public required CardType CardTypeData { get; init; }

    public CardSize Size { get; } = GetCardSize(fields);

    public Side SideData { get; } = (Side)fields.Int("side");

    public long CardId { get; } = fields.Long("card_id");

    /// <summary>The person whom the card shows. Several cards may show the same one.</summary>
    public int CharacterId { get; } = fields.Int("character_id");

    public int Rarity { get; } = Math.Clamp(fields.Int("rare"), 0, HighestRarity);

    public int Lvl { get; } = fields.Int("lvl");

    public int EvoLvl { get; } = fields.Int("evo_lvl");

    public string EvolveText { get; } = fields.Text("evo_text");

    public int Cost { get; } = fields.Int("cost");

    public int Atk { get; } = fields.Int("atk");

    public int Def { get; } = fields.Int("def");

    /// <summary>What one unit is worth in a fight. 0 if the server doesn't tell.</summary>
    public double Strength { get; } = fields.Double("strength");

    public int Acc { get; } = fields.Int("acc");

    public int Eva { get; } = fields.Int("eva");

    public int Hp { get; } = fields.Int("hp");

    public string Action { get; } = fields.Text("action");

    public string AtkPtn { get; } = fields.Text("atk_ptn");

    public string ExAtkText { get; } = fields.Text("ex_atk_text");

    public string ExAtkPtnText { get; } = fields.Text("ex_atk_ptn_text");

    public RangeType Range { get; init; }

    public string RangeFull { get; } = fields.Text("range");

    public string RangeShort { get; } = fields.Text("range_short");

    /// <summary>What a vehicle still endures. It is a text, since a worn one may have "12/15".</summary>
    public string Durability { get; } = fields.Text("durability");

    public int StackHaveNum { get; } = Math.Max(0, fields.Int("have_num"));

    /// <summary>The units of a stack that fill one place of a grid.</summary>
    public int StackNumMax { get; } = fields.Int("num_max");

    public bool HasSkill { get; init; }

    public string SkillName { get; } = fields.Text("skill");

    public int SkillLvl { get; } = fields.Int("skill_lvl");

    public string SkillText { get; } = fields.Text("skill_text")
        .Replace("</flashnodisp><span class='colorEmphasis'></flashnodisp>", "<color=lime>")
        .Replace("</flashnodisp></span></flashnodisp>", "</color>")
        .Replace("&quot;", "\"");

    public string AbilityName { get; } = fields.Text("ability_name");

    public string AbilityText { get; } = fields.Text("ability_comment");

    public int AbilityId { get; } = fields.Int("ability_id");

    /// <summary>The ability's description, with gaps for the numbers of the level reached.</summary>
    public string AbilityDefaultText { get; } = fields.Text("ability_comment_default");

    /// <summary>The races that count for the ability.</summary>
    public Race AbilityRaceData { get; } = (Race)fields.Long("ability_race");

    /// <summary>The sums that each race of the ability needs, one for each of its levels. Empty for a card without an ability.</summary>
    public float[] AbilityThresholds { get; init; } = [];

    /// <summary>The strengths of the ability, one for each level.</summary>
    public float[] AbilityEffects { get; init; } = [];

    public int AbilityEffectStartTurn { get; } = fields.Int("ability_start_turn");

    public int AbilityEffectContinueTurn { get; } = fields.Int("ability_continue_turn");

    /// <summary>What the card adds to each of its races in a support deck.</summary>
    public float KindValue { get; } = fields.Float("kindvalue");

    public Race RaceData { get; init; }

    /// <summary>The numbers of the card's race icons, at most <see cref="AttributeMax"/>.</summary>
    public IReadOnlyList<int> RaceIcons { get; init; } = [];

    public BitFlag BitFlagData { get; set; }

    /// <summary>Why the card may not be placed in this deck; null if the server doesn't tell.</summary>
    public string? RestrictText { get; set; }

    public bool IsStack => CardTypeData == CardType.Stack;

    /// <summary>Whether the card can't be placed because it flies a vehicle. The vehicle itself may be placed.</summary>
    public bool IsAwayAsPilot => CheckBitFlag(BitFlag.Pilot) && CardTypeData != CardType.Vehicle;

    /// <summary>Whether something outside the grid keeps the card from being placed.</summary>
    public bool IsBarred => IsAwayAsPilot || (BitFlagData & (BitFlag.Support | BitFlag.PlacementRestrict | BitFlag.InDeck)) != 0;

    public bool IsAbilityCard() => AbilityName.Length > 0;

    public bool CheckBitFlag(BitFlag flag) => (BitFlagData & flag) == flag;

    public void SetBitFlag(BitFlag flag, bool isOn) => BitFlagData = isOn ? BitFlagData | flag : BitFlagData & ~flag;

    /// <summary>The columns and rows that the card covers.</summary>
    public (int Width, int Height) GetCardSizeXY() => (new Footprint(Size).Width, new Footprint(Size).Height);

    public static CardSize GetCardSize(CardFields fields) => Footprint.Of(fields.Int("x_size"), fields.Int("y_size")).Size;

    public static RangeType GetRangeType(string text) => text switch
    {
        "Short" => RangeType.Short,
        "Medium" => RangeType.Medium,
        "Long" => RangeType.Long,
        _ => RangeType.None,
    };
}
