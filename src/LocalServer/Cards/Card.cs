namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>A card of the game as the card table describes it. Stack values are for one unit.</summary>
sealed record Card(Table.Row Row)
{
    public long Id { get; } = Row.Long("id");

    public long Character { get; } = Row.Long("character");

    public CardKind Kind { get; } = Enum.Parse<CardKind>(Row["type"], ignoreCase: true);

    public Side Side { get; } = Enum.Parse<Side>(Row["side"]);

    /// <summary>The card's rarity, from 1 (Plain) to 5 (Legend).</summary>
    public int Rarity { get; } = Row.Int("rarity");

    public string[] Races { get; } = Row["races"].Split('+');

    public Race RaceBits { get; } = RacesIn(Row["races"]);

    public int Width { get; } = Row["size"][0] - '0';

    public int Depth { get; } = Row["size"][2] - '0';

    /// <summary>The number of places that the card covers.</summary>
    public int Cells => Width * Depth;

    /// <summary>The rows within the card's reach, 1 to 3.</summary>
    public int Range { get; } = Row["range"] switch { "Short" => 1, "Medium" => 2, _ => 3 };

    public int Cost { get; } = Row.Int("cost");

    public int Attack { get; } = Row.Int("atk");

    public int Defence { get; } = Row.Int("def");

    public int Accuracy { get; } = Row.Int("acc");

    public int Evasion { get; } = Row.Int("eva");

    public int Life { get; } = Row.Int("hp");

    /// <summary>How often the card attacks in a turn.</summary>
    public int Actions { get; } = Row.Int("action");

    public Weapon Weapon { get; } = Weapon.All[Row.Member<WEAPON_TYPE>("weapon")];

    public HitPattern Pattern { get; } = Array.Find(HitPattern.All, pattern => pattern.Name == Row["pattern"]) ?? throw Row.Wrong("pattern");

    public bool Floats { get; } = Row["motion"] == "float";

    public string[] Flags { get; } = Row["flags"].Split(' ');

    /// <summary>What the card adds to the abilities of a support deck.</summary>
    public double SupportValue => 0.5 + Rarity / 2.0;

    public bool IsSupport => Flags.Contains("support");

    /// <summary>Whether clients mark the card with a star. It changes nothing in a fight.</summary>
    public bool IsOfEvent => Flags.Contains("event");

    public bool IsMachine => Races.Contains("Robot") || (Kind == CardKind.Vehicle && !Races.Contains("Beast"));

    /// <summary>The path of the card's pictures below <c>img/</c>, without size and ending.</summary>
    public string Picture { get; } = $"card/chara/{Row["id"][..^1]}/{Row["id"]}";

    /// <summary>The most units of a stack in one place.</summary>
    public int MostUnits => 30 - 3 * Rarity;

    /// <summary>What the card costs in a deck. A stack's cost grows with its units.</summary>
    public int CostOf(int units) => Kind == CardKind.Stack ? Stacks.CalcStackCost(units) : Cost;

    /// <param name="names">The names of races, such as "Male+Kelvari".</param>
    public static Race RacesIn(string names) => Enum.Parse<Race>(names.Replace('+', ','));

    /// <summary>A value after levels (2 % each) and evolutions (10 % each).</summary>
    public static int Grown(int value, int level, int evolution) => (int)Math.Round(value * (1 + 0.02 * (level - 1) + 0.1 * evolution));

    public string Name(string language) => Row["name_" + language] is { Length: > 0 } name ? name : Row["name_en"];
}

enum CardKind
{
    Character = 1,
    Vehicle,
    Stack,
}
