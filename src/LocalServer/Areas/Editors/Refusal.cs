namespace Orvo.Server;

/// <summary>Why a deck, a support deck or a formation is not stored.</summary>
enum Refusal
{
    UnknownDeck,
    NotOwned,
    WrongKind,
    UsedTwice,
    OffTheGrid,
    Overlap,
    BadUnits,
    TooManyUnits,
    TooCostly,
    Pilot,
    Destroyed,
    Restricted,
    InDeckAndSupport,
    OnlyForSupport,
    NoCharacter,
    EmptyWithRole,
}
