namespace Orvo.Server;

using System.Security.Cryptography;

/// <summary>A game as it was started. Its set-up is made from this alone, so it is the same however often the client asks for it.</summary>
sealed class LaneMatch
{
    /// <summary>The length of the keys. The cipher fails on shorter ones, and cuts longer ones.</summary>
    const int KeyLength = 16;

    /// <summary>The first serials of cards that nobody owns. They are far above those of owned ones, since serials must differ across both sides.</summary>
    const long FirstEnemySerial = 9_000_001, FirstLentSerial = 8_000_001;

    /// <summary>The name of the game, which is also the key of its report.</summary>
    public string Hash { get; init; } = NewKey();

    /// <summary>The key under which the client keeps an interrupted game.</summary>
    public string SnapshotKey { get; init; } = NewKey();

    public required string Opponent { get; init; }

    public required List<LaneCard> Own { get; init; }

    public required List<LaneCard> Enemy { get; init; }

    /// <summary>Whether the game is only for practice: it has cost nothing, and pays nothing.</summary>
    public bool IsPractice { get; init; }

    /// <summary>The name of one of the <see cref="LaneVariants"/>; empty for the usual game.</summary>
    public string Variant { get; init; } = "";

    /// <summary>Whether the client has fetched the game's set-up.</summary>
    public bool HasBegun { get; set; }

    public static LaneMatch Against(LaneOpponent opponent, Call call, bool isPractice, LaneVariant? variant = null) => new()
    {
        Opponent = opponent.Name,
        Own = variant?.Own is { } lent ? Numbered(lent, FirstLentSerial) : DeckOf(call),
        Enemy = Numbered(variant?.Enemy ?? opponent.Deck, FirstEnemySerial),
        IsPractice = isPractice,
        Variant = variant?.Name ?? "",
    };

    /// <summary>The cards of the attack deck. One that stands in several places comes once.</summary>
    public static List<LaneCard> DeckOf(Call call) =>
    [
        .. from serial in Lineups.OfDeck(call.Account, call.World.Cards, call.Account.AttackDeck)
               .OrderBy(place => place.Key).Select(place => place.Value.Serial).Distinct()
           let owned = call.Account.Card(serial)
           select new LaneCard(serial, owned.Card, owned.Level, owned.Evolution),
    ];

    static List<LaneCard> Numbered(IEnumerable<long> cards, long firstSerial) =>
        [.. cards.Select((card, i) => new LaneCard(firstSerial + i, card, Level: 1, Evolution: 0))];

    static string NewKey() => RandomNumberGenerator.GetHexString(KeyLength, lowercase: true);
}

sealed record LaneCard(long Serial, long Card, int Level, int Evolution);
