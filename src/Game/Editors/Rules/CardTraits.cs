namespace Orvo.Editors;

enum CardType
{
    Character,
    Stack,
    Vehicle,
}

enum RangeType
{
    None,
    Short,
    Medium,
    Long,
}

[Flags]
enum BitFlag : long
{
    None = 0,
    Leader = 1,

    /// <summary>The card flies a vehicle, or is the vehicle that is flown.</summary>
    Pilot = 2,

    /// <summary>The card is in the support deck that belongs to what is being edited.</summary>
    Support = 4,

    Event = 16,
    Special = 32,
    Healer = 64,
    Mechanic = 128,
    PerfectEvolve = 256,
    PlacementRestrict = 512,

    /// <summary>The card is in the deck whose support deck is being edited.</summary>
    InDeck = 1024,

    SupportAbility = 2048,

    /// <summary>The level of the card's ability follows its evolution, not the races of the support deck.</summary>
    SupportCard = 4096,

    /// <summary>The card's ability begins in a certain turn of a battle, and ends again.</summary>
    SupportTurn = 8192,
}
