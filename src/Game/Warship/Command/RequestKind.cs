namespace Orvo.WarshipCombat;

/// <summary>Decides what is shown while a request of the command screen is under way, and which parts of its reply are applied.</summary>
enum RequestKind
{
    Command,

    /// <summary>A command whose reply also lists the hangar.</summary>
    Hangar,

    Init,
    TurnEnd,

    /// <summary>Its reply refreshes nothing but the combat log.</summary>
    CombatLog,
}
