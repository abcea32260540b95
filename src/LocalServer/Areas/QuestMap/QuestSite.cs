namespace Orvo.Server;

/// <summary>What sets one quest map apart: who stands on it, and by which rules it is played. Its board is the row of <c>maps.tsv</c> with its key.</summary>
sealed record QuestSite(string Key, string Line, int Scenery)
{
    public const string Sample = "sample", Large = "large", Gallery = "gallery";

    static readonly QuestBoss CinderMane = new("Cinder Mane", Level: 41) { Deck = "1099 1092 1072 2029 3015x10", Strength = 5 };

    static readonly QuestSite Karrow = new("karrow", "Bring a lamp. Battles are free.", Scenery: 6)
    {
        Bosses = [CinderMane],
        Ally = new("Bertille", 1036, "Anyone for Karrow Mines? Oh, it is you!"),
    };

    /// <summary>The maps on the Explore page.</summary>
    public static readonly QuestSite[] Real =
    [
        Karrow,
        new("market", "Event: attacks cost BP, but everything pays more.", Scenery: 5)
        {
            IsEvent = true,
            Enemies = [1065, 1021, 1059],
            Stack = "3013x10",
            Bosses =
            [
                new("Kravolt", Level: 47) { Deck = "1054 1083 1065 3013x10", Strength = 5 },
                new("Judge Ferroll", Level: 40) { Deck = "1083 1065 1059 3013x10", Strength = 8, Comment = "Order! Order in the market!" },
            ],
            Ally = new("Zia Marmo", 1085, "I know a shortcut."),
        },
        Karrow with
        {
            Key = "bounty",
            Line = "Three are wanted. Ten minutes, even while you are away.",
            Scenery = 1,
            IsBounty = true,
            Comments = ["My picture flatters me.", "How much for me? That little?", "You will have to catch me first."],
            Omen = ("In the sand", "Who lights lamps in a desert at noon?"),
            Bosses = [new("Grolmaw", Level: 40)],
            Ally = new("Uncle Brisk", 1055, "I hit something. You take the credit."),
        },
    ];

    static readonly QuestSite[] All =
    [
        .. Real,
        Karrow with { Key = Sample },
        Karrow with { Key = Large },
        Karrow with { Key = Gallery, Bosses = [CinderMane, new("Velluto", Level: 40)] },
    ];

    /// <summary>Whether the map belongs to an event: attacks cost BP and may be full ones, and avoiding is confirmed.</summary>
    public bool IsEvent { get; init; }

    /// <summary>Whether the map is a bounty: the enemies are wanted, the ally gives points, and a run has ten minutes.</summary>
    public bool IsBounty { get; init; }

    /// <summary>The cards of the enemies, in the order of the plan.</summary>
    public long[] Enemies { get; init; } = [1092, 1074, 1061];

    /// <summary>What the enemies say when they are met, in English words.</summary>
    public string[] Comments { get; init; } = ["Nobody passes without a lamp. Or with one.", "You are standing in my dark.", "Turn round, or turn a card."];

    /// <summary>The title and the words of what happens on the way, in English.</summary>
    public (string Title, string Text) Omen { get; init; } = ("In the dark", "The lamps down here are breathing.");

    /// <summary>The units that fill an enemy's deck.</summary>
    public string Stack { get; init; } = "3015x10";

    public required QuestBoss[] Bosses { get; init; }

    public required QuestAlly Ally { get; init; }

    public static QuestSite? Find(string? key) => Array.Find(All, site => site.Key == key);

    public MapPlan Plan(GameWorld world) => Key == Large ? QuestDemo.LargePlan(world) : MapPlan.Read(world, Key);
}

/// <param name="Level">The level of the boss's cards. A new player beats Cinder Mane and Kravolt nine times in ten, the others nearly always.</param>
sealed record QuestBoss(string Name, int Level)
{
    /// <summary>The boss's cards; null for a boss of <c>bosses.tsv</c>.</summary>
    public string? Deck { get; init; }

    public string Comment { get; init; } = "Something very large is in the way.";

    /// <summary>How many times the life of its card the boss has, if it brings its own deck.</summary>
    public int Strength { get; init; }
}

sealed record QuestAlly(string Name, long Card, string Comment);
