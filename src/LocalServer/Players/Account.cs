namespace Orvo.Server;

using System.Text.Json.Serialization;

/// <summary>
/// Everything the server remembers of one player, written as one JSON file after each call that has changed it.
/// Stored properties need a setter; what an older file lacks keeps its initial value.
/// </summary>
sealed class Account
{
    const int MostHappenings = 10;

    /// <summary>Tells older copies of the game, by this name, whether they can read the file. It is stored although it has no setter.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int Format => StoredJson.Format;

    /// <summary>The account's number: nine digits, which the player sees on the title.</summary>
    public required string Id { get; init; }

    public required DateTimeOffset Since { get; init; }

    /// <summary>The hash of the player's token. Like the other hashes here, it lets nobody sign in who reads the file.</summary>
    public string TokenHash { get; set; } = "";

    public List<string> SessionHashes { get; init; } = [];

    public string PasswordHash { get; set; } = "";

    public string Name { get; set; } = "";

    public string Language { get; set; } = "en";

    public string Currency { get; set; } = "";

    public Side Side { get; set; } = Side.Light;

    public int Level { get; set; } = 1;

    /// <summary>What counts towards the next level. The highest one ends with a full bar; older accounts have counted on.</summary>
    public int Experience
    {
        get => Level < Growth.HighestLevel ? field : Math.Min(field, Growth.ExperienceFor(Level));
        set;
    }

    /// <summary>Credits, crystals, ally points and experience change through the <see cref="Purse"/>.</summary>
    public long Credits { get; set; } = 3000;

    public int Crystals { get; set; } = 50;

    public int AllyPoints { get; set; }

    public int LeaguePoints { get; set; }

    public Gauge Energy { get; set; } = new();

    public Gauge Battle { get; set; } = new();

    /// <summary>The points of new levels that the player has put into a higher maximum of energy.</summary>
    public int EnergyBonus { get; set; }

    /// <summary>The points of new levels that the player has put into the cost that a deck may have.</summary>
    public int CostBonus { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    public long LeaderSerial { get; set; }

    public List<OwnedCard> Cards { get; init; } = [];

    /// <summary>The six decks. Pages number them from 100 to 600.</summary>
    public List<Deck> Decks { get; init; } = [];

    public Dictionary<int, Placed> Formation { get; set; } = [];

    /// <summary>The serials of the starfighters in the hangar, by row.</summary>
    public Dictionary<int, long> Hangar { get; set; } = [];

    public PushWindow Push { get; set; } = new();

    public List<Gift> Gifts { get; init; } = [];

    public List<Goal> Goals { get; init; } = [];

    public List<Happening> Happenings { get; init; } = [];

    /// <summary>The newest of the game's news when the player last looked at their list.</summary>
    public int NewsSeen { get; set; }

    public Fight? LastFight { get; set; }

    /// <summary>A level that has brought a new title, told once on the next visit of the home screen; 0 when there is none.</summary>
    public int LevelToTell { get; set; }

    /// <summary>The last day, counted from 2000, on which the daily notices were shown.</summary>
    public int LastDay { get; set; }

    public Purchases Purchases { get; init; } = new();

    /// <summary>The last day, counted from 2000, on which the player took the free card draw.</summary>
    public int LastFreeDraw { get; set; }

    /// <summary>The rivals and bosses that have been beaten.</summary>
    public HashSet<string> Beaten { get; init; } = [];

    public SentForms Forms { get; set; } = new();

    public bool IsOfficer { get; set; } = true;

    public bool IsInGuild { get; set; } = true;

    public FormationState FormationEditor { get; set; } = new();

    public MapState Maps { get; set; } = new();

    public QuestMapState QuestMap { get; set; } = new();

    public GalacticOpsState GalacticOps { get; set; } = new();

    public War War { get; set; } = new();

    public LaneGameState LaneGame { get; set; } = new();

    public PresentationState Presentation { get; set; } = new();

    public TutorialState Tutorial { get; set; } = new();

    /// <summary>Adds a line to the player's own news; old ones go.</summary>
    public void Tell(string text, string page, string subject = "", long card = 0)
    {
        Happenings.Add(new Happening(text, page, subject, card));
        if (Happenings.Count > MostHappenings)
            Happenings.RemoveAt(0);
    }

    /// <summary>Puts something into the inbox.</summary>
    public void Give(string text, int credits, int crystals, string subject = "") =>
        Gifts.Add(new Gift(Gifts.Select(gift => gift.Id).DefaultIfEmpty().Max() + 1, text, credits, crystals, subject));

    public OwnedCard Card(long serial) => Cards.First(card => card.Serial == serial);

    /// <summary>The deck that meets the rivals. Its support deck also helps the formation.</summary>
    public Deck AttackDeck => Decks.Find(deck => deck.Attacks) ?? Decks[0];

    public OwnedCard Leader => Cards.FirstOrDefault(card => card.Serial == LeaderSerial) ?? Cards[0];
}
