/*
 * Holds the English templates that WarNote lines carry in the stored logs of a war. A line has no
 * other mark of its kind than this text: WarCrews finds the damage of a turn by looking each
 * line's text up in Hits. Rewording a constant therefore parts it from the lines already stored,
 * unless the old wording stays known as well.
 */
namespace Orvo.Server;

/// <summary>What the logs of a war say; see <see cref="WarNote"/>.</summary>
static class WarWords
{
    public const string TurnBegins = "Turn {0} begins";
    /// <summary>
    /// The number is the sum of the own side's lines from the turn before whose text is in Hits.
    /// WarCrews logs it even when that sum is 0.
    /// </summary>
    public const string DamageDealt = "Last turn: {0} damage dealt";
    public const string DamageTaken = "Last turn: {0} damage taken";
    public const string AllReady = "Nothing is left to spend: the turn ends early";
    public const string Gained = "Gained {0} power cells";
    public const string Charged = "{1} +{0}";
    public const string Ordered = "Charge order: {1}";
    public const string OrderWithdrawn = "Withdrew the charge order";
    public const string ShotOrdered = "Ordered the cannon to fire";
    public const string ShotAborted = "Aborted the shot";
    public const string FighterSent = "Sent out a fighter";
    public const string FighterRecalled = "Called a fighter back";
    public const string BoardingWon = "Won a boarding fight";
    public const string BoardingLost = "Lost a boarding fight";

    public const string Repaired = "Hull repaired: +{0}";
    public const string ShieldRaised = "Shield raised: +{0}";
    public const string CannonCharged = "{1}: charge {0}";
    public const string Boarded = "Boarders deal {0} damage";
    public const string Sabotaged = "Sabotaged: {1}";
    public const string Launched = "Fighters launched: {0}";
    public const string DogfightLoss = "Lost a fighter in the dogfight";
    public const string FightersDowned = "Fighters shot down: {0}";
    public const string SubCannonDown = "The sub cannon is down";
    public const string RunHit = "Fighters deal {0} damage";
    public const string RunFailed = "No fighter got through";
    public const string ShotHit = "The cannon deals {0} damage";

    /// <summary>What earlier versions wrote for <see cref="ShotHit"/>.</summary>
    public const string FormerShotHit = "The main gun deals {0} damage";

    public const string ShieldBroken = "The shield breaks";
    public const string ShipBroken = "The ship breaks apart";

    /// <summary>The lines whose number is damage.</summary>
    public static string[] Hits { get; } = [Boarded, RunHit, ShotHit, FormerShotHit];

    /// <summary>
    /// The hull is called "Repair" because cells put there bring back hull points. Every value
    /// without an arm of its own, None included, comes out as "Fighters", so {1} belongs only in
    /// notes that name a system.
    /// </summary>
    public static string NameOf(ShipSystem system) => system switch
    {
        ShipSystem.Hull => "Repair",
        ShipSystem.MainCannon => "Cannon",
        ShipSystem.SubCannon => "Sub cannon",
        ShipSystem.Shield => "Shield",
        _ => "Fighters",
    };
}
