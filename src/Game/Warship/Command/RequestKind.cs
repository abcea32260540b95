namespace Orvo.WarshipCombat;

/// <summary>The kinds of requests of the command screen. They decide what is shown while one is under way, and which parts of its reply are applied.</summary>
enum RequestKind
{
    Command,

    /// <summary>A command whose reply also lists the hangar.</summary>
    Hangar,

    Init,
    TurnEnd,

    /// <summary>A look at another turn of the combat log, whose reply refreshes nothing else.</summary>
    CombatLog,
}
